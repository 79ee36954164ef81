using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets buttons open other scenes. Requests during a scene change are dropped.</summary>
public sealed class SceneChanger : Component
{
    private string m_ActiveSceneName = "";

    /// <summary>Stores the name of the top scene.</summary>
    public void SetActiveScene() => m_ActiveSceneName = Runtime.Scenes.Active?.Name ?? "";

    public void PopScene(string sceneName) => SceneManager.Instance.PopScene(sceneName);

    public void PopScene()
    {
        SetActiveScene();
        PopScene(m_ActiveSceneName);
    }

    /// <param name="bundleAndPath">Path as "bundle:scene", or a built-in scene.</param>
    public void PushScene(string bundleAndPath) => SceneManager.Instance.TryPushScene(bundleAndPath);

    /// <summary>Replaces the top scene by another.</summary>
    public void PopThenPushScene(string bundleAndPath)
    {
        SetActiveScene();
        SceneManager.Instance.PopScene(
            m_ActiveSceneName, onPopSceneSucceeded: _ => SceneManager.Instance.TryPushScene(bundleAndPath));
    }

    public void ChangeScene(string bundleAndPath)
    {
        SceneManager.GetBundleAndPathComponents(bundleAndPath, out var bundle, out var path);
        if (!SceneManager.Instance.IsTransitioning)
            SceneManager.Instance.ChangeScene(new AssetPath(bundle, path));
    }
}
