using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// Each scene request is a list of steps. A step reports once whether it has succeeded; then the next one runs, or the
/// recovery after a failure. Later reports of a step are ignored.
/// </remarks>
public sealed partial class SceneManager
{
    /// <summary>Seconds without progress after which a step stops waiting for optional assets.</summary>
    private const float LongestWait = 20;

    /// <summary>Seconds for a new scene to settle before it becomes visible.</summary>
    private const float SettleTime = 0.2f;

    /// <summary>The same while the town's calls to the server are not answered.</summary>
    private const float LongestSettleTime = 5;

    private static readonly Step[] s_Push =
    [
        new(SceneLoadingState.LoadingScene, static manager => manager.LoadScene),
        new(SceneLoadingState.LoadingScene, static manager => manager.Welcome),
    ];

    private static readonly Step[] s_Change =
    [
        new(SceneLoadingState.Transition, static manager => manager.CloseCurtain),
        new(SceneLoadingState.Cleanup, static manager => manager.ClearStack, IsCovered: true),
        new(SceneLoadingState.Cleanup, static manager => manager.OpenBundles, IsCovered: true),
        new(SceneLoadingState.WaitForAssetPooling, static manager => manager.AwaitAssetPool, IsCovered: true),
        new(SceneLoadingState.LoadingScene, static manager => manager.LoadScene, IsCovered: true),
        new(SceneLoadingState.LoadingScene, static manager => manager.AwaitContent, IsCovered: true),
        new(SceneLoadingState.LoadingScene, static manager => manager.Settle),
        new(SceneLoadingState.LoadingScene, static manager => manager.Welcome),
        new(SceneLoadingState.Transition, static manager => manager.OpenCurtain),
    ];

    private static readonly Step[] s_WayOutOfPush = [];

    private static readonly Step[] s_WayOutOfChange =
    [
        new(SceneLoadingState.LoadingScene, static manager => manager.ReturnToStart),
        new(SceneLoadingState.Transition, static manager => manager.OpenCurtain),
    ];

    private Queue<Step> m_Steps = new();

    /// <summary>Number of the step that may report.</summary>
    private int m_StepNumber;

    /// <summary>Polled each frame by the current step.</summary>
    private Action? m_Wait;

    /// <summary>True in small places from which the player returns to town.</summary>
    private bool m_IsOnVisit;

    /// <summary>Last operation that listeners were notified about.</summary>
    private SceneOperation? m_ToldOperation;

    /// <summary>Raised when a scene failed because of a missing or damaged file, after the recovery.</summary>
    public event Action<AssetPath>? OnSceneUnreadable;

    private static MapStreamingManager? Town =>
        MapStreamingManager.InstanceExists ? MapStreamingManager.Instance : null;

    private void Begin(SceneLoadingOp op)
    {
        m_SceneLoadingOp = op;
        if (!op.isPushModalOp)
        {
            m_IsCurtainHeld = false;
            InvokeUtils.ProtectedInvoke(BeforeChangeScene);
        }
        m_Steps = new Queue<Step>(op.isPushModalOp ? s_Push : s_Change);
        TakeNextStep(op);
    }

    private void TakeNextStep(SceneLoadingOp op)
    {
        var number = ++m_StepNumber;
        m_Wait = null;
        if (!m_Steps.TryDequeue(out var step))
        {
            End(op);
            return;
        }
        op.loadingState = step.State;
        Runtime.Clock.IsHurried = Runtime.Drawing.IsCovered = step.IsCovered;
        try
        {
            step.Of(this)(op, Report);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError($"{this}: {op} cannot go on!", forwardedException: fault);
            if (number == m_StepNumber)
                m_SceneLoader.OnSceneLoadFailed();
            Report(false);
        }

        void Report(bool isWell)
        {
            if (number != m_StepNumber)
                return;
            if (!isWell && !op.hasFailed)
            {
                op.hasFailed = true;
                m_Steps = new Queue<Step>(op.isPushModalOp ? s_WayOutOfPush : s_WayOutOfChange);
            }
            TakeNextStep(op);
        }
    }

    private void End(SceneLoadingOp op)
    {
        m_SceneLoadingOp = null;
        op.hasFailed |= op.isOutdated;
        DebugUtils.LogCrashBreadcrumb(
            $"{this}.LoadSceneInternal.{(op.hasFailed ? "Fail" : "Success")}.{op.path.name}");
        OnSceneStackModified();
        InvokeUtils.ProtectedInvoke(m_CanvasSorter.OnSceneLoadOpFinished);
        op.Answer();
        PushPendingScenesIfNotBusy();
        if (op.isUnreadable)
            InvokeUtils.ProtectedInvoke(OnSceneUnreadable, op.path);
    }

    private void CloseCurtain(SceneLoadingOp op, Action<bool> report)
    {
        if (DLCController.Instance.BundleQueue.IsOpened(op.path.bundle))
            Runtime.Bundles.PrepareScene(op.path.name!);
        if (m_SceneTransitionUI != null && !SceneTransitionUI.IsComplete)
            m_SceneTransitionUI.Expect(op.path);
        MoveCurtain(op, show: true, report);
    }

