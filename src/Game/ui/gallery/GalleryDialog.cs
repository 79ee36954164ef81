using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sample dialog that can be closed and shown again.</summary>
public sealed class GalleryDialog : Component
{
    public void Close() => SceneObject.IsActive = false;
}
