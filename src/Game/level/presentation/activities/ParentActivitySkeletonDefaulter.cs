using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lends its figure to the activity above it, whose place does not know which template it gets.</summary>
public sealed class ParentActivitySkeletonDefaulter : Component
{
    [Authored] internal SkeletonAnimation? m_SkeletonToSet;

    protected override void Started() => ActivityStationAnimator.SetDefaultSkeletons(
        ActivityStationAnimator.GetActivityAnimatorInParent(SceneObject), m_SkeletonToSet);
}
