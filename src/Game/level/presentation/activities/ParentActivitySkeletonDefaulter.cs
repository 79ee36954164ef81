using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Provides its figure to the activity station above it, whose template is chosen at runtime.</summary>
public sealed class ParentActivitySkeletonDefaulter : Component
{
    [Authored] internal SkeletonAnimation m_SkeletonToSet;

    protected override void Started() => ActivityStationAnimator.SetDefaultSkeletons(
        ActivityStationAnimator.GetActivityAnimatorInParent(SceneObject), m_SkeletonToSet);
}
