using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Restarts a figure's sequence whenever it is enabled.</summary>
public sealed class SkeletonAnimationReplayOnEnable : Component
{
    /// <summary>Null for the figure on the same object.</summary>
    [Authored] internal SkeletonAnimation? m_SkeletonAnimation;

    protected override void Enabled()
    {
        if (m_SkeletonAnimation == null)
            m_SkeletonAnimation = GetComponent<SkeletonAnimation>();
        if (m_SkeletonAnimation != null)
            m_SkeletonAnimation.TrySetAnimationSequence(m_SkeletonAnimation.StateSequence);
    }
}
