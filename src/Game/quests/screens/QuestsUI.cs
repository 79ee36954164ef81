using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The quest log. While it is open, quests that are done go on by themselves.</summary>
public sealed class QuestsUI : Component
{
    [Authored] internal ProgressModal m_ProgressModal = null!;
    [Authored] internal ProgressModalSlotManager m_SlotManager = null!;
    [Authored] internal QuestChapterImage m_ChapterImage = null!;
    [Authored] internal QuestProgresBar m_ProgressBar = null!;
    [Authored] internal SceneObject m_QuestSlotPrefab = null!;
    [Authored] internal SceneObject m_NoQuestsSlotPrefab = null!;

    private readonly QuestSlotController m_QuestSlotController = new();
    private LTEventInstance? m_LTEventInstance;

    /// <summary>Whether the goals of the day are up to date now.</summary>
    [Unbuilt("days")]
    public static event Action<bool> OnDailyGoalsRefreshedOrCached
    {
        add { }
        remove { }
    }

    /// <summary>Null while no log is there.</summary>
    public static QuestsUI? CurrentInstance => GameState.Of<Shared>().Current;

    public ProgressModal ProgressModal => m_ProgressModal;

    public ProgressModalSlotManager SlotManager => m_SlotManager;

    public QuestChapterImage ChapterImage => m_ChapterImage;

    public QuestProgresBar ProgressBar => m_ProgressBar;

    public void OnCloseButtonPressed() => m_ProgressModal.OnCloseButtonPressed();

    public bool ShouldDisplaySlotForQuest(Quest quest, DateTime now) =>
        quest is { IsValid: true, IsHidden: false, IsLimitedTime: false }
        && quest.config!.ltEventId == (m_LTEventInstance?.eventId ?? 0)
        && quest.IsActive(now);

    /// <summary>The slot with the goals of the day. There are none yet.</summary>
    [Unbuilt("days")]
    public static void UpdateOrRemoveDailyGoalsSlot(bool transitionIfNew) { }

    protected override void Created() => GameState.Of<Shared>().Current = this;

    protected override void Started()
    {
        m_LTEventInstance = m_ProgressModal.LTEventInstance;
        m_QuestSlotController.Init(
            m_SlotManager, m_LTEventInstance, m_QuestSlotPrefab, m_NoQuestsSlotPrefab, ShouldDisplaySlotForQuest);
        EntityAssetPoolerUtils.Setup();
        m_QuestSlotController.CreateInitialQuestSlots();
        UpdateOrRemoveDailyGoalsSlot(transitionIfNew: false);
        m_SlotManager.DoSlotVerticalLayout();
    }

    protected override void Frame()
    {
        TryStartOrFinishQuest();
        m_QuestSlotController.RemoveSlotsNoLongerValidForDisplay();
    }

    protected override void Destroyed()
    {
        if (CurrentInstance == this)
            GameState.Of<Shared>().Current = null;
        m_QuestSlotController.Destroy();
    }

    private void TryStartOrFinishQuest()
    {
        if (m_ProgressModal.CanTryStartOrFinishQuest && !m_SlotManager.IsTransitioningSlots && !m_ProgressBar.IsFilling)
            QuestIntroOutroController.Instance.TryStartOrFinishHighestPriorityQuest(
                m_LTEventInstance?.eventId ?? 0, ShouldDisplaySlotForQuest);
    }

    private sealed class Shared
    {
        public QuestsUI? Current;
    }
}
