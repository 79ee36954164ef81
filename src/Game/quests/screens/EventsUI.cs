using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The tab with all that is on for a while. So far these are chains of quests.</summary>
[Unbuilt("quests")]
public sealed class EventsUI : Component
{
    [Authored] internal ProgressModal m_ProgressModal = null!;
    [Authored] internal ProgressModalSlotManager m_SlotManager = null!;
    [Authored] internal SceneObject m_LTQuestSlotPrefab = null!;

    private readonly LTQuestSlotController m_LTQuestSlotController = new();

    protected override void Started()
    {
        m_LTQuestSlotController.Init(
            m_SlotManager, m_LTQuestSlotPrefab, static (chain, now) => !chain.IsHidden && chain.IsActive(now));
        m_LTQuestSlotController.CreateInitialQuestChainSlots();
        m_SlotManager.DoSlotVerticalLayout();
    }

    protected override void Frame()
    {
        if (m_ProgressModal.CanTryStartOrFinishQuest && !m_SlotManager.IsTransitioningSlots)
            QuestIntroOutroController.Instance.TryStartOrFinishHighestPriorityQuest(
                0, static (quest, _) => quest.IsLimitedTime);
        m_LTQuestSlotController.Update();
    }

    protected override void Destroyed() => m_LTQuestSlotController.Destroy();
}
