namespace Marrowick.Game;

public sealed partial class SceneManager
{
    private readonly Queue<SceneLoadingOp> m_ScenesToForce = new();

    /// <summary>Pushes that wait until the player has answered the question on top.</summary>
    private readonly Queue<SceneLoadingOp> m_ScenesBelowQuestion = new();

    /// <summary>Current request. Only one scene is loaded at a time.</summary>
    private SceneLoadingOp? m_SceneLoadingOp;

    private bool m_IsCurtainHeld;

    /// <summary>
    /// True from a restart of the game until its first screen has loaded. Requests for other scenes are then left over
    /// from before, and fail.
    /// </summary>
    public bool IsRestarting { get; private set; }

    /// <summary>Replaces all scenes by another, behind the loading screen.</summary>
    /// <param name="onChangeSceneSucceeded">Called when the loading screen is gone.</param>
    /// <param name="onChangeSceneFailed">Called after the player has been returned to the first screen.</param>
    /// <param name="setTransition">Bundles to open first, instead of the default ones.</param>
    public void ChangeScene(
        AssetPath scenePath,
        SuccessfulSceneOpDelegate? onChangeSceneSucceeded = null,
        FailedSceneLoadDelegate? onChangeSceneFailed = null,
        AssetSetTransition? setTransition = null) =>
        ChangeScene(scenePath, false, onChangeSceneSucceeded, onChangeSceneFailed, setTransition);

    /// <param name="waitForAssetPooling">Waits until the asset pools are full.</param>
    public void ChangeScene(
        AssetPath scenePath,
        bool waitForAssetPooling,
        SuccessfulSceneOpDelegate? onChangeSceneSucceeded = null,
        FailedSceneLoadDelegate? onChangeSceneFailed = null,
        AssetSetTransition? setTransition = null) =>
        Request(
            new SceneLoadingOp(scenePath, isPushModalOp: false, onChangeSceneSucceeded, onChangeSceneFailed)
            {
                willWaitForAssetPool = waitForAssetPooling,
                setTransition = setTransition,
            },
            isForced: false);

    public void ForceChangeScene(
        AssetPath scenePath,
        SuccessfulSceneOpDelegate? onChangeSceneSucceeded = null,
        FailedSceneLoadDelegate? onChangeSceneFailed = null,
        AssetSetTransition? setTransition = null) =>
        Request(
            new SceneLoadingOp(scenePath, isPushModalOp: false, onChangeSceneSucceeded, onChangeSceneFailed)
            {
                setTransition = setTransition,
            },
            isForced: true);

    /// <remarks>
    /// Questions and messages are drawn above all scenes. While one is open, other scenes wait. Otherwise they would take
    /// the keys and taps that are meant for the answer.
    /// </remarks>
    /// <param name="onPushSceneSucceeded">Called when the scene has loaded, before it starts.</param>
    /// <param name="allowDuplicateScenes">Otherwise the request fails for a scene that is already open.</param>
    public void PushScene(
        AssetPath scenePath,
        SuccessfulSceneOpDelegate? onPushSceneSucceeded = null,
        FailedSceneLoadDelegate? onPushSceneFailed = null,
        bool allowDuplicateScenes = false) =>
        Request(
            new SceneLoadingOp(scenePath, isPushModalOp: true, onPushSceneSucceeded, onPushSceneFailed)
            {
                allowDuplicateScenes = allowDuplicateScenes,
            },
            isForced: false);

    public void ForcePushScene(
        AssetPath scenePath,
        SuccessfulSceneOpDelegate? onPushSceneSucceeded = null,
        FailedSceneLoadDelegate? onPushSceneFailed = null,
        bool allowDuplicateScenes = false) =>
        Request(
            new SceneLoadingOp(scenePath, isPushModalOp: true, onPushSceneSucceeded, onPushSceneFailed)
            {
                allowDuplicateScenes = allowDuplicateScenes,
            },
            isForced: true);

    /// <summary>Opens an optional scene. Failures are not errors.</summary>
    /// <param name="onComplete">Called with whether the scene is open.</param>
    public void TryPushScene(AssetPath scenePath, Action<bool>? onComplete = null)
    {
        if (IsTransitioning)
            InvokeUtils.ProtectedInvoke(onComplete, false);
        else
            PushScene(scenePath, _ => onComplete?.Invoke(true), _ => onComplete?.Invoke(false));
    }

    /// <param name="bundleAndPath">Path as "bundle:scene", as used in content files.</param>
    public void TryPushScene(string bundleAndPath, Action<bool>? onComplete = null)
    {
        GetBundleAndPathComponents(bundleAndPath, out var bundle, out var path);
        TryPushScene(new AssetPath(bundle, path), onComplete);
    }

