using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens a scene above its own.</summary>
public sealed class SceneButton : Component
{
    public void Open(string scene) => SceneManager.Instance.TryPushScene(new AssetPath(scene));
}
