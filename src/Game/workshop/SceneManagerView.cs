using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Lets buttons of developer scenes load and unload scenes directly, without the loading screen and <see
/// cref="SceneManager"/>.
/// </summary>
public sealed class SceneManagerView : Component
{
    [Authored] internal SceneObject? m_ScenePrefab;

    private Scene? m_SceneFromPrefab;

    /// <param name="index">Index of a built-in scene.</param>
    public void LoadScene(int index)
    {
        if (Runtime.Bundles.BuiltIn.Scenes.ElementAtOrDefault(index) is { } scene)
            Runtime.Scenes.Load(scene);
    }

    public void LoadScene(string name) => Runtime.Scenes.Load(name);

    /// <summary>Same as <see cref="LoadScene(string)"/>, because scenes always load asynchronously.</summary>
    public void LoadSceneAsync(string name) => LoadScene(name);

    public void AddScene(string name) => Runtime.Scenes.Load(name, SceneLoadMode.Additive);

    public void LoadFirstScene() => LoadScene(0);

    public void ReloadActiveScene() => LoadScene(Runtime.Scenes.Active!.Name);

    public void UnloadActiveScene()
    {
        if (Runtime.Scenes.All.Count(static scene => scene.IsLoaded) > 1)
            Runtime.Scenes.Unload(Runtime.Scenes.Active!);
    }

    /// <summary>Activates the scene created before, or creates it with a copy of the prefab.</summary>
    public void AddSceneFromPrefab()
    {
        if (m_SceneFromPrefab is { IsLoaded: true })
            Runtime.Scenes.Active = m_SceneFromPrefab;
        else if (m_ScenePrefab != null && !Runtime.Scenes.All.Contains(m_SceneFromPrefab))
            StartRoutine(Fill(m_ScenePrefab));
    }

    private IEnumerator<Wait> Fill(SceneObject template)
    {
        var operation = Runtime.Scenes.Load(new EmptyScene(template.Name), SceneLoadMode.Additive);
        m_SceneFromPrefab = operation.Scene;
        yield return Wait.Until(() => operation.IsDone);
        Runtime.Scenes.Active = operation.Scene;
        var raycaster = template.Copy().GetComponent<UIRaycaster>();
        if (raycaster != null)
            raycaster.IsEnabled = true;
    }
}
