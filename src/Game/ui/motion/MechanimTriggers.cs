/*
 * Translates five parameterless methods, which an animation can call, into one event with a
 * configurable tag. The owner assigns tags with SetTagToTrigger and subscribes to OnTrigger; each
 * AnimTrigger method then has InvokeTriggerEvent look up its tag and raise the event.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Receives calls from animations and forwards them as named events.</summary>
public sealed class MechanimTriggers : Component
{
    private readonly Dictionary<AnimTriggerType, string> m_TriggerToTag = [];

    public event Action<string>? OnTrigger;

    public enum AnimTriggerType
    {
        None = 0,
        Trigger1 = 1,
        Trigger2 = 2,
        Trigger3 = 3,
        Trigger4 = 4,
        Trigger5 = 5,
    }

    /// <summary>
    /// Replaces an earlier tag of the same trigger; an empty one silences it.
    /// </summary>
    public void SetTagToTrigger(string tagToUse, AnimTriggerType trigger) => m_TriggerToTag[trigger] = tagToUse;

    public void AnimTrigger1() => InvokeTriggerEvent(AnimTriggerType.Trigger1);

    public void AnimTrigger2() => InvokeTriggerEvent(AnimTriggerType.Trigger2);

    public void AnimTrigger3() => InvokeTriggerEvent(AnimTriggerType.Trigger3);

    public void AnimTrigger4() => InvokeTriggerEvent(AnimTriggerType.Trigger4);

    public void AnimTrigger5() => InvokeTriggerEvent(AnimTriggerType.Trigger5);

    public void InvokeTriggerEvent(AnimTriggerType type)
    {
        // A trigger without a tag yields null, which fails the pattern just as an empty tag does.
        if (m_TriggerToTag.GetValueOrDefault(type) is { Length: > 0 } tag)
            InvokeUtils.ProtectedInvoke(OnTrigger, tag);
    }
}
