using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Reports progress of time-limited quests and daily goals, and earned keepsakes, in banners, one at a time. They only
/// appear in town: elsewhere they would cover titles and buttons.
/// </summary>
public sealed class ProgressToasterController : ASingleton<ProgressToasterController>
{
    private static readonly AssetPath s_ToasterPath = new("bundle_progress", "Progress Toaster Canvas");

    /// <summary>Ids of keepsakes that the player has not heard of.</summary>
    private readonly Queue<int> m_EarnedMementos = [];

    private bool m_IsLoadingToaster;
    private SceneObject? m_ToasterCanvas;
    private ProgressToaster? m_Toaster;
    private int m_InhibitToasterCount;

    /// <summary>Set when progress may be waiting to be shown.</summary>
    private bool m_TryShowingOnNextSceneChange;

    // Subject of the banner once it has loaded.
    private DailyGoalSet.Type? m_DailyGoalSetTypeToToast;

    /// <summary>It is new if it has begun by itself, and the player has not heard of it.</summary>
    private (int Id, bool IsNew)? m_QuestToToast;

    private Memento? m_MementoToToast;

    public ProgressToasterController()
    {
        GameEventManager.AddObserver<OnStoreItemPurchaseStarted>(OnPurchaseStarted);
        GameEventManager.AddObserver<OnStoreItemPurchaseEnded>(OnPurchaseEnded);
        QuestManager.Instance.OnQuestChanged += OnQuestChanged;
        SceneManager.Instance.OnStackModified += OnStackModified;
        SceneManager.Instance.OnStoryInProgressUpdated += OnStoryInProgressUpdated;
    }

    public bool IsLoadingToaster => m_IsLoadingToaster;

    public bool IsShowingToaster => m_Toaster != null && m_Toaster.CurrentState != ProgressToaster.State.NotShowing;

    private static SceneManager Scenes => SceneManager.Instance;

    private bool CanShow =>
        m_InhibitToasterCount == 0
        && !IsLoadingToaster
        && !IsShowingToaster
        && SceneTransitionUI.IsComplete
        && Scenes.IsOnlyLoadedScene(ScenePaths.kMap)
        && Scenes is { IsTransitioning: false, IsTransitioningToVenue: false, StoryInProgress: false };

    /// <summary>Blocks banners until it has been undone as many times as it was called.</summary>
    public void InihibitToasters() => m_InhibitToasterCount++;

    /// <summary>Removes a banner at once.</summary>
    public void RemoveToaster()
    {
        if (IsShowingToaster)
            m_Toaster!.Remove();
    }

    public void AllowToasters() => m_InhibitToasterCount = Math.Max(m_InhibitToasterCount - 1, 0);

    public void TryToastQuestProgress() => ShowToasterIfAppropriate(forQuests: true, forDailyGoals: false);

    public void TryToastDailyGoalsProgress() => ShowToasterIfAppropriate(forQuests: false, forDailyGoals: true);

    /// <summary>Reports it at the next opportunity.</summary>
    public void AddEarnedMemento(int id) => m_EarnedMementos.Enqueue(id);

    /// <summary>Refreshes first, because daily goals may have been reached elsewhere.</summary>
    public void RefreshDailyGoalsAndToast() => DailyGoalsManager.Instance.RefreshDailyGoals(success =>
    {
        if (success)
            TryToastDailyGoalsProgress();
    });

    /// <summary>Shows the first unreported progress. Tries again in the next scene when banners are blocked.</summary>
    public void ShowToasterIfAppropriate(bool forQuests, bool forDailyGoals)
    {
        if (!CanShow)
        {
            m_TryShowingOnNextSceneChange = true;
            return;
        }
        (m_QuestToToast, m_DailyGoalSetTypeToToast) = (forQuests ? TakeQuestWithNews() : null, null);
        if (m_QuestToToast is null && forDailyGoals)
            m_DailyGoalSetTypeToToast = FindGoalsWithNews();
        var hasOther = m_QuestToToast is not null || m_DailyGoalSetTypeToToast is not null;
        m_MementoToToast = hasOther ? null : FindEarnedMemento();
        if (hasOther || m_MementoToToast is not null)
            LoadOrReuse();
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<OnStoreItemPurchaseStarted>(OnPurchaseStarted);
        GameEventManager.RemoveObserver<OnStoreItemPurchaseEnded>(OnPurchaseEnded);
        if (QuestManager.InstanceOrNull is { } quests)
            quests.OnQuestChanged -= OnQuestChanged;
        if (SceneManager.InstanceOrNull is { } scenes)
        {
            scenes.OnStackModified -= OnStackModified;
            scenes.OnStoryInProgressUpdated -= OnStoryInProgressUpdated;
        }
        base.Destroy();
    }

