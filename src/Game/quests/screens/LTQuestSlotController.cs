/*
 * Keeps the quest chain slots in step with the LTQuestChainManager. Init subscribes to its events,
 * CreateInitialQuestChainSlots adds the chains that already exist, and the handlers follow later
 * additions and removals. Update, called every frame by EventsUI, removes chains that the
 * predicate has come to reject, such as expired ones. Destroy ends the subscriptions.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Manages the slots of quest chains in the event list.</summary>
public sealed class LTQuestSlotController
{
    private ProgressModalSlotManager m_SlotManager = null!;
    private SceneObject m_SlotPrefab = null!;
    private Func<LTActiveQuests, DateTime, bool>? m_DisplayLTQuestChainPredicate;
    /// <summary>
    /// Kept so that Destroy unsubscribes from the same manager that Init subscribed to. Null before
    /// Init and after Destroy.
    /// </summary>
    private LTQuestChainManager? m_QuestChainManager;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <param name="displayLTQuestChainPredicate">Null for all.</param>
    public void Init(
        ProgressModalSlotManager slotMgr, SceneObject slotPrefab,
        Func<LTActiveQuests, DateTime, bool>? displayLTQuestChainPredicate)
    {
        (m_SlotManager, m_SlotPrefab, m_DisplayLTQuestChainPredicate) =
            (slotMgr, slotPrefab, displayLTQuestChainPredicate);
        m_QuestChainManager = QuestManager.Instance.LTQuestChainMgr;
        m_QuestChainManager.OnQuestChainsAdded += OnQuestChainsAdded;
        m_QuestChainManager.OnQuestChainsRemoved += OnQuestChainsRemoved;
    }

    public void Destroy()
    {
        // Makes a second call, or one without Init, do nothing.
        if (m_QuestChainManager is not { } chains)
            return;
        chains.OnQuestChainsAdded -= OnQuestChainsAdded;
        chains.OnQuestChainsRemoved -= OnQuestChainsRemoved;
        m_QuestChainManager = null;
    }

    public void CreateInitialQuestChainSlots()
    {
        foreach (var chain in QuestManager.Instance.LTQuestChainMgr.QuestChains)
            HandleQuestChainAdded(chain, Now, isOnInit: true);
    }

    public void Update() => RemoveSlotsNoLongerValidForDisplay();

    public bool ShouldDisplaySlotForLtQuestChain(LTActiveQuests? chain, DateTime now) =>
        chain is not null && (m_DisplayLTQuestChainPredicate?.Invoke(chain, now) ?? true);

    private void HandleQuestChainAdded(LTActiveQuests chain, DateTime now, bool isOnInit)
    {
        if (!ShouldDisplaySlotForLtQuestChain(chain, now))
            return;
        // A chain can bring its own slot prefab, which may have to be loaded first; all others use
        // the common one.
        if (chain.LTConfig.GetSlotPrefabOverride("default") is not { } own)
        {
            Add(m_SlotPrefab);
            return;
        }
        DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<SceneObject>(own.Path, (_, template) =>
        {
            // The callback can come much later, when loading has failed or the list is gone, so
            // both are checked.
            if (template != null && m_SlotManager != null)
                Add(template);
        });

        // Slots present from the start appear at once; only later ones enter with a transition.
        void Add(SceneObject template) =>
            m_SlotManager.AddOrUpdateSlotForContent(new LTQuestSlotContent(chain), template, !isOnInit);
    }

    private void OnQuestChainsAdded(List<LTActiveQuests> chains) =>
        chains.ForEach(chain => HandleQuestChainAdded(chain, Now, isOnInit: false));

    /// <summary>
    /// Contents count as the same item when their chain ids match, so a new object is enough to
    /// name the slot.
    /// </summary>
    private void OnQuestChainsRemoved(List<LTActiveQuests> chains) =>
        chains.ForEach(chain => m_SlotManager.RemoveSlotForContentItem(new LTQuestSlotContent(chain)));

    private void RemoveSlotsNoLongerValidForDisplay()
    {
        for (var i = 0; i < m_SlotManager.SlotCount; i++)
        {
            var slot = m_SlotManager.GetSlotWithIndex(i);
            // A slot that is already leaving stays in the list for a while. Skipping it avoids
            // removing it again on each frame. The list also holds other kinds of content, which
            // are left alone.
            if (slot.transitionState != ProgressModalSlotManager.Slot.TransitionState.Outro
                && slot.content is LTQuestSlotContent { QuestChain: var chain }
                && !ShouldDisplaySlotForLtQuestChain(chain, Now))
                m_SlotManager.RemoveSlotAtIndex(i);
        }
    }
}
