using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Provides its sprite renderer to the activity station above it.</summary>
public sealed class ParentActivityStarterSpriteDefaulter : Component
{
    [Authored] internal SpriteRenderer m_SpriteRendererToSet;

    protected override void Started() => ActivityStationAnimator.SetDefaultSpriteRenderer(
        ActivityStationAnimator.GetActivityAnimatorInParent(SceneObject), m_SpriteRendererToSet);
}
