namespace Marrowick.Game;

/// <summary>
/// Leads out of a level: closing time in the venue, the report to the server, the outro scene and the next screen.
/// Errors on the way never leave the player stuck.
/// </summary>
public sealed partial class LevelOutroController : AService<LevelOutroController>
{
    /// <summary>Seconds between the end of closing time and the report.</summary>
    private const float EndDelay = 0.1f;

    private const int PriorityOrder = 10000;

    private readonly GameContext m_Game = Contexts.sharedInstance.game;
    private readonly WinAnimationView m_WinAnimationView;

    /// <summary>True when the outro is waiting for the response to the report.</summary>
    private bool m_Queued;

    /// <summary>True when a tutorial runs between the end of the level and its report.</summary>
    private bool m_IsReportLeftToTutorial;

    /// <summary>Place in the event, if any, before the level is reported.</summary>
    private int? m_EventPlaceBefore;

    private SequenceMode m_SequenceMode;
    private ILevelOutroSequenceDoneHandler? m_SequenceDoneHandler;

    public LevelOutroController()
    {
        m_WinAnimationView = new WinAnimationView(m_Game);
        VenueController = new LevelOutroVenueController(m_Game);
        PTCController = new LevelOutroPTCController(m_Game);
        ServicesManager.Instance.StartService(this, -1, PriorityOrder);
    }

    public enum SequenceMode
    {
        /// <summary>Level played to its end, with or without stars.</summary>
        Win = 0,
        Quit = 1,
    }

    /// <summary>Raised just before a level is reported.</summary>
    public event Action<Venue?, Chapter?, Level?>? OnOutroStart;

    public LevelOutroVenueController VenueController { get; }

    public LevelOutroPTCController PTCController { get; }

    public VaultEventProgressUpdate[]? VaultsProgress { get; private set; }

    /// <summary>Leaderboard of the last level's event, if any. Empty after its end, when nothing counts any more.</summary>
    internal static MarrowickLeaderboardRow[] EventRows => LTEventUtils.GetLastLevelEventInstance() is { } instance
        && !instance.HasEnded(ServerTimeController.Instance.GetServerDateTime())
        ? LTEventManager.Instance.GetEventLeaderboard(new LTEventLevelKey(instance.instanceId)) ?? []
        : [];

    /// <summary>Player's row in that leaderboard.</summary>
    internal static MarrowickLeaderboardRow? EventRow => Array.Find(EventRows, static row => row.IsPlayerRow());

    /// <summary>Leaderboard of the last level, if its event shows one for it.</summary>
    private static MarrowickLeaderboardRow[] LevelRows =>
        LevelSelectionController.Instance.LastLevelPlayed.path is var level
        && LTEventUtils.GetLastLevelEventInstance() is LTEventInstanceVVE instance && instance.IsMilestoneLevel(level)
            ? LTEventManager.Instance.GetEventLeaderboard(new LTEventLevelKey(instance.instanceId, level)) ?? []
            : [];

    private static LTEventRewardTier? FindTier(int? place) => Array.Find(
        LTEventUtils.GetLastLevelEventInstance()?.rewardTiers ?? [], tier => tier.id > 0 && tier.max >= place);

    private static int? FindPrizeTier(int? place) => FindTier(place)?.id;

    /// <summary>Returns the prize of a place in the last level's event.</summary>
    internal static RewardForClient? FindPrize(int place) => FindTier(place)?.reward;

    /// <summary>Returns whether a place in the last level's event has the prize that everybody gets.</summary>
    internal static bool HasLowestPrize(int place) => FindPrizeTier(place) == FindPrizeTier(EventRows.Length);

    private static Level? SelectedLevel => LevelSelectionController.Instance.SelectedLevel;

    public static void OnAppLoad() => CreateIfNeeded();

