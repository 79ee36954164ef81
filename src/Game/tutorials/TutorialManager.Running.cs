using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Running tutorial and the cleanup at its end.</remarks>
public sealed partial class TutorialManager
{
    private static readonly AssetPath s_Canvas =
        new(TutorialConfigLoader.BundleName, TutorialCanvas.kTutorialCanvasPrefabName);

    /// <summary>How often the player may do something else while a tutorial points at something in town.</summary>
    private const int MostDetours = 2;

    private readonly List<Action> m_WaitingForCanvas = [];

    /// <summary>By id of the tutorial that was waiting.</summary>
    private readonly Dictionary<int, int> m_Detours = [];
    private Tutorial? m_ActiveTutorial;

    /// <summary>Town instance in which the tutorial started. Returning from elsewhere creates a new one.</summary>
    private MapStreamingManager? m_TownOfTutorial;

    /// <summary>Null unless a tutorial runs or another feature has borrowed the canvas.</summary>
    public TutorialCanvas? TutorialCanvas { get; private set; }

    public Tutorial? ActiveTutorial => m_ActiveTutorial;

    public bool InTutorialMode => m_ActiveTutorial is not null;

    public TutorialStepConfig? CurrentStepConfig => m_ActiveTutorial?.CurrentStepConfig;

    /// <summary>
    /// Conversations can be skipped during a tutorial too, and windows closed that the player has opened while it waits
    /// in town.
    /// </summary>
    public bool AllowAndroidBackButton =>
        !InTutorialMode || SceneManager.Instance.IsTopLoadedScene(ScenePaths.kConversationModal)
        || AllowsAllTaps && m_ActiveTutorial?.PointsAtTown == true
            && !SceneManager.Instance.IsTopLoadedScene(ScenePaths.kMap)
        || TutorialState.GetStateVariableValue<bool>(TutorialState.AllowBackButton);

    /// <summary>Prevents the venue's pause window when the player returns to the game during a tutorial.</summary>
    public bool IsOverridingVenuePause() => InTutorialMode;

    /// <summary>Returns whether a tutorial waits for the quest, so that its scenes play at once.</summary>
    public bool IsActiveTutorialAboutQuest(int questId) =>
        m_ActiveTutorial is { } tutorial
        && (tutorial.GetDoesStartQuest(questId) || tutorial.GetDoesWaitForQuestToStart(questId)
            || tutorial.GetDoesWaitForQuestToComplete(questId));

    public void StartTutorial(TutorialData data) =>
        CheatsController.Instance.AutosaveBeforeTutorial(data.tutorialConfig.tutorialName, () => StartTutorialAfterSave(data));

    private void StartTutorialAfterSave(TutorialData data)
    {
        BlockAllTaps();
        TutorialState.SetStateVariableValue(TutorialState.MapCameraLocked, true);
        CleanupVenueTutorialState();
        var tutorial = m_ActiveTutorial = new Tutorial(data);
        m_TownOfTutorial = MapStreamingManager.InstanceExists ? MapStreamingManager.Instance : null;
        tutorial.OnTutorialEnded += OnTutorialFinished;
        tutorial.OnTutorialFailedToStart += OnTutorialFailedToStart;
        LoadCanvas(() =>
        {
            if (m_ActiveTutorial != tutorial)
            {
                // The tutorial ended while its canvas was loading.
                if (m_ActiveTutorial is null)
                    RemoveCanvas();
                return;
            }
            // Without a canvas the player could neither follow nor skip the tutorial.
            if (TutorialCanvas == null)
            {
                tutorial.OnPreventTutorialStepFinished();
                return;
            }
            RefreshRegisteredObjects();
            tutorial.Start();
        });
    }

    public void SkipActiveTutorial() => m_ActiveTutorial?.Skip();

    /// <summary>Ends the tutorial, which starts again at its next trigger.</summary>
    public void PostponeActiveTutorial()
    {
        if (m_ActiveTutorial is not { } tutorial)
            return;
        tutorial.CleanupTutorial(skipped: false, fromFailedStart: true);
        m_AbortedTutorialIds.Remove(tutorial.Data.tutorialConfig.id);
    }

    /// <summary>
    /// Called when the player has done something else while a tutorial was pointing at something in town. One that is
    /// passed over repeatedly waits for the next start of the game.
    /// </summary>
    internal void OnDetour()
    {
        if (m_ActiveTutorial is not { Data.tutorialConfig: { triggerType: TutorialTriggerType.EnterMap, id: var id } })
            return;
        m_Detours[id] = m_Detours.GetValueOrDefault(id) + 1;
        if (IsPassedOver(id))
            PostponeActiveTutorial();
    }

