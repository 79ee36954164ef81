/*
 * Restarts a mixer's sequence, stretched to the total time, whenever the linked entity reports a
 * countdown. The listener is added on enabling, but not before the component has started, and
 * removed on disabling; the link to the entity is released only on destruction.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stretches a sequence of animations to the duration of each new countdown of its entity.</summary>
public sealed class OnCountdownSkeletonSequenceMixer : Component, ICountdownListener
{
    [Authored] internal SkeletonSequenceMixer m_Mixer;

    private bool m_Started;

    public void OnCountdown(GameEntity entity, float totalTime)
    {
        // The duration has to be set first, as the stretching works from it.
        m_Mixer.SequenceDuration = totalTime;
        m_Mixer.StretchAndPlaySequence();
    }

    protected override void Started()
    {
        m_Started = true;
        // Makes up for the first enabling, which adds no listener while m_Started is false.
        Enabled();
    }

    protected override void Enabled()
    {
        if (m_Started)
            GameEntityLink.LinkEntity(SceneObject).AddCountdownListener(this);
    }

    protected override void Disabled()
    {
        if (GameEntityLink.GetLinkedEntity(SceneObject) is { isEnabled: true, hasCountdownListener: true } entity)
            entity.RemoveCountdownListener(this);
    }

    protected override void Destroyed() => GameEntityLink.UnlinkEntity(SceneObject);
}
