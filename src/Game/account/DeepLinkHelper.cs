namespace Marrowick.Game;

/// <summary>
/// Navigation shared by deep links and screens. Unless stated otherwise, each method calls back once with whether the
/// player has arrived, and waits during scene changes.
/// </summary>
public static partial class DeepLinkHelper
{
    private const float SecondsUntilRetry = 0.1f;

    private static SceneManager Scenes => SceneManager.Instance;

    /// <summary>
    /// Navigates to a screen in a bundle. Refuses first if the screen does not exist, so that the player does not leave
    /// for nothing.
    /// </summary>
    /// <param name="refuse">Called when there is no such screen.</param>
    /// <returns>False when the screen is known to be missing.</returns>
    public static bool GoIfThereIs(AssetPath scenePath, Action go, Action refuse)
    {
        if (!HasScreen(scenePath))
        {
            refuse();
            return false;
        }
        // The contents of a bundle are known only once it is open.
        DLCController.Instance.BundleQueue.QueueForOpen(
            scenePath.bundle!,
            BundleQueue.kLoadPriorityUrgent,
            (_, _, _) => InvokeUtils.ProtectedInvoke(HasScreen(scenePath) ? go : refuse));
        return true;
    }

    public static bool IsSceneLoadedAtIndex(AssetPath scenePath, int index) =>
        Scenes.GetLoadedSceneIndex(scenePath) == index;

    public static void TryToChangeScene(
        AssetPath sceneAssetPath, Action? onChangeSceneSuccess = null, Action? onChangeSceneFail = null) =>
        WhenScenesRest(() => Scenes.ChangeScene(
            sceneAssetPath, _ => onChangeSceneSuccess?.Invoke(), _ => onChangeSceneFail?.Invoke()));

    public static void TryToPopScene(int sceneIndex, Action? onPopSceneSuccess = null, Action? onPopSceneFail = null) =>
        WhenScenesRest(() => Scenes.PopScene(
            sceneIndex, allowWhenTransitioning: false, _ => onPopSceneSuccess?.Invoke(),
            () => onPopSceneFail?.Invoke()));

    /// <param name="waitForOtherScene">Waits for a scene change to end. Otherwise the call fails during one.</param>
    /// <param name="ignoreIfAlreadyInStack">Counts a scene that is already open as a success.</param>
    public static void TryToPushScene(
        AssetPath sceneAssetPath,
        Action? onPushSceneSuccess = null,
        Action? onPushSceneFail = null,
        bool waitForOtherScene = true,
        bool ignoreIfAlreadyInStack = false)
    {
        if (Scenes.IsTransitioning && !waitForOtherScene)
        {
            InvokeUtils.ProtectedInvoke(onPushSceneFail);
            return;
        }
        WhenScenesRest(() =>
        {
            if (ignoreIfAlreadyInStack && Scenes.IsSceneInStack(sceneAssetPath))
                InvokeUtils.ProtectedInvoke(onPushSceneSuccess);
            else
                Scenes.PushScene(sceneAssetPath, _ => onPushSceneSuccess?.Invoke(), _ => onPushSceneFail?.Invoke());
        });
    }

    /// <summary>Pauses town popups until the callback has run.</summary>
    public static void NavigateToMapAndRemovePopups(Action<bool>? onNavigationCompleted = null) => WhenScenesRest(() =>
    {
        if (!IsSceneLoadedAtIndex(ScenePaths.kMap, 0))
        {
            TryToChangeScene(ScenePaths.kMap, () => Tell(true), () => Tell(false));
            return;
        }
        var queue = MapContentQueue.InstanceExists ? MapContentQueue.Instance : null;
        if (queue != null)
            queue.Pause(MapQueuePauseSource.DeepLinkHelperGotoBaseMap);
        if (Scenes.GetNumLoadedScenes() < 2)
            Finish(true);
        else
            TryToPopScene(
                Scenes.GetTopLoadedSceneIndex(), () => NavigateToMapAndRemovePopups(Finish), () => Finish(false));

        void Tell(bool hasArrived) => InvokeUtils.ProtectedInvoke(onNavigationCompleted, hasArrived);

        void Finish(bool hasArrived)
        {
            Tell(hasArrived);
            if (queue != null)
                queue.Unpause(MapQueuePauseSource.DeepLinkHelperGotoBaseMap);
        }
    });

    /// <summary>Returns true when the screen exists or its bundle is not open yet.</summary>
    private static bool HasScreen(AssetPath scenePath)
    {
        var bundles = DLCController.Instance.BundleQueue;
        return bundles.BundleLoader.BundleExists(scenePath.bundle)
            && (bundles.Get(scenePath.bundle!) is null || bundles.Contains(scenePath));
    }

    private static void Refuse(Action<bool>? onNavigationCompleted) =>
        InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);

    /// <summary>Does nothing if the game restarts meanwhile.</summary>
    private static void WhenScenesRest(Action action)
    {
        if (Scenes.IsRestarting)
            return;
        if (Scenes.IsTransitioning)
            DelayedCallbackExecutor.Instance.Add(() => WhenScenesRest(action), SecondsUntilRetry);
        else
            action();
    }
}
