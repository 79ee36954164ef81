using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how something will look, and goes with it.</summary>
public sealed class MapSceneObjectPreview : Component
{
    /// <summary>It does not keep it.</summary>
    public WeakReference<SceneObject>? anchorObject;

    protected override void Frame()
    {
        if (anchorObject is null || !anchorObject.TryGetTarget(out var anchor) || anchor == null)
            SceneObject.DestroyNow();
    }
}