    /// <summary>Closes the loading screen before a change, to hide preparations.</summary>
    /// <param name="then">Must start the change, which opens the loading screen again.</param>
    public void BehindCurtain(AssetPath next, Action then)
    {
        if (IsTransitioning || m_SceneTransitionUI == null || !SceneTransitionUI.IsComplete)
        {
            then();
            return;
        }
        m_ScenePreloadInProgress = true;
        m_SceneTransitionUI.StartTransition(next, show: true, quick: false, _ =>
        {
            // False if the game has restarted meanwhile.
            if (!m_ScenePreloadInProgress)
                return;
            m_ScenePreloadInProgress = false;
            then();
            PushPendingScenesIfNotBusy();
        });
    }

    /// <summary>
    /// Keeps the loading screen closed at the end of the current change, until <see cref="ReleaseCurtain"/> is called or
    /// the next change ends.
    /// </summary>
    /// <returns>False when it is not closed.</returns>
    public bool HoldCurtain()
    {
        m_IsCurtainHeld = m_SceneTransitionUI != null && !SceneTransitionUI.IsComplete;
        if (m_IsCurtainHeld)
            m_SceneTransitionUI!.ExpectMore();
        return m_IsCurtainHeld;
    }

    public void ReleaseCurtain()
    {
        if (!m_IsCurtainHeld)
            return;
        m_IsCurtainHeld = false;
        // A change opens it at its end.
        if (m_SceneLoadingOp is not { isPushModalOp: false } && m_SceneTransitionUI != null)
            m_SceneTransitionUI.StartTransition(ScenePaths.kMap, show: false, quick: false, null);
    }

    /// <param name="bundle">Null when the text contains no bundle.</param>
    public static void GetBundleAndPathComponents(string bundleAndPath, out string? bundle, out string path)
    {
        var colon = bundleAndPath.IndexOf(':');
        bundle = colon > 0 ? bundleAndPath[..colon] : null;
        path = bundleAndPath[(colon + 1)..];
    }

    public static string GetBundleDisplayName(string? bundleName) =>
        string.IsNullOrEmpty(bundleName) ? "<none>" : bundleName;

    private void Request(SceneLoadingOp op, bool isForced)
    {
        // A forced request follows those already queued.
        var previous = (isForced ? m_ScenesToForce.LastOrDefault() : null)
            ?? m_SceneLoadingOp ?? m_ScenesBelowQuestion.LastOrDefault();
        if (previous is not null && previous.IsRepeatedBy(op))
            return;
        if (string.IsNullOrEmpty(op.path.name))
            Refuse(op, "Invalid", "no scene path given when attempting to load scene!");
        else if (IsRestarting && !IsPartOfRestart(op))
            Drop(op);
        else if (!IsTransitioning)
            BeginOrWait(op);
        else if (isForced)
            m_ScenesToForce.Enqueue(op);
        else
            Refuse(
                op,
                "Busy",
                $"can't load to scene from bundle '{GetBundleDisplayName(op.path.bundle)}' with name/path "
                + $"'{op.path.name}' while another scene operation (change/push/pop etc.) is in progress! "
                + $"unloadingPaths=[{string.Join(", ", m_UnloadingScenes)}] sceneLoadingOp={m_SceneLoadingOp}");
    }

    /// <param name="kind">Category for crash reports.</param>
    private void Refuse(SceneLoadingOp op, string kind, string reason)
    {
        DebugUtils.LogCrashBreadcrumb($"{this}.LoadSceneInternal.{kind}.{op.path.name}");
        LogError($"{this}: {reason}");
        op.hasFailed = true;
        op.Answer();
    }

    private void PushPendingScenesIfNotBusy()
    {
        while (!IsTransitioning && (!IsQuestionOnTop && m_ScenesBelowQuestion.TryDequeue(out var next)
            || m_ScenesToForce.TryDequeue(out next)))
            BeginOrWait(next);
    }

    private void BeginOrWait(SceneLoadingOp op)
    {
        if (op.isPushModalOp && IsQuestionOnTop && !IsQuestion(op.path.name))
        {
            m_ScenesBelowQuestion.Enqueue(op);
            return;
        }
        Begin(op);
        // The scenes that these pushes belong to are gone.
        if (!op.isPushModalOp)
            DropAll(m_ScenesBelowQuestion);
    }

    private static void DropAll(Queue<SceneLoadingOp> requests)
    {
        while (requests.TryDequeue(out var lost))
            Drop(lost);
    }

    private static void Drop(SceneLoadingOp op)
    {
        op.hasFailed = true;
        op.Answer();
    }

    private static bool IsPartOfRestart(SceneLoadingOp op) =>
        !op.isPushModalOp && (op.path == ScenePaths.kForcedRestart || op.path.name == GameScenes.First);

    private static bool IsQuestion(string? sceneName) =>
        sceneName == ScenePaths.kGenericConfirmationModal.name
        || sceneName == ScenePaths.kGenericMessageModal.name
        || sceneName == ScenePaths.kSystemGenericMessageModal.name;

    /// <summary>Attributes the error to the caller of the request.</summary>
    private static void LogError(string message) =>
        DebugUtils.LogError(message, omitClassesFromStackTrace: [typeof(SceneManager)]);
}
