namespace Marrowick.Game;

/// <summary>
/// Ways through the game that links and screens share. Each tells its caller once whether the player has arrived, and
/// waits while other scenes come or go.
/// </summary>
public static partial class DeepLinkHelper
{
    private const float SecondsUntilRetry = 0.1f;

    private static SceneManager Scenes => SceneManager.Instance;

    /// <summary>
    /// Sets out for a screen in a bundle. Nobody has to leave the place where he is for one that this version of the
    /// game lacks.
    /// </summary>
    /// <param name="refuse">There is no such screen.</param>
    /// <returns>False when that is known at once.</returns>
    public static bool GoIfThereIs(AssetPath scenePath, Action go, Action refuse)
    {
        if (!HasScreen(scenePath))
        {
            refuse();
            return false;
        }
        // Only an open bundle tells what is in it.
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

    /// <param name="waitForOtherScene">Otherwise it fails while scenes come or go.</param>
    /// <param name="ignoreIfAlreadyInStack">A scene that is there already counts as a success.</param>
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

    /// <summary>Nothing that waits to be shown on the map comes before the caller has heard.</summary>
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

    /// <summary>As far as that can be known now.</summary>
    private static bool HasScreen(AssetPath scenePath)
    {
        var bundles = DLCController.Instance.BundleQueue;
        return bundles.BundleLoader.BundleExists(scenePath.bundle)
            && (bundles.Get(scenePath.bundle!) is null || bundles.Contains(scenePath));
    }

    private static void Refuse(Action<bool>? onNavigationCompleted) =>
        InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);

    private static void WhenScenesRest(Action action)
    {
        if (Scenes.IsTransitioning)
            DelayedCallbackExecutor.Instance.Add(() => WhenScenesRest(action), SecondsUntilRetry);
        else
            action();
    }
}
