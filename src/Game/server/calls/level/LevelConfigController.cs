/*
 * Takes levels through init, start and finish requests and passes the answers on to the managers
 * concerned. One init or start can be pending at a time; IsRefused turns away further calls,
 * finish included, until a handler clears the pending field. Normal start and finish calls lock
 * tutorials and suspend toasters, and their handlers release both. A finish report is held in
 * Reports until the server accepts it or refuses it for good.
 */
namespace Marrowick.Game;

/// <summary>
/// Requests before, at the start and at the end of a level. Reports without a response are sent again before the next
/// level starts, which does not wait for their success.
/// </summary>
public sealed partial class LevelConfigController : ASingleton<LevelConfigController>
{
    /// <summary>Status codes with which the server rejects a report for good.</summary>
    private static readonly long[] s_FinalRefusals = [400, 404, 413, (long)OrbanitStatusCode.UnprocessableEntity];

    /// <summary>
    /// This field and the next are set just before sending and cleared first by the success and
    /// failure handlers, so a non-null value means a pending request.
    /// </summary>
    private LevelInitRequest? m_CurrentInitRequest;
    private LevelStartRequest? m_CurrentStartRequest;

    /// <summary>
    /// Null from the sending of an init until it succeeds.
    /// </summary>
    public LevelInitResponse? CurrentInitResponse { get; private set; }

    /// <summary>Response for the last level started; kept after the level ends.</summary>
    public LevelStartResponse? CurrentStartResponse { get; set; }

    /// <summary>Like <see cref="CurrentStartResponse"/>, but kept when a later start fails.</summary>
    public LevelStartResponse? CachedStartResponse { get; private set; }

    /// <summary>
    /// Null while a report is on its way. The answer to a repeated report is not stored here.
    /// </summary>
    public LevelFinishResponse? CurrentFinishResponse { get; set; }

    /// <summary>
    /// Holds the statistics of the levels whose reports the server has not settled yet.
    /// </summary>
    private static LevelFinishStatsController Reports => PlayerDataController.Instance.StatsController;

    public bool IsExecutingInitRequest() => m_CurrentInitRequest is not null;

    public bool IsExecutingStartRequest() => m_CurrentStartRequest is not null;

    /// <summary>True while the server prepares a level.</summary>
    public bool IsExecutingRequests() => IsExecutingInitRequest() || IsExecutingStartRequest();

    /// <summary>
    /// Goes through the request behind the cached response. The result is null outside of events,
    /// and also after a new init, which drops that response.
    /// </summary>
    public LTEventInstance? GetStartedLevelLTEventInst() =>
        (CachedStartResponse?.Request as LevelStartRequest)?.LTEventInstance;

    /// <summary>Returns 0 for a level outside of events.</summary>
    public int GetStartedLevelLTEventId() => GetStartedLevelLTEventInst()?.ltEvent?.id ?? 0;

    public void CallLevelInit(
        LevelPath level, Level.LevelType levelType, LTEventInstance? ltEventInstance, SuccessHandler? onSuccess,
        FailureHandler? onFailure) =>
        CallLevelInit(LevelInitRequest.DefaultPath, level, levelType, ltEventInstance, onSuccess, onFailure);

    /// <summary>Prepares a level of a venue event.</summary>
    public void CallVVELevelInit(
        LevelPath level, Level.LevelType levelType, LTEventInstance? ltEventInstance, SuccessHandler? onSuccess,
        FailureHandler? onFailure) =>
        CallLevelInit("game/venue/cdx/level/init", level, levelType, ltEventInstance, onSuccess, onFailure);

