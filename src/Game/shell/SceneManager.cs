/*
 * Queues modal scenes and loads them additively one at a time, while scene changes and pops go
 * straight to the engine. A forced push waits until every listed scene is loaded; its operation
 * then stays in m_InFlight until the load event reports success or ServiceUpdate notices failure.
 * Both of these clear the field, answer the caller and try the queue again. Positions, the top
 * scene and the transition state are read from Runtime.Scenes on each call, so there is no second
 * list to keep in step.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The stack of scenes: the engine's own list, the base scene first and modal ones on top of it.</summary>
public sealed class SceneManager : AService<SceneManager>
{
    private readonly Queue<Push> m_ScenesToForcePush = new();
    private readonly CanvasSorter m_CanvasSorter = new();
    /// <summary>
    /// The queued push now loading, with its operation. Begin sets it; loads started by
    /// ForceChangeScene do not appear here.
    /// </summary>
    private (SceneOperation Loading, Push Push)? m_InFlight;

    public SceneManager()
    {
        ServicesManager.Instance.StartService(this);
        Runtime.Scenes.SceneLoaded += OnSceneLoaded;
    }

    /// <summary>A scene is coming or going.</summary>
    public bool IsTransitioning => Runtime.Scenes.All.Any(static scene => !scene.IsLoaded);

    /// <summary>Pushes a modal scene, as soon as no other one is coming or going.</summary>
    /// <param name="onPushSceneSucceeded">The scene is up and has not started.</param>
    public void ForcePushScene(
        AssetPath scenePath,
        SuccessfulSceneOpDelegate? onPushSceneSucceeded = null,
        FailedSceneLoadDelegate? onPushSceneFailed = null,
        bool allowDuplicateScenes = false)
    {
        m_ScenesToForcePush.Enqueue(new Push(scenePath, onPushSceneSucceeded, onPushSceneFailed, allowDuplicateScenes));
        PushPendingScenesIfNotBusy();
    }

    /// <summary>Puts a scene in the place of all others, whatever is coming or going. An unknown one changes nothing.</summary>
    public void ForceChangeScene(AssetPath scenePath)
    {
        if (Find(scenePath) is { } definition)
            Runtime.Scenes.Load(definition);
    }

    /// <returns>Whether the scene goes. It may not while another one comes or goes, and never the last one.</returns>
    public bool PopScene(
        Scene? scene,
        bool allowWhenTransitioning = false,
        SuccessfulSceneOpDelegate? onPopSceneSucceeded = null,
        FailedScenePopDelegate? onPopSceneFailed = null)
    {
        // The tests run in this order, so Unload is reached only for a given scene that may go
        // now. A null result from it counts as a refusal and is answered like the other two cases.
        if (scene is null || !allowWhenTransitioning && IsTransitioning || Runtime.Scenes.Unload(scene) is null)
        {
            InvokeUtils.ProtectedInvoke(() => onPopSceneFailed?.Invoke());
            return false;
        }
        Runtime.Scenes.SceneUnloaded += Answer;
        return true;

        void Answer(Scene gone)
        {
            // The event is raised for other scenes too. The handler waits for its own one and then
            // detaches itself, so it answers once.
            if (gone != scene)
                return;
            Runtime.Scenes.SceneUnloaded -= Answer;
            InvokeUtils.ProtectedInvoke(() => onPopSceneSucceeded?.Invoke(gone));
        }
    }

    /// <summary>
    /// For a path that is not in the stack the index is −1, GetSceneAtIndex turns that into null,
    /// and the pop fails through onPopSceneFailed.
    /// </summary>
    public bool PopScene(
        AssetPath scenePath,
        bool allowWhenTransitioning = false,
        SuccessfulSceneOpDelegate? onPopSceneSucceeded = null,
        FailedScenePopDelegate? onPopSceneFailed = null) =>
        PopScene(
            GetSceneAtIndex(GetSceneIndex(scenePath)), allowWhenTransitioning, onPopSceneSucceeded, onPopSceneFailed);

    /// <summary>−1 when it is not in the stack.</summary>
    public int GetSceneIndex(AssetPath scenePath)
    {
        var scenes = Runtime.Scenes.All;
        for (var i = 0; i < scenes.Count; i++)
        {
            // Only names are compared, so of several scenes with the same name the lowest one is
            // found.
            if (scenes[i].Name == scenePath.name)
                return i;
        }
        return -1;
    }

    public Scene? GetSceneAtIndex(int sceneIndex) => Runtime.Scenes.All.ElementAtOrDefault(sceneIndex);

    public Scene? GetTopLoadedScene() => Runtime.Scenes.All.LastOrDefault(static scene => scene.IsLoaded);

    public void SortCanvases() => m_CanvasSorter.SortCanvases();

    public override void ServiceUpdate()
    {
        if (m_InFlight is ({ HasFailed: true }, var push))
        {
            // Cleared before the callback runs, because the callback may push another scene and so
            // set a new operation that must not be wiped.
            m_InFlight = null;
            Fail(push);
        }
        PushPendingScenesIfNotBusy();
    }

    public override void Destroy()
    {
        Runtime.Scenes.SceneLoaded -= OnSceneLoaded;
        base.Destroy();
    }

    private void PushPendingScenesIfNotBusy()
    {
        // A push that fails at once leaves nothing in transition, so the loop goes on to the next
        // one. A scene that is listed but not yet loaded stops it.
        while (m_ScenesToForcePush.Count > 0 && !IsTransitioning)
            Begin(m_ScenesToForcePush.Dequeue());
    }

    private void Begin(Push push)
    {
        var definition = Find(push.Path);
        if (definition is null || !push.AllowsDuplicates && GetSceneIndex(push.Path) >= 0)
            Fail(push);
        else
            m_InFlight = (Runtime.Scenes.Load(definition, SceneLoadMode.Additive), push);
    }

    /// <summary>
    /// Asks the sources in order and stops at the first that knows the name.
    /// </summary>
    private static SceneDefinition? Find(AssetPath path) =>
        Runtime.Scenes.Sources
            .Select(source => source.FindScene(path.name ?? ""))
            .FirstOrDefault(static found => found is not null);

    private void OnSceneLoaded(Scene scene, SceneLoadMode mode)
    {
        // Scenes loaded by other means are ignored here and do not answer a push.
        if (m_InFlight is not var (loading, push) || loading.Scene != scene)
            return;
        m_InFlight = null;
        Runtime.Scenes.Active = scene;
        m_CanvasSorter.OnSceneLoadOpFinished();
        InvokeUtils.ProtectedInvoke(loaded => push.OnSuccess?.Invoke(loaded), scene);
        PushPendingScenesIfNotBusy();
    }

    private static void Fail(Push push) =>
        InvokeUtils.ProtectedInvoke(path => push.OnFailure?.Invoke(path), push.Path);

    private sealed record Push(
        AssetPath Path,
        SuccessfulSceneOpDelegate? OnSuccess,
        FailedSceneLoadDelegate? OnFailure,
        bool AllowsDuplicates);
}
