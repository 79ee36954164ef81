/*
 * Copies the target's animation name, its track time or both to the object's own figure every
 * frame, skipping frames in which either has no state. Without a figure of its own the component
 * disables itself.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Synchronizes a figure's animation with another figure.</summary>
public sealed class SlaveSpineAnimationSync : Component
{
    [Authored] internal SkeletonAnimation target;
    [Authored] internal bool syncAnimationName;
    [Authored] internal bool syncAnimationTime = true;

    private SkeletonAnimation? m_SkeletonAnimation;

    protected override void Started()
    {
        m_SkeletonAnimation = GetComponent<SkeletonAnimation>();
        IsEnabled = m_SkeletonAnimation != null;
    }

    protected override void Frame()
    {
        if (target.State is null || m_SkeletonAnimation == null || m_SkeletonAnimation.State is null)
            return;
        if (syncAnimationName && m_SkeletonAnimation.AnimationName != target.AnimationName)
            m_SkeletonAnimation.AnimationName = target.AnimationName;
        // Comes after the name, so that the time goes to the track entry of a newly set animation.
        if (syncAnimationTime && target.State.GetCurrent(0) is { } model
            && m_SkeletonAnimation.State.GetCurrent(0) is { } own)
            own.TrackTime = model.TrackTime;
    }
}