    /// <param name="consumedBoosts">Ids of the boosts that the player uses.</param>
    public void CallLevelStart(
        LevelPath level, IEnumerable<int>? consumedBoosts, LTEventInstance? ltEventInstance, SuccessHandler? onSuccess,
        FailureHandler? onFailure)
    {
        // Built before the refusal check, because a refused caller's failure handler receives the
        // request too.
        var request = new LevelStartRequest(
            level, consumedBoosts, ltEventInstance, LevelOutroController.Instance.WillRetryLevel,
            HttpUtils.IfSuccessful<LevelStartResponse>((request, response) =>
                ThenAllowToasters(() => OnLevelStartSuccess((LevelStartRequest)request, response, onSuccess))),
            (request, responseCode, responseText) =>
                ThenAllowToasters(() => OnLevelStartFail(request, responseCode, responseText, onFailure)));
        if (IsRefused(request, "LevelStart", "'LevelInit' or 'LevelStart'", onFailure))
            return;
        // Must precede the assignment of m_CurrentStartRequest: once a start is pending,
        // CallLevelFinish refuses to send reports.
        Reports.ReportPreviousLevels();
        CurrentStartResponse = null;
        // Stays locked until TakeTutorials runs in one of the handlers, so that no tutorial begins
        // while the start is pending.
        TutorialManager.Instance.Lock();
        ProgressToasterController.Instance.InihibitToasters();
        // Set before sending, since the handlers clear it; in the other order, an immediate answer
        // would leave the controller blocked.
        m_CurrentStartRequest = request;
        HttpControllerUtils.ApiRequest(request, "LocalConfig/level-start-mock");
    }

    /// <summary>Reports the current level as finished, or as abandoned when it had not ended.</summary>
    /// <param name="onDoneCallback">Receives whether the server accepted the report.</param>
    public void FinishCurrentLevel(GameContext context, Action<bool>? onDoneCallback)
    {
        var stats = Reports.Stats;
        // Without a LevelStats entity, the stats are reported as they stand.
        if (context.GetGroup(GameMatcher.LevelStats).GetSingleEntity() is { } entity)
        {
            var levelStats = entity.levelStats;
            if (!stats.Finished)
            {
                // An abandoned level earns nothing: quitting with 30 coins reports 0. This has to
                // happen before the stats are linked and serialized below.
                levelStats.heartsCollected = 0;
                levelStats.coinsCollected = 0;
                levelStats.heartsCollectedPerCustomer.Clear();
            }
            stats.LinkLevelStats(levelStats);
            stats.TrySerializeLinkedLevelStats(isQuittingLevel: !stats.Finished);
        }
        // A refused call also ends in the failure handler, so the callback receives false then as
        // well.
        CallLevelFinish(
            stats,
            (_, _) => InvokeUtils.ProtectedInvoke(onDoneCallback, true),
            (_, _, _) => InvokeUtils.ProtectedInvoke(onDoneCallback, false));
    }

    public void CallLevelFinish(LevelFinishStats stats, SuccessHandler? onSuccess, FailureHandler? onFailure)
    {
        // Comes before the refusal check, so a report that cannot be sent now is still kept for
        // the next level start.
        Reports.KeepUntilAnswered(stats);
        var request = CreateFinishRequest(stats, onSuccess, onFailure);
        if (!IsRefused(request, "LevelFinish", "'LevelInit' or 'LevelStart' or 'LevelFinish'", onFailure))
            SendFinish(request);
    }

    private void CallLevelInit(
        string path, LevelPath level, Level.LevelType levelType, LTEventInstance? ltEventInstance,
        SuccessHandler? onSuccess, FailureHandler? onFailure)
    {
        var request = new LevelInitRequest(
            level, levelType, ltEventInstance,
            HttpUtils.IfSuccessful<LevelInitResponse>((request, response) =>
                OnLevelInitSuccess(request, response, onSuccess)),
            (request, responseCode, responseText) => OnLevelInitFail(request, responseCode, responseText, onFailure),
            path);
        if (IsRefused(request, "LevelInit", "'LevelInit' or 'LevelStart'", onFailure))
            return;
        // True for the developer tool's path; the default and venue event paths get false.
        request.CanFailSilently = path == RorodedivInitPath;
        // A new init forgets the previous level, cached start included, so
        // GetStartedLevelLTEventId returns 0 until another start succeeds.
        CurrentInitResponse = null;
        CurrentStartResponse = null;
        CachedStartResponse = null;
        m_CurrentInitRequest = request;
        SessionManager.Instance.ApiRequest(request);
    }

