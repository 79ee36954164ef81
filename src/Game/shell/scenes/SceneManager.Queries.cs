using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Scenes are identified by name or path. The bundle of an <see cref="AssetPath"/> is ignored.</remarks>
public sealed partial class SceneManager
{
    /// <summary>True while a requested scene is loading.</summary>
    public bool IsLoading => m_SceneLoadingOp is not null;

    private static IReadOnlyList<Scene> Stack => Runtime.Scenes.All;

    /// <summary>True while a question or a message waits for the player.</summary>
    public bool IsQuestionOnTop => IsQuestion(GetTopLoadedScene()?.Name);

    /// <summary>Compares bundle and name.</summary>
    public bool IsLoadingPath(AssetPath scenePath) => m_SceneLoadingOp is { } op && op.path == scenePath;

    /// <summary>Includes scenes that are being loaded or removed.</summary>
    public int GetNumScenes() => Stack.Count;

    public int GetNumLoadedScenes() => Stack.Count(static scene => scene.IsLoaded);

    public Scene? GetSceneAtIndex(int sceneIndex) => Stack.ElementAtOrDefault(sceneIndex);

    /// <summary>Returns −1 when it is not in the stack.</summary>
    public int GetSceneIndex(string? sceneName) =>
        FirstIndex(sceneName, static (scene, name) => scene.Name == name || scene.Path == name);

    public int GetSceneIndex(AssetPath scenePath) => GetSceneIndex(scenePath.name);

    public int GetLoadedSceneIndex(string? sceneName) =>
        GetSceneIndex(sceneName) is var index && GetSceneAtIndex(index) is { IsLoaded: true } ? index : -1;

    public int GetLoadedSceneIndex(AssetPath scenePath) => GetLoadedSceneIndex(scenePath.name);

    public int GetTopLoadedSceneIndex() => GetPreviousLoadedSceneIndex(Stack.Count);

    /// <summary>Index of the next loaded scene below.</summary>
    public int GetPreviousLoadedSceneIndex(int sceneIndex)
    {
        var index = Math.Min(sceneIndex, Stack.Count) - 1;
        while (index >= 0 && !Stack[index].IsLoaded)
            index--;
        return Math.Max(index, -1);
    }

    public Scene? GetTopLoadedScene() => Stack.LastOrDefault(static scene => scene.IsLoaded);

    public Scene? GetBottomLoadedScene() => Stack.FirstOrDefault(static scene => scene.IsLoaded);

    public bool IsSceneInStack(Scene? scene) => IndexOf(scene) >= 0;

    public bool IsSceneInStack(string sceneName) => GetSceneIndex(sceneName) >= 0;

    public bool IsSceneInStack(AssetPath scenePath) => GetSceneIndex(scenePath) >= 0;

    public bool IsSceneInStackOrLoading(AssetPath scenePath) => IsLoadingPath(scenePath) || IsSceneInStack(scenePath);

    public bool IsSceneLoaded(string sceneName) => GetLoadedSceneIndex(sceneName) >= 0;

    public bool IsSceneLoaded(AssetPath scenePath) => GetLoadedSceneIndex(scenePath) >= 0;

    public bool IsTopLoadedScene(Scene? scene) => scene is not null && scene == GetTopLoadedScene();

    public bool IsTopLoadedScene(string sceneName) =>
        IsSceneLoaded(sceneName) && GetSceneIndex(sceneName) == GetTopLoadedSceneIndex();

    public bool IsTopLoadedScene(AssetPath scenePath) => IsTopLoadedScene(scenePath.name ?? "");

    public bool IsOnlyLoadedScene(AssetPath scenePath) => IsSceneLoaded(scenePath) && GetNumLoadedScenes() == 1;

    /// <summary>Checks the last scene, loaded or not.</summary>
    public bool SceneAlreadyOnTop(AssetPath scenePath) =>
        Stack.Count > 0 && (Stack[^1].Name == scenePath.name || Stack[^1].Path == scenePath.name);

    private static int IndexOf(Scene? wanted) => FirstIndex(wanted, static (scene, other) => scene == other);

    /// <summary>Passes the value separately to avoid a closure, because the town calls this each frame.</summary>
    private static int FirstIndex<T>(T wanted, Func<Scene, T, bool> fits)
    {
        for (var i = 0; i < Stack.Count; i++)
        {
            if (fits(Stack[i], wanted))
                return i;
        }
        return -1;
    }
}
