/*
 * Switches a target component on when the animation a skeleton starts is in a list of names, and
 * off when it is not. Enabled does nothing until Started has run, which then calls it to
 * subscribe.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Enables a component only while a figure plays certain animations.</summary>
public sealed class OnSkeletonAnimationEnabler : Component
{
    [Authored] internal Component m_EnabledTarget;
    [Authored] internal SkeletonAnimation m_Publisher;
    [Authored] internal string[] m_StartAnimationNames = [];
    private bool m_HasStarted;

    protected override void Started()
    {
        m_HasStarted = true;
        Enabled();
    }

    protected override void Enabled()
    {
        if (!m_HasStarted)
            return;
        m_Publisher.Initialise(overwrite: false);
        if (m_Publisher.State is { } state)
        {
            state.Started -= OnAnimationStart;
            state.Started += OnAnimationStart;
        }
        // The current animation may have begun before the subscription, so its name is checked
        // directly.
        Follow(m_Publisher.AnimationName);
    }

    protected override void Disabled()
    {
        if (m_Publisher.State is { } state)
            state.Started -= OnAnimationStart;
    }

    private void OnAnimationStart(TrackEntry entry) => Follow(entry.Animation.Name);

    private void Follow(string? animationName) =>
        m_EnabledTarget.IsEnabled = m_StartAnimationNames.Contains(animationName);
}