    /// <summary>Keeps the loading screen closed when it is held, or another change is queued.</summary>
    private void OpenCurtain(SceneLoadingOp op, Action<bool> report) => MoveCurtain(
        op, show: m_IsCurtainHeld || m_ScenesToForce.TryPeek(out var next) && !next.isPushModalOp, report);

    /// <summary>Continues even when the loading screen fails, because it is only visual.</summary>
    private void MoveCurtain(SceneLoadingOp op, bool show, Action<bool> report)
    {
        if (m_SceneTransitionUI == null)
        {
            report(true);
            return;
        }
        if (show != SceneTransitionUI.IsComplete)
        {
            // It may still be closing, when the game restarts in that moment.
            Wait(() => m_SceneTransitionUI != null && m_SceneTransitionUI.IsMoving ? 1 : 0, report);
            return;
        }
        m_SceneTransitionUI.StartTransition(op.path, show, quick: false, shown =>
        {
            // Others may keep it closed.
            if (shown != show && m_SceneLoadingOp == op && (show || SceneTransitionUI.IsComplete))
                LogError($"Loading transition did not {(show ? "show" : "hide")}!");
            report(true);
        });
    }

    private void ClearStack(SceneLoadingOp op, Action<bool> report)
    {
        // Venues are loaded from town on, but a shift loads nothing for the town.
        Runtime.Drawing.KeepsUnshown = op.path != ScenePaths.kMap;
        Runtime.Drawing.Journey = JourneyTo(op.path);
        Load(ScenePaths.kCleanup, SceneLoadMode.Single, _ =>
        {
            op.hasClearedStack = true;
            // A level shuts the asset pooler down when it ends, and the next scene needs it while loading.
            AssetPooler.Instance.Setup();
            InvokeUtils.ProtectedInvoke(AfterPreviousBaseSceneUnloaded);
            LowMemoryUtils.UnloadUnusedAssets(() => report(true));
        }, report);
    }

    private Journey JourneyTo(AssetPath next)
    {
        if (GetBottomLoadedScene()?.Name == next.name)
            return Journey.Again;
        var isReturn = m_IsOnVisit && next == ScenePaths.kMap;
        m_IsOnVisit = next == ScenePaths.kCharacterLibrary || next == ScenePaths.kAvatarUIModal
            || next.bundle == ScenePaths.kMiniGameplay1.bundle || next.bundle == ScenePaths.kGGWEpicWheel.bundle;
        return m_IsOnVisit ? Journey.Visit : isReturn ? Journey.Return : Journey.Farther;
    }

    private void OpenBundles(SceneLoadingOp op, Action<bool> report)
    {
        var transition = op.setTransition == null
            ? AssetSetTransition.GetTransition(AssetSetTransition.kDefaultName)
            : op.setTransition;
        if (transition == null)
        {
            report(true);
            return;
        }
        m_Wait = () =>
        {
            // Bundles that cannot be opened yet are not waited for.
            if (!m_SceneLoader.CanBundlesOpen)
                GoOn(false);
        };
        transition.Process(GoOn);

        void GoOn(bool isWell)
        {
            if (!isWell)
                LogError($"{this}: the bundles of {transition.Name} did not open.");
            op.isUnreadable |= !isWell;
            report(isWell);
        }
    }

    private void AwaitAssetPool(SceneLoadingOp op, Action<bool> report) =>
        Wait(() => op.willWaitForAssetPool ? AssetPooler.Instance.NumPoolRequests : 0, report);

    private void LoadScene(SceneLoadingOp op, Action<bool> report)
    {
        if (!op.allowDuplicateScenes && IsSceneLoaded(op.path))
        {
            // Two callers have requested it at the same time. The second one is told and decides.
            Log.Warning(
                $"Scene already showing! Trying to display scene '{op.path.name}' from bundle "
                + $"'{GetBundleDisplayName(op.path.bundle)}' which is already in the stack! "
                + "This request is going to be ignored...");
            report(false);
            return;
        }
        Load(op.path, op.isPushModalOp ? SceneLoadMode.Additive : SceneLoadMode.Single, scene =>
        {
            op.scene = scene;
            report(true);
        }, isWell =>
        {
            op.isUnreadable |= !isWell;
            report(isWell);
        });
        TellOfLoad();
        if (m_SceneLoadingOp == op && op.scene is null && m_SceneLoader is { IsLoading: true, SceneAsyncLoadOp: null })
            InvokeUtils.ProtectedInvoke(OnDownloadStarted, op.path);
    }

    /// <summary>Waits for content that loads after the scene itself, such as parts of the town.</summary>
    private void AwaitContent(SceneLoadingOp op, Action<bool> report)
    {
        var town = Town;
        if (town == null)
        {
            AwaitAssets(report);
            return;
        }
        var isComplete = false;
        if (m_SceneTransitionUI != null)
            m_SceneTransitionUI.SetMapLoadActive(true);
        town.AddInitialLoadCompleteCallback(() => isComplete = true);
        Wait(() => isComplete ? 0 : 2 - town.CalculatePercentLoaded(), report);
    }