    /// <summary>Rejects the request while another level is being prepared.</summary>
    private bool IsRefused(HttpRequest request, string call, string others, FailureHandler? onFailure)
    {
        // Pending finish requests are not tracked and block nothing, whereas a pending init or
        // start blocks all three kinds of call.
        if (!IsExecutingRequests())
            return false;
        // The failure handler runs before this method returns, with NoResponse as its code
        // although nothing was sent.
        Tell(
            onFailure, request, (long)OrbanitStatusCode.NoResponse,
            $"Can't execute a '{call}' request while another {others} request is already in progress!", call);
        return true;
    }

    private void OnLevelInitSuccess(HttpRequest request, LevelInitResponse response, SuccessHandler? onSuccess)
    {
        // Cleared first, so that a listener or the caller can start the level from its handler
        // without being refused.
        m_CurrentInitRequest = null;
        CurrentInitResponse = response;
        // The selection follows the response before listeners and the caller hear of it, so they
        // find the prepared level selected.
        LevelSelectionController.Instance.OverrideSelectedLevel(response);
        InvokeUtils.ProtectedInvoke(OnLevelInitResponseListeners, response);
        Tell(onSuccess, request, response, "LevelInit");
    }

    private void OnLevelInitFail(
        HttpRequest request, long responseCode, string responseText, FailureHandler? onFailure)
    {
        m_CurrentInitRequest = null;
        CurrentInitResponse = null;
        Tell(onFailure, request, responseCode, responseText, "LevelInit");
    }