    public void LoadCanvas(Action? callback)
    {
        if (TutorialCanvas != null)
        {
            InvokeUtils.ProtectedInvoke(callback);
            return;
        }
        m_WaitingForCanvas.Add(callback ?? (static () => { }));
        if (m_WaitingForCanvas.Count > 1)
            return;
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            s_Canvas,
            // Components of the new canvas start in the next frame.
            (_, made) => DelayedCallbackExecutor.Instance.Add(() => OnCanvasLoaded(made)),
            instantiateIfPrefab: true);
    }

    public void RemoveCanvas()
    {
        if (TutorialCanvas != null)
            TutorialCanvas.SceneObject.Destroy();
        TutorialCanvas = null;
    }

    public void CleanupVenueTutorialState() => Parties = AdditiveParties = null;

    private bool IsPassedOver(int id) => m_Detours.GetValueOrDefault(id) >= MostDetours;

    private void OnCanvasLoaded(SceneObject? made)
    {
        TutorialCanvas = made == null ? null : made.GetComponent<TutorialCanvas>();
        Action[] waiting = [.. m_WaitingForCanvas];
        m_WaitingForCanvas.Clear();
        foreach (var callback in waiting)
            InvokeUtils.ProtectedInvoke(callback);
    }

    private void OnTutorialFinished(bool skipped, bool forceFinish)
    {
        var tutorial = m_ActiveTutorial!;
        var config = tutorial.Data.tutorialConfig;
        AudioManager.Instance.PlaySound("event:/sfx/tutorials/tutorial_complete");
        if (!tutorial.Finished || forceFinish)
        {
            if (skipped)
                IssueSkipRequestForActiveTutorial();
            else
                IssueFinishedRequestForActiveTutorial();
        }
        tutorial.Finished = true;
        RemoveTutorialConfigs([config.id]);
        if (StaticConfigController.Instance.Config?.constants?.appTrackingTutorialIdForMetricFueComplete == config.id)
            VeskaAppTrackingManager.Instance.TrackEvent("tutorial_complete");
        CleanupTutorialState();
        if (skipped)
            OnTutorialSkippedEvent.Post(config.tutorialName);
        OnTutorialFinishedEvent.Post(config.tutorialName);
    }

    /// <summary>
    /// Ends a tutorial whose shift the player has left; the next shift starts it again. One that led out of town fails
    /// if the player returns on their own, and stays blocked until a retry is allowed.
    /// </summary>
    private void LeaveTutorialBehind()
    {
        if (m_ActiveTutorial is not { Data.tutorialConfig: var config } tutorial)
            return;
        if (IsAboutShift(config))
        {
            PostponeActiveTutorial();
        }
        else if (config.triggerType == TutorialTriggerType.EnterMap && !Live.Exists(m_TownOfTutorial))
        {
            tutorial.CleanupTutorial(skipped: false, fromFailedStart: true);
        }

        static bool IsAboutShift(TutorialConfig config) =>
            config.triggerType == TutorialTriggerType.EnterVenueChapterLevel
            || config.triggerType == TutorialTriggerType.ChangeScene && config.triggerValue != ScenePaths.kMap.name;
    }

    /// <summary>
    /// Postpones a tutorial about a quest, or one that points at something in town, when the player has started a shift
    /// instead.
    /// </summary>
    private void LeaveTownTutorialBehind()
    {
        if (Live.Exists(m_TownOfTutorial) || m_ActiveTutorial is not { } tutorial)
            return;
        var trigger = tutorial.Data.tutorialConfig.triggerType;
        if (trigger == TutorialTriggerType.Quest
            || trigger == TutorialTriggerType.EnterMap
                && tutorial is { CurrentStepConfig.stepType: TutorialStepType.Action, PointsAtNothing: true })
        {
            OnDetour();
            PostponeActiveTutorial();
        }
    }

    /// <summary>
    /// Ends a tutorial that has led the player from the town into a window, when they have closed it instead of going on
    /// from there. It would wait forever, and keep all others waiting. It stays blocked until a retry is allowed.
    /// </summary>
    private void LeaveClosedWindowBehind()
    {
        var scenes = SceneManager.Instance;
        if (!scenes.IsTransitioning && Live.Exists(m_TownOfTutorial) && scenes.IsOnlyLoadedScene(ScenePaths.kMap)
            && m_ActiveTutorial is { WaitsUnseen: true, Data.tutorialConfig.triggerType: TutorialTriggerType.EnterMap })
            m_ActiveTutorial.CleanupTutorial(skipped: false, fromFailedStart: true);
    }

    /// <summary>Blocks the tutorial until a retry is allowed.</summary>
    private void OnTutorialFailedToStart()
    {
        var config = m_ActiveTutorial!.Data.tutorialConfig;
        CleanupTutorialState();
        m_AbortedTutorialIds.Add(config.id);
        OnTutorialFinishedEvent.Post(config.tutorialName);
    }

    private void CleanupTutorialState()
    {
        TutorialState.Reset();
        RemoveCanvas();
        UndoComponentSwitches();
        ClearRetroactiveActions();
        AllowAllTaps();
        CloseSessions();
        ClearWaitingForTaps();
        ClearPausedGameEntities();
        SetPauseStateToCurrentVenueLevelTimer(false);
        Resume(static () => Contexts.sharedInstance.input.isPaused = false, "Tutorial resumes input");
        Resume(static () => Contexts.sharedInstance.game.isPaused = false, "Tutorial resumes game");
        ForgetWaitingSteps();
        m_TutorialBorrowedItems = [];
        if (m_ActiveTutorial is { } tutorial)
        {
            tutorial.Stop();
            tutorial.OnTutorialEnded -= OnTutorialFinished;
            tutorial.OnTutorialFailedToStart -= OnTutorialFailedToStart;
        }
        m_ActiveTutorial = null;

        static void Resume(Action resume, string what)
        {
            try
            {
                resume();
            }
            catch (Exception exception)
            {
                DebugUtils.LogError(what, forwardedException: exception);
            }
        }
    }
}