    private void AwaitAssets(Action<bool> report)
    {
        var most = 1;
        Wait(() =>
        {
            var left = DLCController.Instance.AssetLoader.NumCachedBundleAssetsLoading;
            most = Math.Max(most, left);
            if (m_SceneTransitionUI != null)
                m_SceneTransitionUI.SetSceneContentProgress(1 - (float)left / most);
            return left;
        }, report);
    }

    private void Settle(SceneLoadingOp op, Action<bool> report)
    {
        if (IsTransitioningToVenue)
        {
            // Loot and notices take the icons of their items from it during the shift.
            Runtime.Drawing.PrepareTextures(AssetPooler.Instance.GetFromPool<SpriteAtlas>(
                AssetInBundle.kIconAtlas, loadImmediateFallback: true, silentIfMissing: true));
            // Otherwise what was loaded would cause long collections during the shift.
            Runtime.CollectGarbage();
        }
        // The town has calls to the server, which take some frames each. Its people and buttons appear after them.
        Runtime.Clock.IsHurried = Town != null;
        var start = Runtime.Clock.RealTime;
        m_Wait = () =>
        {
            var time = Runtime.Clock.RealTime - start;
            if (time >= LongestSettleTime
                || time >= SettleTime && !(Town != null && HttpUtils.AreRequestsActiveOrPending()))
                report(true);
        };
    }

    private void Welcome(SceneLoadingOp op, Action<bool> report)
    {
        var scene = op.scene!;
        if (scene.IsLoaded)
            Runtime.Scenes.Active = scene;
        if (op.isPushModalOp)
        {
            RemoveMainCameras(scene);
            GiveTimeToNotice(scene);
        }
        InvokeUtils.ProtectedInvoke(TellTutorials, op);
        report(true);
    }

    private static void TellTutorials(SceneLoadingOp op)
    {
        var (trigger, action) = op.isPushModalOp
            ? (TutorialTriggerType.PushScene, TutorialActionType.PushScene)
            : (TutorialTriggerType.ChangeScene, TutorialActionType.ChangeScene);
        TutorialManager.Instance.Trigger(new TutorialTrigger(trigger, op.path.name!));
        TutorialManager.Instance.PerformTutorialAction(action, op.path.name!);
    }

    /// <summary>Returns to the first screen, because a failed base scene leaves nothing to continue with.</summary>
    private void ReturnToStart(SceneLoadingOp op, Action<bool> report)
    {
        if (op.hasClearedStack)
            Load(new AssetPath(GameScenes.First), SceneLoadMode.Single, _ => report(true), report);
        else
            report(true);
    }

    private void Load(AssetPath path, SceneLoadMode mode, Action<Scene> onLoaded, Action<bool> report) =>
        m_SceneLoader.LoadAsync(
            path,
            mode,
            (_, _, scene) =>
            {
                IsRestarting &= path.name != GameScenes.First;
                onLoaded(scene);
            },
            (_, _) =>
            {
                LogError(
                    $"{this}: failed to load requested scene '{path.name}' from bundle "
                    + $"'{GetBundleDisplayName(path.bundle)}'! Does it exist or was the right path/bundle specified?");
                report(false);
            });

    /// <summary>Removes cameras that would render the scenes below a second time.</summary>
    private static void RemoveMainCameras(Scene scene)
    {
        foreach (var camera in scene.FindAll<Camera>())
        {
            if (camera.SceneObject.Tag == "MainCamera")
                camera.SceneObject.Destroy();
        }
    }

    /// <summary>Notifies listeners of the requested scene only, not of intermediate ones.</summary>
    private void TellOfLoad()
    {
        if (m_SceneLoadingOp is not { loadingState: SceneLoadingState.LoadingScene }
            || m_SceneLoader.SceneAsyncLoadOp is not { } operation
            || operation == m_ToldOperation)
            return;
        m_ToldOperation = operation;
        InvokeUtils.ProtectedInvoke(OnLoadStarted, operation);
    }

    /// <param name="countLeft">Amount still to load. The timeout restarts whenever it decreases.</param>
    private void Wait(Func<float> countLeft, Action<bool> report)
    {
        var (least, end) = (float.MaxValue, 0d);
        m_Wait = Look;
        Look();

        void Look()
        {
            var (now, left) = (Runtime.Clock.UnscaledGameTime, 0f);
            InvokeUtils.ProtectedInvoke(() => left = countLeft());
            if (left < least)
                (least, end) = (left, now + LongestWait);
            if (left > 0 && now < end)
                return;
            if (left > 0)
                LogError($"{this}: {m_SceneLoadingOp} has waited in vain and goes on.");
            report(true);
        }
    }

    /// <param name="State">State visible to other code.</param>
    /// <param name="IsCovered">Whether the loading screen is closed. Loading may use more time per frame then.</param>
    private sealed record Step(
        SceneLoadingState State, Func<SceneManager, Action<SceneLoadingOp, Action<bool>>> Of, bool IsCovered = false);
}
