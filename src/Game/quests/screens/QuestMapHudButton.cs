using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Opens the quest window and counts available actions. While it exists, the story continues automatically: hidden and
/// automatic quests start, and completed ones end.
/// </summary>
public sealed class QuestMapHudButton : Component
{
    /// <summary>Seconds after which the story goes on even if a building could not be shown.</summary>
    private const double LongestReveal = 12;

    /// <summary>Seconds for which the server's answers count as new.</summary>
    private const double TimeOfAnswers = 10;

    [Authored] internal NotificationBadgeController m_NotificationBadgeController = null!;

    /// <summary>Null for a button that always looks the same.</summary>
    [Authored] internal SceneObject? m_RegularImage;

    /// <summary>Takes the place of the regular one while a quest chain is active.</summary>
    [Authored] internal SceneObject? m_LTQImage;

    /// <summary>
    /// Takes the place of picture and name while a click would begin with a scene of the story. May be null like the others.
    /// </summary>
    [Authored] internal SceneObject? m_StoryImage;

    [Authored] internal SceneObject? m_Name;

    [Authored] internal Label m_TimeRemainingTMP = null!;

    private QuestManager m_QuestManager = null!;
    private int m_LTEventId;
    private int m_SecondsRemainingCache = -1;
    private bool m_ShowsStory;

    /// <summary>Whether the visit began with a look at a finished building, or there was none.</summary>
    private bool m_HasSoughtBuilding;
    private double m_EndOfReveal;
    private LTActiveQuests? m_CurLTQuestChain;
    private DateTime m_CurLTQuestChainExpireTime;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private static QuestIntroOutroController Story => QuestIntroOutroController.Instance;

    /// <param name="tabOverride">Tab to open regardless of available actions.</param>
    /// <returns>Whether the quest window is opening.</returns>
    public bool HandleClick(ProgressModal.Tab? tabOverride, ProgressModal.Tab defaultTab)
    {
        if (SceneManager.Instance.IsTransitioning || ProgressModal.CurrentInstance != null)
            return false;
        Story.ForgetFailures();
        MapContentQueue.News.AllowStory();
        // The button has announced it.
        if (m_LTEventId == 0 && Story.TryPlayWaitingScene())
            return false;
        if (Story.TryGoOnBelowList(m_LTEventId) && SceneManager.Instance.StoryInProgress)
            return false;
        var tab = ChooseTab(tabOverride, defaultTab);
        // No scene begins while the window opens.
        MapContentQueue.News.RefuseStory();
        SceneManager.Instance.PushScene(ScenePaths.kProgressModal, _ =>
        {
            var window = ProgressModal.CurrentInstance;
            if (window != null)
                window.SetCurrentTabInternal(tab, force: false);
        });
        return true;
    }

    public int DetermineNotificationCount() =>
        QuestUtils.DetermineQuestNotificationCount(ShouldShowNotificationForQuest)
        + QuestUtils.DetermineDailyGoalsNotificationCount()
        // The window has no tab for events above the home screen of one.
        + (m_LTEventId == 0 ? InviteFriendsEventSlot.CountRewards() : 0);

    public bool ShouldShowNotificationForQuest(Quest quest) =>
        quest is { IsValid: true, IsHidden: false }
        // The quests of an event are listed in its home screen.
        && (quest.IsLTEventQuest ? quest.config!.ltEventId == m_LTEventId : m_LTEventId == 0);

    /// <summary>Returns the chain whose current quest expires first.</summary>
    public LTActiveQuests? GetSoonestExpiringActiveLTQuestChain(DateTime now)
    {
        LTActiveQuests? first = null;
        foreach (var chain in m_QuestManager.LTQuestChainMgr.QuestChains)
        {
            if (chain.IsActive(now) && chain is { HasQuestChainStarted: true, AreAllQuestsComplete: false }
                && chain.GetActiveQuest().IsValid && (first is null || EndOf(chain) < EndOf(first)))
                first = chain;
        }
        m_CurLTQuestChainExpireTime = first is null ? default : EndOf(first);
        return first;
    }

    protected override void Created()
    {
        m_QuestManager = QuestManager.Instance;
        m_NotificationBadgeController.NotificationCountDeterminer = DetermineNotificationCount;
        m_QuestManager.OnQuestStarted += OnQuestStarted;
        m_QuestManager.OnQuestFinished += OnQuestFinished;
        m_QuestManager.OnQuestUpdates += ShowWhatCanBeBuilt;
        m_QuestManager.LTQuestChainMgr.OnQuestChainsAdded += OnQuestChainsAdded;
    }

