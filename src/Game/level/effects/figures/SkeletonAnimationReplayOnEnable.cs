using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Begins the sequence of a figure anew whenever it is switched on.</summary>
public sealed class SkeletonAnimationReplayOnEnable : Component
{
    /// <summary>None: the one on the same object.</summary>
    [Authored] internal SkeletonAnimation? m_SkeletonAnimation;

    protected override void Enabled()
    {
        if (m_SkeletonAnimation == null)
            m_SkeletonAnimation = GetComponent<SkeletonAnimation>();
        if (m_SkeletonAnimation != null)
            m_SkeletonAnimation.TrySetAnimationSequence(m_SkeletonAnimation.StateSequence);
    }
}
