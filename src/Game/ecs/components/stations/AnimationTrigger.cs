/*
 * Describes one condition as a type plus general float, object and bool parameters that the type
 * can draw on.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Condition of a hint.</summary>
public sealed class AnimationTrigger
{
    public AnimationTriggerType m_TriggerType;
    public float m_FloatParam;
    public SceneObject? m_ObjectParam;
    public bool m_BoolParam;

    /// <summary>
    /// Numbers are implicit, so a member inserted in the middle shifts the values of those after
    /// it.
    /// </summary>
    public enum AnimationTriggerType
    {
        AnimationTrigger_PlayerIdle,
        AnimationTrigger_StationEmpty,
        AnimationTrigger_TouchReleased,
        AnimationTrigger_StationNotFull,
        AnimationTrigger_AnyTouch,
    }
}
