using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens a scene over the one in which its button lies.</summary>
public sealed class SceneButton : Component
{
    public void Open(string scene) => SceneManager.Instance.TryPushScene(new AssetPath(scene));
}
