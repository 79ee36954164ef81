/*
 * Runs the quest log window: it connects a QuestSlotController to the slot manager, adds the daily
 * goals slot and moves quests along while open. Created publishes the instance, and Started then
 * builds the quest slots, the goals slot and the scroll position, in that order. Frame first tries
 * to start or finish a quest and then drops slots that are no longer valid. Destroyed withdraws
 * the instance and ends the subscriptions.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Quest log. Completed quests continue automatically while it is open.</summary>
public sealed partial class QuestsUI : Component
{
    [Authored] internal ProgressModal m_ProgressModal = null!;
    [Authored] internal ProgressModalSlotManager m_SlotManager = null!;
    [Authored] internal QuestChapterImage m_ChapterImage = null!;
    [Authored] internal QuestProgresBar m_ProgressBar = null!;
    [Authored] internal SceneObject m_QuestSlotPrefab = null!;
    [Authored] internal SceneObject m_DailyGoalsSlotPrefab = null!;
    [Authored] internal SceneObject m_NoQuestsSlotPrefab = null!;

    private readonly QuestSlotController m_QuestSlotController = new();
    private LTEventInstance? m_LTEventInstance;

    /// <summary>Raised with whether the daily goals are up to date.</summary>
    [PerGame]
    public static partial event Action<bool>? OnDailyGoalsRefreshedOrCached;

    /// <summary>Null while the quest log is closed.</summary>
    public static QuestsUI? CurrentInstance => GameState.Of<Shared>().Current;

    public ProgressModal ProgressModal => m_ProgressModal;

    public ProgressModalSlotManager SlotManager => m_SlotManager;

    public QuestChapterImage ChapterImage => m_ChapterImage;

    public QuestProgresBar ProgressBar => m_ProgressBar;

    private static bool AreGoalsAvailable =>
        DailyGoalsManager.IsFeatureAvailableForGoalSetType(DailyGoalSet.Type.Standard);

    public void OnCloseButtonPressed() => m_ProgressModal.OnCloseButtonPressed();

    /// <summary>
    /// Event id 0 stands for no event: the log of event 12 takes only quests with ltEventId 12, and
    /// the ordinary log only those with 0. The result depends on m_LTEventInstance, so it is
    /// meaningful only once Started has set it.
    /// </summary>
    public bool ShouldDisplaySlotForQuest(Quest quest, DateTime now) =>
        quest is { IsValid: true, IsHidden: false, IsLimitedTime: false }
        && quest.config!.ltEventId == (m_LTEventInstance?.eventId ?? 0)
        && quest.IsActive(now);

    public void UpdateOrRemoveDailyGoalsSlot(bool transitionIfNew)
    {
        // The goal set may be null. The content is created all the same, because removal needs it
        // as the key.
        var content = new DailyGoalsSlotContent(DailyGoalsManager.Instance.GetGoalSet(DailyGoalSet.Type.Standard));
        if (content.GoalsSet is not null && AreGoalsAvailable)
            m_SlotManager.AddOrUpdateSlotForContent(content, m_DailyGoalsSlotPrefab, transitionIfNew);
        else
            m_SlotManager.RemoveSlotForContentItem(content);
    }

    protected override void Created() => GameState.Of<Shared>().Current = this;

    protected override void Started()
    {
        // Has to be set before the controller creates slots, since ShouldDisplaySlotForQuest reads
        // it; otherwise an event's log would be filtered as the ordinary one.
        m_LTEventInstance = m_ProgressModal.LTEventInstance;
        m_QuestSlotController.Init(
            m_SlotManager, m_LTEventInstance, m_QuestSlotPrefab, m_NoQuestsSlotPrefab, ShouldDisplaySlotForQuest);
        EntityAssetPoolerUtils.Setup();
        m_QuestSlotController.CreateInitialQuestSlots();
        // The slots name their rewards.
        RewardManager.Instance.HurryRequestBatch();
        if (AreGoalsAvailable)
        {
            // Subscribed before RefreshDailyGoals is called, so that a set refreshed by that call
            // is not missed.
            DailyGoalsManager.Instance.OnDailyGoalSetRefreshed += OnDailyGoalSetRefreshed;
            UpdateOrRemoveDailyGoalsSlot(transitionIfNew: false);
            DailyGoalsManager.Instance.RefreshDailyGoals(static isUpToDate => TellGoalsRefreshed(isUpToDate));
        }
        // The stored position is used once and cleared, so the next opening starts at 0 unless a
        // new position is stored in between. It is applied after the slots exist.
        m_SlotManager.Scrolled = QuestManager.Instance.PositionInList;
        QuestManager.Instance.PositionInList = 0;
    }

    protected override void Frame()
    {
        TryStartOrFinishQuest();
        m_QuestSlotController.RemoveSlotsNoLongerValidForDisplay();
    }

    protected override void Destroyed()
    {
        // If another quest log has registered itself meanwhile, its entry must stay.
        if (CurrentInstance == this)
            GameState.Of<Shared>().Current = null;
        // Needs no test of whether the goals were available in Started: removing a handler that
        // was never added does nothing.
        if (DailyGoalsManager.InstanceOrNull is { } goals)
            goals.OnDailyGoalSetRefreshed -= OnDailyGoalSetRefreshed;
        m_QuestSlotController.Destroy();
    }

    private static void TellGoalsRefreshed(bool isUpToDate) =>
        InvokeUtils.ProtectedInvoke(OnDailyGoalsRefreshedOrCachedListeners, isUpToDate);

    private void OnDailyGoalSetRefreshed(DailyGoalSet set)
    {
        if (set.type != DailyGoalSet.Type.Standard)
            return;
        // The slot is updated before the listeners are told, so they find the new goals already on
        // display.
        UpdateOrRemoveDailyGoalsSlot(transitionIfNew: true);
        ProgressToasterController.Instance.ShowToasterIfAppropriate(forQuests: true, forDailyGoals: true);
        TellGoalsRefreshed(true);
    }

    private void TryStartOrFinishQuest()
    {
        // Waits until slots and progress bar are at rest, so that a quest does not change state in
        // the middle of an animation. As Frame calls this again, a refused attempt is simply
        // repeated later.
        if (m_ProgressModal.CanTryStartOrFinishQuest && !m_SlotManager.IsTransitioningSlots && !m_ProgressBar.IsFilling)
            QuestIntroOutroController.Instance.TryStartOrFinishHighestPriorityQuest(
                m_LTEventInstance?.eventId ?? 0, ShouldDisplaySlotForQuest);
    }

    private sealed class Shared
    {
        public QuestsUI? Current;
    }
}
