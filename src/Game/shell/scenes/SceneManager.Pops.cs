using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class SceneManager
{
    private readonly List<Scene> m_UnloadingScenes = [];

    /// <summary>
    /// Callbacks of finished pops. They run together after the last pop, so that each can request the next scene.
    /// </summary>
    private readonly List<Action> m_PopAnswers = [];

    /// <param name="allowWhenTransitioning">Allows the pop during a scene change.</param>
    /// <param name="onPopSceneSucceeded">Receives the removed scene.</param>
    /// <returns>Whether the scene will be removed.</returns>
    public bool PopScene(
        int sceneIndexToPop,
        bool allowWhenTransitioning = false,
        SuccessfulSceneOpDelegate? onPopSceneSucceeded = null,
        FailedScenePopDelegate? onPopSceneFailed = null)
    {
        // A negative index means that the scene was not found.
        if (sceneIndexToPop >= 0
            && (allowWhenTransitioning || !IsTransitioning)
            && FindSceneToPop(sceneIndexToPop) is { } scene
            && TryUnload(scene, onPopSceneSucceeded))
            return true;
        InvokeUtils.ProtectedInvoke(() => onPopSceneFailed?.Invoke());
        return false;
    }

    public bool PopScene(
        Scene? scene,
        bool allowWhenTransitioning = false,
        SuccessfulSceneOpDelegate? onPopSceneSucceeded = null,
        FailedScenePopDelegate? onPopSceneFailed = null) =>
        PopScene(IndexOf(scene), allowWhenTransitioning, onPopSceneSucceeded, onPopSceneFailed);

    public bool PopScene(
        string sceneName,
        bool allowWhenTransitioning = false,
        SuccessfulSceneOpDelegate? onPopSceneSucceeded = null,
        FailedScenePopDelegate? onPopSceneFailed = null) =>
        PopScene(GetSceneIndex(sceneName), allowWhenTransitioning, onPopSceneSucceeded, onPopSceneFailed);

    public bool PopScene(
        AssetPath scenePath,
        bool allowWhenTransitioning = false,
        SuccessfulSceneOpDelegate? onPopSceneSucceeded = null,
        FailedScenePopDelegate? onPopSceneFailed = null) =>
        PopScene(GetSceneIndex(scenePath), allowWhenTransitioning, onPopSceneSucceeded, onPopSceneFailed);

    /// <summary>Pops scenes until one matches.</summary>
    /// <param name="onTopSceneEnded">Receives the matching scene.</param>
    /// <param name="onPopSceneFailed">Called when no scene matches, or another scene change interferes.</param>
    public void PopSceneUntil(
        Predicate<Scene> topSceneEndCondition,
        bool allowWhenTransitioning = false,
        SuccessfulSceneOpDelegate? onTopSceneEnded = null,
        FailedScenePopDelegate? onPopSceneFailed = null)
    {
        var top = GetTopLoadedScene();
        if (top is not null && topSceneEndCondition(top))
            InvokeUtils.ProtectedInvoke(() => onTopSceneEnded?.Invoke(top));
        else
            PopScene(
                top,
                allowWhenTransitioning,
                _ => PopSceneUntil(topSceneEndCondition, allowWhenTransitioning, onTopSceneEnded, onPopSceneFailed),
                onPopSceneFailed);
    }

    /// <summary>Returns null, and logs the reason, when the scene cannot be removed.</summary>
    private Scene? FindSceneToPop(int index)
    {
        var scene = GetSceneAtIndex(index);
        if (scene is { IsLoaded: true } && GetNumLoadedScenes() > 1)
            return scene;
        LogError($"{this}: " + scene switch
        {
            null => $"trying to pop an invalid scene index '{index}' from the stack! "
                + $"Num scenes currently in the stack: {GetNumScenes()}",
            { IsLoaded: false } => $"Attempting to pop a scene at index {index} which is already unloaded! "
                + "This is a sign of a logic error in the calling code.",
            _ => "Can't pop a scene when there is only 1 scene in the stack!",
        });
        return null;
    }

    private bool TryUnload(Scene scene, SuccessfulSceneOpDelegate? onSucceeded)
    {
        DebugUtils.LogCrashBreadcrumb($"{this}.PopScene.Attempt.{scene.Name}");
        InvokeUtils.ProtectedInvoke(OnPopSceneNameAttempted, scene.Name);
        // What lies below rewards has been seen all the time, at least while they fly.
        var wasSeen = scene.Name == ScenePaths.kRewardsModal.name;
        m_CanvasSorter.OnSceneUnloadOpStarted(scene);
        if (Runtime.Scenes.Unload(scene) is null)
            return false;
        m_UnloadingScenes.Add(scene);
        m_PopAnswers.Add(() => onSucceeded?.Invoke(scene));
        if (scene == Runtime.Scenes.Active && GetTopLoadedScene() is { } next)
        {
            Runtime.Scenes.Active = next;
            if (!wasSeen)
                GuardUncovered(next);
        }
        return true;
    }

    /// <summary>Called for popped scenes, and for those that a change replaces.</summary>
    private void OnSceneUnloaded(Scene scene)
    {
        m_UnloadingScenes.Remove(scene);
        OnSceneStackModified();
        InvokeUtils.ProtectedInvoke(m_CanvasSorter.OnSceneUnloadOpFinished);
        InvokeUtils.ProtectedInvoke(CloseBundlesOf, scene);
        InvokeUtils.ProtectedInvoke(
            static name => TutorialManager.Instance.PerformTutorialAction(TutorialActionType.PopScene, name),
            scene.Name);
        if (m_UnloadingScenes.Count > 0)
            return;
        Action[] answers = [.. m_PopAnswers];
        m_PopAnswers.Clear();
        foreach (var answer in answers)
            InvokeUtils.ProtectedInvoke(answer);
        PushPendingScenesIfNotBusy();
    }

    /// <summary>
    /// Closes the bundles of venues, which are too large to keep in memory, unless the next shift is there, too.
    /// </summary>
    private void CloseBundlesOf(Scene scene)
    {
        if (m_SceneLoadingOp is { isPushModalOp: false } next && next.path.name == scene.Name)
            return;
        if ((LowMemoryUtils.InLowMemoryMode || VenueSceneUtils.IsVenue(scene))
            && AssetSetTransitionCatalog.ScenePopTransition.GetUnloader(scene.Name) is var unloader && unloader != null)
            unloader.Unload();
    }
}
