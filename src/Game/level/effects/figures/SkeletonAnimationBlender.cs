using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an additional animation on top of a figure's current one.</summary>
public sealed class SkeletonAnimationBlender : Component
{
    [Authored] internal SkeletonAnimation m_Skeleton;
    [Authored] internal string m_AnimationName = "";
    [Authored] internal int m_BlendTrack = 1;
    [Authored] internal float m_BlendAlpha = 1;

    protected override void Started() =>
        SkeletonUtils.BlendAnimation(m_Skeleton, m_AnimationName, m_BlendTrack, m_BlendAlpha);
}
