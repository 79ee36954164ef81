using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Authoring preview of an object. It is removed with the object.</summary>
public sealed class MapSceneObjectPreview : Component
{
    /// <summary>Weak, so that the preview does not keep the object alive.</summary>
    public WeakReference<SceneObject>? anchorObject;

    protected override void Frame()
    {
        if (anchorObject is null || !anchorObject.TryGetTarget(out var anchor) || anchor == null)
            SceneObject.DestroyNow();
    }
}