    public override void ServiceStarted()
    {
        HideUsualRewards();
        PlayerDataController.OnLevelFinished += OnLevelAPIFinishDone;
        EntityAssetPoolerUtils.OnSetupVenuePools += OnVenuePoolsSetup;
        foreach (var (name, observer) in GetObservers())
            GameEventManager.AddObserver(name, observer);
    }

    public override void ServiceStopped()
    {
        PlayerDataController.OnLevelFinished -= OnLevelAPIFinishDone;
        EntityAssetPoolerUtils.OnSetupVenuePools -= OnVenuePoolsSetup;
        PerformEndLevelSystem.OnLevelEnd -= OnPerformEndLevelFinished;
        foreach (var (name, observer) in GetObservers())
            GameEventManager.RemoveObserver(name, observer);
    }

    /// <summary>
    /// Starts the clock of the level and of the HUD. Levels that end after a number of parties have none.
    /// </summary>
    public void StartLevelCountdown(GameEntity levelEntity)
    {
        if (SelectedLevel is not { endConditionType: Level.EndConditionType.seconds, endConditionTarget: var seconds })
            return;
        // A continued level has only the extra time that was bought.
        seconds = PTCController.PayToContinueSession?.ExtraTime ?? seconds;
        var difficulty = LevelConfigController.Instance.CurrentStartResponse?.DynamicDifficultyProperties;
        foreach (var entity in (GameEntity?[])[m_Game.levelTimeCountDownEntity, levelEntity])
        {
            entity?.ReplaceCountdown(seconds);
            if (difficulty is not null && difficulty.ShouldProvideCasualAssistance())
                entity?.ReplaceTimeOverride(seconds * difficulty.levelTimerMultiplier);
        }
        levelEntity.isLevelTimerStarted = true;
    }

    /// <summary>Makes the next response to a report start the outro.</summary>
    public void QueueSequenceForLevelFinish(bool wasLevelQuit)
    {
        m_Queued = true;
        m_SequenceMode = wasLevelQuit ? SequenceMode.Quit : SequenceMode.Win;
        DoSystemsInit();
    }

    /// <summary>Ends the level and reports it. The outro starts with the response.</summary>
    public void ReportLevel()
    {
        m_IsReportLeftToTutorial = false;
        LevelConfigController.Instance.FinishCurrentLevel(m_Game, OnReported);
        m_Game.CreateEntity().isLevelEnded = true;
    }

    private (string Name, GameEventDelegate Observer)[] GetObservers() =>
    [
        (VenueLevelStarted.EVENT_ID, OnVenueLevelStarted),
        (VenueLevelEnded.EVENT_ID, OnVenueLevelEnded),
        (CookingLevelEnded.EVENT_ID, OnCookingLevelEnded),
        (LevelOutroProgressPhaseStepEvent.EVENT_ID, OnLevelOutroProgressPhaseStep),
        (LevelOutroBootstrapperEvent.EVENT_ID, OnLevelOutroBootstrapped),
        (OnTutorialFinishedEvent.EVENT_ID, OnTutorialFinished),
    ];

    private void OnVenuePoolsSetup(int minClones)
    {
        m_WinAnimationView.Preload();
        PTCController.OnVenueLevelLoaded();
    }

    private void OnVenueLevelStarted(GameEvent gameEvent) =>
        PrevWinConditionsMet = VIPUtils.IsInVIPLevel() || CookingUtils.IsInCookingLevel()
            ? 0
            : PlayerDataController.Instance.GetNumWinConditionsMet(SelectedLevel);

    private void OnVenueLevelEnded(GameEvent gameEvent)
    {
        m_SequenceDoneHandler = LTEventUtils.IsCurrentEventOfType(LTEventType.vve)
            ? new LevelOutroSequenceDoneVVEHandler()
            : new LevelOutroSequenceDoneVenueHandler();
        OfferToContinue(((VenueLevelEnded)gameEvent).QuitLevel);
    }

    private void OnCookingLevelEnded(GameEvent gameEvent)
    {
        m_SequenceDoneHandler = new LevelOutroSequenceDoneCookingHandler();
        OfferToContinue(((CookingLevelEnded)gameEvent).QuitLevel);
    }