    /// <summary>
    /// Stores the response and selects the level, then updates energy, quests and goals, and
    /// informs listeners and finally the caller, who can therefore rely on the updated data.
    /// </summary>
    private void OnLevelStartSuccess(LevelStartRequest request, LevelStartResponse response, SuccessHandler? onSuccess)
    {
        // Has to be cleared before TakeTutorials, which would otherwise lock the tutorials again.
        m_CurrentStartRequest = null;
        CurrentStartResponse = response;
        CachedStartResponse = response;
        var (level, eventInstance) = (request.LevelPath, request.LTEventInstance);
        LevelSelectionController.Instance.SelectVenueChapterLevelByIds(level.venueId, level.chapterId, level.levelId);
        var player = PlayerDataController.Instance;
        if (eventInstance is not null)
            player.Player?.EventsPlayed.Add(eventInstance.eventId);
        // Skipped for a developer start that brings new tutorials, so these are not added. Such
        // starts do not lock tutorials when sent.
        if (!request.IsRorodedivStartRequest || response.AddedTutorials is null)
            TakeTutorials(response.AddedTutorials);
        // Posted on success and on failure alike, as the start is then no longer pending.
        PendingLevelStartEvent.Post(false);
        // Shifts in the van cost none: with them comes the usual energy.
        var paysWithEventEnergy =
            eventInstance is not null && LTEventUtils.IsEventInstanceOfType(LTEventType.nip, eventInstance);
        // What a chest may contain depends on the energy.
        GlobalStoreManager.Instance.RefreshCooldownTimer.End();
        // The response has one balance, booked as NIPEvent energy for an event of type nip and as
        // Standard energy otherwise.
        player.UpdateEnergyBalance(
            paysWithEventEnergy ? EnergyType.NIPEvent : EnergyType.Standard, response.EnergyBalance);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.UpdatedQuests);
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(response.UpdatedPlayerDailyGoals);
        InvokeUtils.ProtectedInvoke(OnLevelStartResponseListeners, response);
        Tell(onSuccess, request, response, "LevelStart");
    }

    private void OnLevelStartFail(
        HttpRequest request, long responseCode, string responseText, FailureHandler? onFailure)
    {
        m_CurrentStartRequest = null;
        CurrentStartResponse = null;
        // Releases the lock taken by CallLevelStart; without this, tutorials would stay locked
        // after a failed start.
        TakeTutorials(null);
        PendingLevelStartEvent.Post(false);
        Tell(onFailure, request, responseCode, responseText, "LevelStart");
    }

    /// <summary>
    /// Reads the gold balance when the request is created. Both handlers run inside
    /// ThenAllowToasters, which undoes the suspension made by SendFinish.
    /// </summary>
    private LevelFinishRequest CreateFinishRequest(
        LevelFinishStats stats, SuccessHandler? onSuccess, FailureHandler? onFailure) =>
        new(
            stats,
            PlayerDataController.Instance.GetCurrencyBalance((int)StaticConfig.CurrencyType.kGold),
            HttpUtils.IfSuccessful<LevelFinishResponse>((request, response) =>
                ThenAllowToasters(() => OnLevelFinishSuccess((LevelFinishRequest)request, response, onSuccess))),
            (request, responseCode, responseText) => ThenAllowToasters(() =>
                OnLevelFinishFail((LevelFinishRequest)request, responseCode, responseText, onFailure)));

    /// <summary>
    /// Neither checks for pending requests nor keeps the report; CallLevelFinish does both
    /// beforehand.
    /// </summary>
    private void SendFinish(LevelFinishRequest request)
    {
        CurrentFinishResponse = null;
        TutorialManager.Instance.Lock();
        ProgressToasterController.Instance.InihibitToasters();
        HttpControllerUtils.ApiRequest(request, "LocalConfig/level-finish-mock");
    }

    private void OnLevelFinishSuccess(
        LevelFinishRequest request, LevelFinishResponse response, SuccessHandler? onSuccess)
    {
        // Clear, called further down on the first answer, settles these stats, so a later answer
        // for them ends here and nothing is added twice.
        if (!Reports.IsUnanswered(request.Stats))
        {
            // Second report of the same level: its earnings were added with the first response.
            TakeTutorials(null);
            Tell(onSuccess, request, response, "LevelFinish");
            return;
        }
        var selection = LevelSelectionController.Instance;
        // Both flags are read before the caller is told, because its handler may change the
        // selection.
        var isLevelLeft = !selection.LevelInProgress;
        // A venue selected after leaving belongs to what the player does next and must not be
        // overwritten. While a level is in progress both flags are false; after leaving, the
        // second one depends on whether a venue is selected.
        var hasPlayerGoneOn = isLevelLeft && selection.SelectedVenue is not null;
        CurrentFinishResponse = response;
        if (!hasPlayerGoneOn)
            selection.BeforeFinishedCopySelectedType(
                response.levelPath, InfiniteQuickPlayCache.Instance.GetStatus().wasInfiniteLevel);
        // The caller is told before ApplyFinish runs, so its handler cannot yet expect updated
        // quests, mementos or map groups.
        Tell(onSuccess, request, response, "LevelFinish");
        TakeTutorials(response.addedTutorials);
        // Guarded so that an exception does not skip Clear below; the report would otherwise stay
        // unanswered and could be applied again.
        Guard(() => ApplyFinish(response), "LevelFinish: The answer could not be taken in completely!");
        InvokeUtils.ProtectedInvoke(OnLevelFinishResponseListeners, response);
        Reports.Clear(request.Stats);
        InvokeUtils.ProtectedInvoke(OnLevelEndSuccessListeners);
        // No venue was selected when the answer arrived, so a selection made by the steps above is
        // dropped again.
        if (isLevelLeft && !hasPlayerGoneOn)
            selection.DeselectVenue();
    }

    /// <summary>
    /// Spreads the results over the managers. An exception skips the remaining updates and is
    /// logged by the Guard around this call.
    /// </summary>
    private void ApplyFinish(LevelFinishResponse response)
    {
        // A missing number leaves the current count as it is.
        if (response.dailyRewardedAdsAvailable is { } ads)
            VeskaAdsManager.Instance.DailyRewardedAdsRemaining = ads;
        var player = PlayerDataController.Instance;
        player.ReplaceActiveTotemBoosts(response.activeTotems);
        player.AddUpdatedMementos(response.updatedMementos);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.updatedQuests);
        player.UpdateMapItemGroupState(response.updatedMap);
        DailyDripManager.Instance.UpdateDailyDripStatus(response.dailyDripStatuses, response.autoPopStoreTiles);
        MapQGenerator_IAPModal.FindIapModalPackagesFromStoreTiles(response.autoPopStoreTiles, clearLists: false);
        GlobalStoreManager.Instance.RefreshIfLoaded();
        if (response.mapSpawnObjects is { } washedUp)
            MapSpawnObjectController.Instance.RegisterMapSpawnObjects(washedUp);
        DailyGoalsManager.Instance.HandleDailyGoalsDeltaUpdate(response.updatedDailyGoals);
        // Matches when the started level belongs to an event; otherwise the leaderboards are left
        // alone.
        if (CurrentStartResponse?.Request is LevelStartRequest { LTEventInstance.instanceId: var eventId } start)
        {
            var events = LTEventManager.Instance;
            // The key with the event id alone stands for the whole event; the one that adds the
            // level path stands for this level.
            events.HandleUpdatedLeaderboardRows(new LTEventLevelKey(eventId), response.eventLeaderboard);
            events.HandleUpdatedLeaderboardRows(
                new LTEventLevelKey(eventId, start.LevelPath), response.levelLeaderboard);
        }
    }

    private void OnLevelFinishFail(
        LevelFinishRequest request, long responseCode, string responseText, FailureHandler? onFailure)
    {
        // Releases the lock taken by SendFinish.
        TakeTutorials(null);
        PlayerDataController.Instance.LeaveLevel();
        // A code from this list drops the report, as repeating it would be pointless: 404 clears
        // it, while 503 keeps it for a later attempt.
        if (s_FinalRefusals.Contains(responseCode))
        {
            DebugUtils.LogError(
                "The server refuses the report of a level.", unrepeatedDetails: $"{responseCode} {responseText}");
            Reports.Clear(request.Stats);
        }
        Tell(onFailure, request, responseCode, responseText, "LevelFinish");
    }

    /// <summary>
    /// Adds new tutorials, if any, and lets tutorials start again unless another level is about to start.
    /// </summary>
    private void TakeTutorials(TutorialConfig[]? added)
    {
        // Null means that the server sent no tutorials, so unlocking is enough.
        if (added is null)
            TutorialManager.Instance.Unlock();
        else
            TutorialManager.Instance.AddTutorialConfigs(added);
        // A finish can be answered while the next start is already pending; the lock belonging to
        // that start is then put back.
        if (IsExecutingStartRequest())
            TutorialManager.Instance.Lock();
    }

    /// <summary>
    /// A null handler is skipped. An exception from the caller's handler is logged under the name
    /// of the call, so the steps after it still run.
    /// </summary>
    private static void Tell(SuccessHandler? onSuccess, HttpRequest request, HttpResponse response, string call) =>
        Guard(() => onSuccess?.Invoke(request, response), $"{call}: 'onSuccess' handler uncaught exception!");

    private static void Tell(
        FailureHandler? onFailure, HttpRequest request, long responseCode, string responseText, string call) =>
        Guard(
            () => onFailure?.Invoke(request, responseCode, responseText),
            $"{call}: 'onFailure' handler uncaught exception!");

    /// <summary>
    /// Runs the action, then shows notifications again, which were suspended when the request was sent.
    /// </summary>
    private static void ThenAllowToasters(Action action)
    {
        try
        {
            action();
        }
        finally
        {
            // Runs even if the action throws; toasters would otherwise remain suspended.
            ProgressToasterController.Instance.AllowToasters();
        }
    }

    /// <summary>
    /// Logs an exception and returns normally. Whatever the action had left to do is lost, so
    /// unrelated steps belong in separate calls.
    /// </summary>
    private static void Guard(Action action, string message)
    {
        try
        {
            action();
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(message, forwardedException: fault);
        }
    }
}
