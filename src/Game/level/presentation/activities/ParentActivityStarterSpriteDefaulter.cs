using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lends its picture to the activity above it.</summary>
public sealed class ParentActivityStarterSpriteDefaulter : Component
{
    [Authored] internal SpriteRenderer? m_SpriteRendererToSet;

    protected override void Started() => ActivityStationAnimator.SetDefaultSpriteRenderer(
        ActivityStationAnimator.GetActivityAnimatorInParent(SceneObject), m_SpriteRendererToSet);
}