    protected override void Started()
    {
        m_LTEventId = LTEventUtils.GetEventOfOpenHomeScreen()?.eventId ?? 0;
        RefreshDisplayState(isInitialUpdate: true);
        // After a shift, an event's home screen opens right after the town, whose answers are still new.
        var (query, now) = (GameState.Of<LastQuery>(), Runtime.Clock.RealTime);
        if (m_LTEventId == 0 || now > query.Time + TimeOfAnswers)
        {
            query.Time = now;
            QueryServer();
        }
        TryStartOrFinishQuests();
    }

    protected override void Frame()
    {
        RefreshDisplayState(isInitialUpdate: false);
        TryStartOrFinishQuests();
    }

    protected override void Destroyed()
    {
        m_QuestManager.OnQuestStarted -= OnQuestStarted;
        m_QuestManager.OnQuestFinished -= OnQuestFinished;
        m_QuestManager.OnQuestUpdates -= ShowWhatCanBeBuilt;
        m_QuestManager.LTQuestChainMgr.OnQuestChainsAdded -= OnQuestChainsAdded;
        m_NotificationBadgeController.NotificationCountDeterminer = null;
    }

    /// <summary>Updates buildings that depend on quests.</summary>
    private static void ShowWhatCanBeBuilt() => MapSceneManager.Instance.UpdateAllExtraMapChangesVisibility();

    private static DateTime EndOf(LTActiveQuests chain) =>
        chain.GetActiveQuest().status is { } status && status.HasTimeLimitEndTime()
            ? status.timeLimitEndDate
            : DateTime.MaxValue;

    /// <summary>Refreshes data whenever the player comes to town. Skips locked features.</summary>
    private void QueryServer()
    {
        VIPManager.Instance.RefreshVIPLevels(clean: !VIPUtils.WasInVIPLevel());
        m_QuestManager.RefreshQuests(canFailSilently: true);
        ProgressToasterController.Instance.RefreshDailyGoalsAndToast();
        MiniGamesUtil.FetchMinigames(force: true, null);
        LTEventUtils.RefreshEventInstances(force: true);
        GGWUtils.FetchGGWs();
        BriskoDelightManager.Instance.GetBriskoDelightMilestoneState(null);
        if (InviterManager.Instance.GetIsInvitingUnlocked())
            InviterManager.Instance.GetReferralState(static _ => { }, forceUpdate: true);
        MaintenanceUtils.ShowShowScheduledMaintenanceModalIfNeededDelayed();
        // The helper chef's first clothes are available from the second venue.
        if (StaticConfigController.Instance.Config is not null && LevelSelectionController.IsVenueUnlocked(2))
            SuperHelperChefUtil.RefreshSuperHelperChefs();
    }

    private void TryStartOrFinishQuests()
    {
        if (!Story.StartsQuests || MapCameraManager.Instance.IsCameraMovementOperationInProgress()
            || m_LTEventId == 0 && LTEventUtils.IsHomeScreenOpenOrDue()
            || m_LTEventId == 0 && IsBuildingFirst())
            return;
        // Nothing comes over a window that the player has opened.
        if (Story.TryStartOrFinishHighestPriorityHiddenQuest(m_LTEventId)
            || m_LTEventId == 0 && !SceneManager.Instance.IsOnlyLoadedScene(ScenePaths.kMap))
            return;
        if (!Story.TryStartHighestPriorityAutoStartQuest(m_LTEventId))
            Story.TryFinishHighestPriorityQuest(m_LTEventId);
    }

    /// <summary>
    /// Shows a building that was finished in the player's absence. Returns whether the story waits for that.
    /// </summary>
    private bool IsBuildingFirst()
    {
        if (!MapContentQueue.News.IncludesStory)
            return false;
        if (m_HasSoughtBuilding)
            return Runtime.Clock.RealTime < m_EndOfReveal;
        var tutorials = TutorialManager.Instance;
        if (!m_QuestManager.HasReceivedQuests || Story.CurrentQuest.IsValid || LevelOutroController.Instance.WillPlayOn
            || tutorials.InTutorialMode || tutorials.InPendingTutorialMode)
            return false;
        var quest = QuestUtils.FindFinishedBuilding();
        if (quest.IsValid && (!SceneTransitionUI.IsComplete || !MapContentQueueDefaultChecks.IsMapAlone()))
            return true;
        m_HasSoughtBuilding = true;
        if (!quest.IsValid)
            return false;
        m_EndOfReveal = Runtime.Clock.RealTime + LongestReveal;
        MapManager.Instance.AcknowledgeGroupBuildComplete(QuestUtils.GetBuiltGroupId(quest.config!), hasEnded =>
        {
            m_EndOfReveal = 0;
            if (!hasEnded)
                return;
            Story.TryStartOrFinishQuest(m_QuestManager.GetQuestById(quest.id), null);
            m_QuestManager.RefreshQuests();
        });
        return true;
    }

