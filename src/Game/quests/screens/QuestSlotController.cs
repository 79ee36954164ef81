/*
 * Keeps the slots of a ProgressModalSlotManager in step with the quests in QuestManager. Init must
 * come first, because it stores the slot manager and prefabs and subscribes to quest and event
 * changes; CreateInitialQuestSlots then fills the list, and Destroy ends the subscriptions. Each
 * handler adds, updates or removes quest slots and finishes with AddOrRemoveNoQuestsSlot, which
 * decides from the resulting list whether the placeholder is shown. Quests that merely run out of
 * time are found by polling, so the owner has to call RemoveSlotsNoLongerValidForDisplay
 * regularly.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Manages the slots of the quest log.</summary>
public sealed class QuestSlotController
{
    private ProgressModalSlotManager m_SlotManager = null!;
    private SceneObject m_QuestSlotPrefab = null!;
    private SceneObject m_NoQuestsSlotPrefab = null!;
    private NoQuestsSlotContent m_NoQuestsSlotContent = null!;
    private Func<Quest, DateTime, bool>? m_DisplayQuestPredicate;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <param name="displayQuestPredicate">Selects the quests to show; null for all.</param>
    public void Init(
        ProgressModalSlotManager slotMgr, LTEventInstance? nipEventInstance, SceneObject questSlotPrefab,
        SceneObject noQuestsSlotPrefab, Func<Quest, DateTime, bool>? displayQuestPredicate)
    {
        (m_SlotManager, m_QuestSlotPrefab, m_NoQuestsSlotPrefab) = (slotMgr, questSlotPrefab, noQuestsSlotPrefab);
        (m_NoQuestsSlotContent, m_DisplayQuestPredicate) =
            (new NoQuestsSlotContent(nipEventInstance), displayQuestPredicate);
        var quests = QuestManager.Instance;
        quests.OnQuestsAdded += OnQuestsAdded;
        quests.OnQuestsRemoved += OnQuestsRemoved;
        quests.OnQuestStarted += OnQuestStarted;
        quests.OnQuestSkipped += OnQuestSkipped;
        LTEventManager.Instance.OnEventInstancesAdded += OnLTEventInstancesAdded;
        LTEventManager.Instance.OnEventInstancesRemoved += OnLTEventInstancesRemoved;
    }

    /// <summary>
    /// Must mirror the subscriptions in Init, or a manager that outlives the quest log would go on
    /// calling this controller. InstanceOrNull covers a teardown in which a manager is already gone
    /// and there is nothing left to unsubscribe from.
    /// </summary>
    public void Destroy()
    {
        if (QuestManager.InstanceOrNull is { } quests)
        {
            quests.OnQuestsAdded -= OnQuestsAdded;
            quests.OnQuestsRemoved -= OnQuestsRemoved;
            quests.OnQuestStarted -= OnQuestStarted;
            quests.OnQuestSkipped -= OnQuestSkipped;
        }
        if (LTEventManager.InstanceOrNull is { } events)
        {
            events.OnEventInstancesAdded -= OnLTEventInstancesAdded;
            events.OnEventInstancesRemoved -= OnLTEventInstancesRemoved;
        }
    }

    public void CreateInitialQuestSlots()
    {
        // With isOnInit true the slots are added with transitionIfNew false, so the quest log
        // opens with its list in place.
        foreach (var quest in QuestManager.Instance.Quests)
            HandleQuestAdded(quest, Now, isOnInit: true);
        AddOrRemoveNoQuestsSlot(Now, transitionIfNew: false);
    }

    /// <summary>Removes quests whose time, or that of their event, has run out.</summary>
    public void RemoveSlotsNoLongerValidForDisplay()
    {
        var (now, hasRemoved) = (Now, false);
        for (var i = 0; i < m_SlotManager.SlotCount; i++)
        {
            var slot = m_SlotManager.GetSlotWithIndex(i);
            // A slot in Outro is already leaving; without this test its removal would be requested
            // again on each call until it is gone.
            if (slot.transitionState != ProgressModalSlotManager.Slot.TransitionState.Outro
                && slot.content is QuestSlotContent { Quest: var quest } && !ShouldDisplaySlotForQuest(quest, now))
                hasRemoved |= m_SlotManager.RemoveSlotAtIndex(i);
        }
        // The placeholder depends on the slots just removed, so it is checked after the loop, and
        // only if something changed.
        if (hasRemoved)
            AddOrRemoveNoQuestsSlot(now, transitionIfNew: true);
    }

    /// <summary>
    /// Invalid and limited-time quests are refused before the predicate runs, so it cannot let them
    /// in.
    /// </summary>
    public bool ShouldDisplaySlotForQuest(Quest quest, DateTime now) =>
        quest is { IsValid: true, IsLimitedTime: false } && (m_DisplayQuestPredicate?.Invoke(quest, now) ?? true);

    /// <summary>
    /// A slot in Outro is still held by the slot manager. If the last quest slot is leaving, the
    /// result is true with includeExitingSlots and false without it.
    /// </summary>
    public bool AreQuestSlotsDisplaying(bool includeExitingSlots) =>
        Enumerable.Range(0, m_SlotManager.SlotCount)
            .Select(m_SlotManager.GetSlotWithIndex)
            .Any(slot => slot.content is QuestSlotContent
                && (includeExitingSlots || slot.transitionState != ProgressModalSlotManager.Slot.TransitionState.Outro));

    /// <summary>
    /// Finds quests that could start but need not have a slot yet, as HandleQuestAdded gives slots
    /// only to started or finishable quests. Apart from IsStartable, only the predicate filters
    /// here.
    /// </summary>
    public bool DisplayableAndStartableQuestsExist(DateTime now) => QuestManager.Instance.HasQuests(
        quest => (m_DisplayQuestPredicate?.Invoke(quest, now) ?? true) && quest.IsStartable);

    private void HandleQuestAdded(Quest quest, DateTime now, bool isOnInit)
    {
        // A quest that fails the filter is left alone; a slot it may already have is not removed
        // here.
        if (!ShouldDisplaySlotForQuest(quest, now))
            return;
        var content = new QuestSlotContent(quest);
        if (quest.State is QuestState.Started or QuestState.ReadyToFinish)
            m_SlotManager.AddOrUpdateSlotForContent(content, m_QuestSlotPrefab, !isOnInit);
        else
            m_SlotManager.RemoveSlotForContentItem(content);
    }

    private void OnQuestsAdded(List<Quest> quests)
    {
        quests.ForEach(quest => HandleQuestAdded(quest, Now, isOnInit: false));
        AddOrRemoveNoQuestsSlot(Now, transitionIfNew: true);
    }

    private void OnQuestsRemoved(List<Quest> quests)
    {
        // The new content serves only as a key: IsSameItemAs compares quest ids, so it need not be
        // the object held by the slot.
        quests.ForEach(quest => m_SlotManager.RemoveSlotForContentItem(new QuestSlotContent(quest)));
        AddOrRemoveNoQuestsSlot(Now, transitionIfNew: true);
    }

    private void OnQuestStarted(Quest quest)
    {
        var content = new QuestSlotContent(quest);
        // Unlike HandleQuestAdded, this relies on the event itself and does not look at
        // quest.State; a quest that may not be displayed loses its slot.
        if (ShouldDisplaySlotForQuest(quest, Now))
            m_SlotManager.AddOrUpdateSlotForContent(content, m_QuestSlotPrefab, transitionIfNew: true);
        else
            m_SlotManager.RemoveSlotForContentItem(content);
        AddOrRemoveNoQuestsSlot(Now, transitionIfNew: true);
    }

    private void OnQuestSkipped(Quest quest)
    {
        m_SlotManager.RemoveSlotForContentItem(new QuestSlotContent(quest));
        AddOrRemoveNoQuestsSlot(Now, transitionIfNew: true);
    }

    private void OnLTEventInstancesAdded(IReadOnlyList<LTEventInstance> instances)
    {
        foreach (var quest in FindQuestsOf(instances))
            HandleQuestAdded(quest, Now, isOnInit: false);
        AddOrRemoveNoQuestsSlot(Now, transitionIfNew: true);
    }

    private void OnLTEventInstancesRemoved(IReadOnlyList<LTEventInstance> instances)
    {
        foreach (var quest in FindQuestsOf(instances))
            m_SlotManager.RemoveSlotForContentItem(new QuestSlotContent(quest));
        AddOrRemoveNoQuestsSlot(Now, transitionIfNew: true);
    }

    /// <summary>
    /// Matches by eventId, not by instance, so two instances of event 7 still yield each of its
    /// quests once. The result is an array, so callers do not loop over the live quest list.
    /// </summary>
    private static Quest[] FindQuestsOf(IReadOnlyList<LTEventInstance> instances) =>
        [.. QuestManager.Instance.Quests.Where(
            quest => instances.Any(instance => instance.eventId == quest.config!.ltEventId))];

    private void AddOrRemoveNoQuestsSlot(DateTime now, bool transitionIfNew)
    {
        // The placeholder appears only with no quest slot that stays and no startable quest. With
        // zero slots but one startable quest it stays away, since that quest can soon fill the
        // list.
        if (AreQuestSlotsDisplaying(includeExitingSlots: false) || DisplayableAndStartableQuestsExist(now))
            m_SlotManager.RemoveSlotForContentItem(m_NoQuestsSlotContent);
        else
            m_SlotManager.AddOrUpdateSlotForContent(m_NoQuestsSlotContent, m_NoQuestsSlotPrefab, transitionIfNew);
    }
}
