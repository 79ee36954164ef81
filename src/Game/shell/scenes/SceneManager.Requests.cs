namespace Marrowick.Game;

public sealed partial class SceneManager
{
    /// <summary>Forced requests, in their order.</summary>
    private readonly Queue<SceneLoadingOp> m_ScenesToForce = new();

    /// <summary>Pushes that wait until the player has answered what lies on top.</summary>
    private readonly Queue<SceneLoadingOp> m_ScenesBelowQuestion = new();

    /// <summary>What is under way. Only one scene comes at a time.</summary>
    private SceneLoadingOp? m_SceneLoadingOp;

    /// <summary>Puts a scene in the place of all others, behind the loading screen.</summary>
    /// <param name="onChangeSceneSucceeded">The loading screen has gone.</param>
    /// <param name="onChangeSceneFailed">By then the player is back where the game begins.</param>
    /// <param name="setTransition">Bundles that open before, in place of the usual ones.</param>
    public void ChangeScene(
        AssetPath scenePath,
        SuccessfulSceneOpDelegate? onChangeSceneSucceeded = null,
        FailedSceneLoadDelegate? onChangeSceneFailed = null,
        AssetSetTransition? setTransition = null) =>
        ChangeScene(scenePath, false, onChangeSceneSucceeded, onChangeSceneFailed, setTransition);

    /// <param name="waitForAssetPooling">The scene comes when its pools are full.</param>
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
    /// Questions and messages are drawn above all scenes. While one is open, another scene waits: it would take the keys
    /// and taps that are meant for the answer.
    /// </remarks>
    /// <param name="onPushSceneSucceeded">The scene is up and has not started.</param>
    /// <param name="allowDuplicateScenes">Otherwise a scene that is there already fails.</param>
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

    /// <summary>A push for those who can do without it.</summary>
    /// <param name="onComplete">Whether the scene is up.</param>
    public void TryPushScene(AssetPath scenePath, Action<bool>? onComplete = null)
    {
        if (IsTransitioning)
            InvokeUtils.ProtectedInvoke(onComplete, false);
        else
            PushScene(scenePath, _ => onComplete?.Invoke(true), _ => onComplete?.Invoke(false));
    }

    /// <param name="bundleAndPath">"bundle:scene", as content writes it.</param>
    public void TryPushScene(string bundleAndPath, Action<bool>? onComplete = null)
    {
        GetBundleAndPathComponents(bundleAndPath, out var bundle, out var path);
        TryPushScene(new AssetPath(bundle, path), onComplete);
    }

    /// <summary>Closes the loading screen ahead of a change, so that what goes before that is not seen.</summary>
    /// <param name="then">Has to lead to the change, which opens it again.</param>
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
            m_ScenePreloadInProgress = false;
            then();
            PushPendingScenesIfNotBusy();
        });
    }

    /// <param name="bundle">Null when the text names none.</param>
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
        // A forced one comes after those that wait already.
        var previous = (isForced ? m_ScenesToForce.LastOrDefault() : null)
            ?? m_SceneLoadingOp ?? m_ScenesBelowQuestion.LastOrDefault();
        if (previous is not null && previous.IsRepeatedBy(op))
            return;
        if (string.IsNullOrEmpty(op.path.name))
            Refuse(op, "Invalid", "no scene path given when attempting to load scene!");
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

    /// <param name="kind">One word for crash reports.</param>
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
        // A change also takes away what would have come over the scenes before it.
        while (!op.isPushModalOp && m_ScenesBelowQuestion.TryDequeue(out var lost))
        {
            lost.hasFailed = true;
            lost.Answer();
        }
    }

    private static bool IsQuestion(string? sceneName) =>
        sceneName == ScenePaths.kGenericConfirmationModal.name
        || sceneName == ScenePaths.kGenericMessageModal.name
        || sceneName == ScenePaths.kSystemGenericMessageModal.name;

    /// <summary>Blames whoever asked.</summary>
    private static void LogError(string message) =>
        DebugUtils.LogError(message, omitClassesFromStackTrace: [typeof(SceneManager)]);
}