    private void OfferToContinue(bool didQuitLevel) =>
        PTCController.TryToStartPayToContinue(didQuitLevel, null, () => StartVenueOutro(didQuitLevel));

    private void OnLevelOutroBootstrapped(GameEvent gameEvent)
    {
        if (gameEvent is not LevelOutroBootstrapperEvent { IsDirectFlow: true, LevelStatsEntity: not null })
            return;
        m_SequenceDoneHandler = new LevelOutroSequenceDoneVenueHandler();
        QueueSequenceForLevelFinish(wasLevelQuit: false);
        LevelConfigController.Instance.FinishCurrentLevel(m_Game, OnReported);
    }

    /// <summary>Reports the level if the tutorial was skipped or has failed before doing so.</summary>
    private void OnTutorialFinished(GameEvent gameEvent)
    {
        if (m_IsReportLeftToTutorial)
            ReportLevel();
    }

    public override void ForgetPlayer()
    {
        m_Queued = m_IsReportLeftToTutorial = WillRetryLevel = WillPlayNextLevel = false;
        VenueController.Cancel();
        PTCController.Cancel();
        Reset();
    }

    private void StartVenueOutro(bool didQuitLevel)
    {
        // Quitting from the pause menu during closing time must not start it again.
        var isUnderWay = m_Game.hasLevelEndDelay;
        (m_Game.levelEndDelayEntity ?? m_Game.CreateEntity()).ReplaceLevelEndDelay(didQuitLevel);
        // The shift is complete, so the earnings are kept even if the player closes the game during the celebration.
        PlayerDataController.Instance.StatsController.Stats.Finished = !didQuitLevel;
        if (!isUnderWay)
            VenueController.StartOutro(didQuitLevel, Celebrate, EndLevel);
    }

    private void Celebrate()
    {
        if (m_Game.levelEndDelayEntity is { levelEndDelay.levelWasQuit: false })
            m_WinAnimationView.Play();
    }

    private void EndLevel()
    {
        if (m_Game.levelEndDelayEntity is not { } end)
            return;
        m_WinAnimationView.StopAnticipationSfx();
        PerformEndLevelSystem.OnLevelEnd -= OnPerformEndLevelFinished;
        PerformEndLevelSystem.OnLevelEnd += OnPerformEndLevelFinished;
        if (!end.hasCountdown || end.countdown.totalTime > EndDelay)
            end.ReplaceCountdown(EndDelay);
    }

    private void OnPerformEndLevelFinished()
    {
        foreach (var entity in m_Game.GetGroup(GameMatcher.DelayedDestroy).GetEntities())
            entity.delayedDestroy.delay = 0;
        FinishLevelAndStartOutro();
    }

    private void FinishLevelAndStartOutro()
    {
        var selection = LevelSelectionController.Instance;
        var isFinished = PlayerDataController.Instance.StatsController.Stats.Finished;
        QueueSequenceForLevelFinish(wasLevelQuit: !isFinished);
        InvokeUtils.ProtectedInvoke(OnOutroStart, selection.SelectedVenue, selection.SelectedChapter, SelectedLevel);
        if (isFinished)
        {
            TutorialManager.Instance.TriggerLevelPostscreenTutorial(
                SelectedLevel?.Path ?? default, out m_IsReportLeftToTutorial);
            if (LTEventUtils.GetLastLevelEventInstance() is not null)
                LTEventManager.Instance.MarkEventInstancesAsDirty();
        }
        // Before the report, whose response has the new places.
        m_EventPlaceBefore = EventRow?.rank;
        if (!m_IsReportLeftToTutorial)
            ReportLevel();
    }