    /// <summary>
    /// Skips story quests, which report their progress elsewhere, and completed ones, which a window celebrates.
    /// </summary>
    private static (int Id, bool IsNew)? TakeQuestWithNews()
    {
        var quests = QuestManager.Instance;
        while (quests.QuestProgressTracker.GetFirstQuestIdWithIncreasedProgress() is > 0 and var id)
        {
            var quest = quests.GetQuestById(id);
            var isNew = quest.config is { isAutoStart: true } && quests.QuestProgressTracker.IsFirstProgress(id);
            quests.QuestProgressTracker.MarkQuestProgressViewed(id);
            if (quest.State != QuestState.Complete
                // Those of an event wait for the player in its own screen.
                && (quest.IsLTEventQuest || quest is { IsLimitedTime: true, State: not QuestState.ReadyToFinish }))
                return (id, isNew);
        }
        return null;
    }

    private static DailyGoalSet.Type? FindGoalsWithNews()
    {
        if (TutorialState.GetStateVariableValue<string>(TutorialState.AllowToasterType) is not ("all" or "dailyGoal"))
            return null;
        foreach (var type in Enum.GetValues<DailyGoalSet.Type>())
        {
            if (DailyGoalsManager.IsFeatureAvailableForGoalSetType(type)
                && HasNews(DailyGoalsManager.Instance.GetProgressTracker(type)!))
                return type;
        }
        return null;
    }

    private static bool HasNews(DailyGoalProgressTracker tracker) =>
        tracker.HasUnviewedProgress() || tracker.NewlyReachedGoal is not null;

    /// <summary>Skips those that the player has already seen in the town hall.</summary>
    private Memento? FindEarnedMemento()
    {
        while (m_EarnedMementos.TryPeek(out var id))
        {
            if (StaticConfigController.Instance.GetMementoWithId(id) is { } memento && MementoDisplay.IsNew(memento))
                return memento;
            m_EarnedMementos.Dequeue();
        }
        return null;
    }

    private void LoadOrReuse()
    {
        if (m_ToasterCanvas != null && m_Toaster != null)
        {
            Show();
            return;
        }
        m_IsLoadingToaster = true;
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            s_ToasterPath,
            (_, canvas) =>
            {
                m_IsLoadingToaster = false;
                m_ToasterCanvas = canvas;
                m_Toaster = canvas == null ? null : canvas.FindBelow<ProgressToaster>(withInactive: true);
                if (m_Toaster == null)
                    return;
                // A cutscene may have begun meanwhile.
                if (CanShow)
                    Show();
                else
                    m_TryShowingOnNextSceneChange = true;
            },
            instantiateIfPrefab: true);
    }

    private void Show()
    {
        if (Scenes.GetBottomLoadedScene() is { } town && m_ToasterCanvas!.Scene != town)
            Runtime.Scenes.Move(m_ToasterCanvas, town);
        if (m_QuestToToast is var (questId, isNew))
            m_Toaster!.DisplayProgressNotification(QuestManager.Instance.GetQuestById(questId), isNew);
        else if (m_DailyGoalSetTypeToToast is { } type)
            ShowGoal(type);
        else if (m_MementoToToast is { } memento)
        {
            m_EarnedMementos.Dequeue();
            m_Toaster!.DisplayEarned(memento);
        }
    }

    private void ShowGoal(DailyGoalSet.Type type)
    {
        var tracker = DailyGoalsManager.Instance.GetProgressTracker(type)!;
        if (!HasNews(tracker) || DailyGoalsManager.Instance.GetGoalSet(type) is not { } set)
            return;
        m_Toaster!.DisplayProgressNotification(
            tracker.NewlyReachedGoal ?? set.GetGoalAtIndex(tracker.CurrentProgress.goalIndex),
            isInQuests: type == DailyGoalSet.Type.Standard);
        tracker.MarkReachedGoalAsAnnounced();
    }

    private void OnPurchaseStarted(GameEvent e) => InihibitToasters();

    private void OnPurchaseEnded(GameEvent e) => AllowToasters();

    private void OnQuestChanged(Quest quest) => TryToastQuestProgress();

    private void OnStoryInProgressUpdated(bool isInProgress)
    {
        if (isInProgress)
            RemoveToaster();
    }

    private void OnStackModified()
    {
        // A window's counters would lie over it.
        if (!Scenes.IsOnlyLoadedScene(ScenePaths.kMap))
            RemoveToaster();
        if (!m_TryShowingOnNextSceneChange)
            return;
        m_TryShowingOnNextSceneChange = false;
        ShowToasterIfAppropriate(forQuests: true, forDailyGoals: true);
    }
}
