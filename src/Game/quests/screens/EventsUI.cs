using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The tab with all that is on for a while. While it is open, chains of quests go on by themselves.</summary>
public sealed class EventsUI : Component
{
    [Authored] internal ProgressModal m_ProgressModal = null!;
    [Authored] internal ProgressModalSlotManager m_SlotManager = null!;
    [Authored] internal SceneObject m_LTQuestSlotPrefab = null!;
    [Authored] internal SceneObject m_VIPEventSlotPrefab = null!;

    private readonly LTQuestSlotController m_LTQuestSlotController = new();
    private readonly VIPEventSlotController m_VIPEventSlotController = new();

    /// <summary>Null while no such tab is there.</summary>
    public static EventsUI? CurrentInstance => GameState.Of<Shared>().Current;

    public ProgressModal ProgressModal => m_ProgressModal;

    public ProgressModalSlotManager SlotManager => m_SlotManager;

    public void OnCloseButtonPressed() => m_ProgressModal.OnCloseButtonPressed();

    public void RemoveSlot(VIPEventSlot slot) => m_VIPEventSlotController.RemoveSlot(slot);

    public static bool ShouldDisplaySlotForLTQuestChain(LTActiveQuests questChain, DateTime now) =>
        !questChain.IsHidden && questChain.IsActive(now);

    protected override void Created() => GameState.Of<Shared>().Current = this;

    protected override void Started()
    {
        m_LTQuestSlotController.Init(m_SlotManager, m_LTQuestSlotPrefab, ShouldDisplaySlotForLTQuestChain);
        EntityAssetPoolerUtils.Setup();
        m_LTQuestSlotController.CreateInitialQuestChainSlots();
        m_VIPEventSlotController.Init(m_SlotManager, m_VIPEventSlotPrefab);
        m_VIPEventSlotController.CreateInitialVIPEventSlots();
        LTEventUtils.RefreshEventInstances(force: true);
        VIPManager.Instance.RefreshVIPLevels(clean: !VIPUtils.WasInVIPLevel());
        m_SlotManager.DoSlotVerticalLayout();
    }

    protected override void Frame()
    {
        if (m_ProgressModal.CanTryStartOrFinishQuest && !m_SlotManager.IsTransitioningSlots)
            QuestIntroOutroController.Instance.TryStartOrFinishHighestPriorityQuest(
                0,
                static (quest, now) => quest is { IsValid: true, IsHidden: false, IsLimitedTime: true }
                    && quest.IsActive(now));
        m_LTQuestSlotController.Update();
    }

    protected override void Destroyed()
    {
        if (CurrentInstance == this)
            GameState.Of<Shared>().Current = null;
        m_LTQuestSlotController.Destroy();
        m_VIPEventSlotController.Destroy();
    }

    private sealed class Shared
    {
        public EventsUI? Current;
    }
}