    /// <summary>
    /// Returns whether to celebrate. Cooking levels have no stars, so they require enough guests served and none lost.
    /// </summary>
    public bool HasReasonToRejoice()
    {
        const int guests = 15;
        return CookingUtils.IsInCookingLevel()
            ? LevelStats is { customersServed: >= guests, customersLost: 0 }
            : CurrentWinConditionsMet > 0;
    }

    private void DoSystemsInit()
    {
        VeskaAnalyticsManager.Instance.SetPassthroughVar("global_store_last_action", "shift");
        MusicManager.Instance.PlayMusicState(HasReasonToRejoice()
            ? MusicManager.MusicState.VenueOutroWin
            : MusicManager.MusicState.VenueOutroLose);
        SceneManager.Instance.GameplayInProgress = false;
        if (CurrentWinConditionsMet == 0 || GetPimsyStateForWinConditionsMet() == OutroPimsyState.Shrugs)
        {
            VeskaAdsManager.Instance.PreloadRewardedAd(
                "level_finish", new Dictionary<string, int> { ["levelOutro"] = 1 });
        }
        if (CurrentWinConditionsMet > PrevWinConditionsMet)
            VeskaCentralServicesManager.Instance.SetProfileServiceMapValue(
                "Stars", LevelSelectionController.Instance.LastLevelPlayed.ToShiftId(), CurrentWinConditionsMet);
        if (CurrentWinConditionsMet > 0 && PrevWinConditionsMet == 0)
            TrackFirstCompletion();
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnScreenTapped, false);
    }

    private static void TrackFirstCompletion()
    {
        if (SelectedLevel?.Path is { } level
            && StaticConfigController.Instance.GetConstants() is { } constants
            && constants.appTrackingLevelIdsToSendCompletionEvents.Contains(level))
            VeskaAppTrackingManager.Instance.TrackEvent($"CPE_Comp_V{level.venueId}C{level.chapterId}L{level.levelId}");
    }

    /// <summary>Skips the outro when the report got no response. The report is stored and sent again later.</summary>
    private void OnReported(bool isTaken)
    {
        if (isTaken)
            return;
        // A restart cancels the request too, but clears the flag only afterwards.
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            if (m_Queued)
                StartQuitSequence();
        });
    }

    private void OnLevelAPIFinishDone(LevelFinishResponse response)
    {
        VaultsProgress = response.vaultEventUpdates;
        if (!m_Queued)
            return;
        // Unknown before the first result. The rewards say whether the shift has brought a bonus.
        if (LTEventUtils.GetLastLevelEventInstance() is { } instance)
            LTEventManager.Instance.RefreshEventBonusStreaks(instance.instanceId, null);
        m_Queued = false;
        if (m_SequenceMode == SequenceMode.Quit)
        {
            StartQuitSequence();
            return;
        }
        UpdateCanRetryLevel();
        ForgetWayOn();
        StartWinSequence();
    }

    private void StartQuitSequence()
    {
        m_Queued = AchievedNewHighScore = WillRetryLevel = false;
        ForgetWayOn();
        OnSequenceFinished();
    }

    /// <summary>Forgets what the player has chosen after the shift before.</summary>
    private void ForgetWayOn()
    {
        WillPlayNextLevel = WillStayInTown = WillBuild = HasClosedResult = false;
        WillVisitStore = WillSkipStore = HasLeftResult = false;
        GuestsWithNewCard = [];
    }

    private void OnSequenceFinished()
    {
        LevelOutroPerformanceLog.Instance.OutroCompleted();
        Reset();
        if (m_SequenceDoneHandler is null)
            DebugUtils.LogError("No allocated sequence handler! Fatal error.");
        else
            m_SequenceDoneHandler.Start(m_SequenceMode, CurrentWinConditionsMet, PrevWinConditionsMet);
    }

    private void Reset()
    {
        m_RunningPhase = null;
        ReleaseEarnings();
        WinConditionView.UseGlobalWinConditionType = false;
        m_WinAnimationView.StopParticleSystems();
        AndroidBackButtonManager.UnregisterBackButtonAction(OnScreenTapped);
    }
}
