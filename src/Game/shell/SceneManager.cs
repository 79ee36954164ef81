using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The stack of scenes: the engine's own list, the base scene first and modal ones on top of it.</summary>
public sealed class SceneManager : AService<SceneManager>
{
    private readonly List<Push> m_Pushes = [];

    public SceneManager()
    {
        ServicesManager.Instance.StartService(this);
        Runtime.Scenes.SceneLoaded += OnSceneLoaded;
    }

    /// <summary>A scene is coming or going.</summary>
    public bool IsTransitioning => Runtime.Scenes.All.Any(static scene => !scene.IsLoaded);

    /// <summary>Pushes a modal scene, as soon as that is possible.</summary>
    /// <param name="onPushSceneSucceeded">The scene is up and has not started.</param>
    public void ForcePushScene(
        AssetPath scenePath,
        SuccessfulSceneOpDelegate? onPushSceneSucceeded = null,
        FailedSceneLoadDelegate? onPushSceneFailed = null,
        bool allowDuplicateScenes = false)
    {
        var definition = Runtime.Scenes.Sources
            .Select(source => source.FindScene(scenePath.name ?? ""))
            .FirstOrDefault(static found => found is not null);
        if (definition is null || !allowDuplicateScenes && GetSceneIndex(scenePath) >= 0)
        {
            InvokeUtils.ProtectedInvoke(path => onPushSceneFailed?.Invoke(path), scenePath);
            return;
        }
        var operation = Runtime.Scenes.Load(definition, SceneLoadMode.Additive);
        m_Pushes.Add(new Push(scenePath, operation, onPushSceneSucceeded, onPushSceneFailed));
    }

    /// <summary>−1 when it is not in the stack.</summary>
    public int GetSceneIndex(AssetPath scenePath)
    {
        var scenes = Runtime.Scenes.All;
        for (var i = 0; i < scenes.Count; i++)
        {
            if (scenes[i].Name == scenePath.name)
                return i;
        }
        return -1;
    }

    public Scene? GetSceneAtIndex(int sceneIndex) => Runtime.Scenes.All.ElementAtOrDefault(sceneIndex);

    public Scene? GetTopLoadedScene() => Runtime.Scenes.All.LastOrDefault(static scene => scene.IsLoaded);

    public bool SceneAlreadyOnTop(AssetPath scenePath) => Runtime.Scenes.All.LastOrDefault()?.Name == scenePath.name;

    public override void ServiceUpdate()
    {
        foreach (var failed in m_Pushes.Where(static push => push.Operation.HasFailed).ToArray())
        {
            m_Pushes.Remove(failed);
            InvokeUtils.ProtectedInvoke(path => failed.OnFailure?.Invoke(path), failed.Path);
        }
    }

    public override void Destroy()
    {
        Runtime.Scenes.SceneLoaded -= OnSceneLoaded;
        base.Destroy();
    }

    private void OnSceneLoaded(Scene scene, SceneLoadMode mode)
    {
        if (m_Pushes.Find(push => push.Operation.Scene == scene) is not { } push)
            return;
        m_Pushes.Remove(push);
        Runtime.Scenes.Active = scene;
        InvokeUtils.ProtectedInvoke(loaded => push.OnSuccess?.Invoke(loaded), scene);
    }

    private sealed record Push(
        AssetPath Path,
        SceneOperation Operation,
        SuccessfulSceneOpDelegate? OnSuccess,
        FailedSceneLoadDelegate? OnFailure);
}
