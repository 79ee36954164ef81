using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets buttons lead to other scenes. What cannot go now does not go.</summary>
public sealed class SceneChanger : Component
{
    private string m_ActiveSceneName = "";

    /// <summary>Remembers which scene is on top.</summary>
    public void SetActiveScene() => m_ActiveSceneName = Runtime.Scenes.Active?.Name ?? "";

    public void PopScene(string sceneName) => SceneManager.Instance.PopScene(sceneName);

    public void PopScene()
    {
        SetActiveScene();
        PopScene(m_ActiveSceneName);
    }

    /// <param name="bundleAndPath">"bundle:scene", or a scene that is built in.</param>
    public void PushScene(string bundleAndPath) => SceneManager.Instance.TryPushScene(bundleAndPath);

    /// <summary>Puts a scene in the place of the one on top.</summary>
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