    private void RefreshDisplayState(bool isInitialUpdate)
    {
        var now = Now;
        m_CurLTQuestChain = GetSoonestExpiringActiveLTQuestChain(now);
        var isUnlimited = m_CurLTQuestChainExpireTime == default || m_CurLTQuestChainExpireTime == DateTime.MaxValue;
        var seconds = isUnlimited ? -1 : (int)Math.Ceiling((m_CurLTQuestChainExpireTime - now).TotalSeconds);
        if (isInitialUpdate || seconds != m_SecondsRemainingCache)
        {
            m_SecondsRemainingCache = seconds;
            m_TimeRemainingTMP.SceneObject.Parent!.IsActive = seconds >= 1;
            if (seconds >= 1)
                m_TimeRemainingTMP.Text = TimeFormatUtils.TextFormatTimeLeft(seconds, isShort: true);
        }
        m_ShowsStory = m_StoryImage != null && Story.IsSceneWaiting;
        GameObjectUtils.LazySetActive(m_RegularImage, !m_ShowsStory && m_CurLTQuestChain is null);
        GameObjectUtils.LazySetActive(m_LTQImage, !m_ShowsStory && m_CurLTQuestChain is not null);
        GameObjectUtils.LazySetActive(m_Name, !m_ShowsStory);
        GameObjectUtils.LazySetActive(m_StoryImage, m_ShowsStory);
        HoverHint.Set(SceneObject, m_ShowsStory ? "Hint:Story" : "Hint:Quests");
    }

    private ProgressModal.Tab ChooseTab(ProgressModal.Tab? tabOverride, ProgressModal.Tab defaultTab)
    {
        var taught = TutorialState.GetStateVariableValue<string>(TutorialState.ProgressModalStartTabOverride);
        if (taught != "" && Enum.TryParse<ProgressModal.Tab>(taught, out var tab))
            return tab;
        if (tabOverride is { } wanted)
            return wanted;
        if (m_LTEventId == 0 && IsLTQuestFinishable())
            return ProgressModal.Tab.Events;
        if (IsDailyGoalReadyToCollect() || AreNormalQuestsCompleteable())
            return ProgressModal.Tab.Quests;
        return AreLTQuestsAvailable() && !AreNormalQuestsAvailable()
            ? ProgressModal.Tab.Events
            : defaultTab;
    }

    private IEnumerable<Quest> GetNormalQuests()
    {
        var (eventId, now) = (LTEventUtils.GetCurrentEventId(), Now);
        return m_QuestManager.Quests.Where(quest =>
            quest is { IsValid: true, IsHidden: false, IsLimitedTime: false }
            && quest.config!.ltEventId == eventId
            && quest.IsActive(now));
    }

    private bool AreNormalQuestsCompleteable() => GetNormalQuests().Any(static quest =>
        quest.State == QuestState.ReadyToFinish
        || quest.State == QuestState.Started
        && QuestControllers.GetForQuest(quest).GetCostToComplete(quest) is { } cost
        && PlayerDataUtils.CanAffordCost(cost));

    private bool AreNormalQuestsAvailable() =>
        GetNormalQuests().Any(static quest => quest.State != QuestState.Complete);

    private static bool IsDailyGoalReadyToCollect() => QuestUtils.DetermineDailyGoalsNotificationCount() > 0;

    private bool IsLTQuestFinishable() => m_QuestManager.LTQuestChainMgr.QuestChains.Any(
        static chain => chain.GetActiveQuest().IsFinishable);

    private bool AreLTQuestsAvailable()
    {
        var now = Now;
        return m_QuestManager.LTQuestChainMgr.QuestChains
            .Select(static chain => chain.GetActiveQuest())
            .Any(quest => quest is { IsValid: true, IsHidden: false } && quest.State != QuestState.Complete
                && quest.IsActive(now));
    }

    private void OnQuestStarted(Quest quest) => RefreshDisplayState(isInitialUpdate: false);

    private void OnQuestFinished(int questId, RewardForClient[] rewards, ItemQuantity[] items) =>
        RefreshDisplayState(isInitialUpdate: false);

    private void OnQuestChainsAdded(List<LTActiveQuests> chains) => RefreshDisplayState(isInitialUpdate: false);

    private sealed class LastQuery
    {
        public double Time = double.MinValue;
    }
}
