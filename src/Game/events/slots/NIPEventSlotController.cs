/*
 * Mirrors the events of one type into the slots of a ProgressModalSlotManager. Init supplies the
 * manager, and until then updates return without effect. Each update builds a new display list,
 * compares it with the one kept from the last update and turns the differences into added,
 * refreshed or removed slots. A separate "coming soon" entry stands in when no event slot is left
 * or, on request, when the feature is unavailable. Subclasses can change the event type, the
 * contents and the availability test through the virtual members.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps a slot in the list for each current or upcoming event of one type.</summary>
public class NIPEventSlotController
{
    private ProgressModalSlotManager? m_SlotManager;
    private SceneObject? m_EventSlotPrefab, m_ComingSoonSlotPrefab;

    /// <summary>Null unless the list shows the "coming soon" entry.</summary>
    private IProgressModalSlotContent? m_EventsComingSoonSlotContent;

    /// <summary>Null before the list has been filled.</summary>
    private DisplayedLTEventInstances? m_DisplayedLTEventInstances;

    public virtual LTEventType LTEventType => LTEventType.nip;

    public virtual bool IsFeatureAvailable => LTEventManager.IsNIPFeatureAvailable();

    public void Init(ProgressModalSlotManager slotMgr, SceneObject? eventSlotPrefab, SceneObject? comingSoonSlotPrefab) =>
        (m_SlotManager, m_EventSlotPrefab, m_ComingSoonSlotPrefab) = (slotMgr, eventSlotPrefab, comingSoonSlotPrefab);

    public void CreateInitialNIPEventSlots(bool showComingSoonIfFeatureNotAvailable)
    {
        if (IsFeatureAvailable)
            UpdateDisplayedNIPEventSlots(transitionSlotsIfNew: false);
        else if (showComingSoonIfFeatureNotAvailable)
            AddComingSoonSlot();
    }

    /// <param name="transitionSlotsIfNew">Slides in new slots.</param>
    public void UpdateDisplayedNIPEventSlots(bool transitionSlotsIfNew)
    {
        if (m_SlotManager == null)
            return;
        var now = ServerTimeController.Instance.GetServerDateTime();
        // Includes upcoming events.
        var next = DisplayedLTEventInstances.BuildDisplayListForEventsUI(
            LTEventManager.Instance.EventInstances.Where(
                instance => LTEventUtils.IsEventInstanceOfType(LTEventType, instance)),
            now);
        (m_DisplayedLTEventInstances ?? new DisplayedLTEventInstances())
            .DiffAgainst(next, out var added, out var removed, out var changed);
        // Kept as the base of the next comparison. On the first fill the comparison runs against a
        // fresh list instead.
        m_DisplayedLTEventInstances = next;
        added.ForEach(instance => Show(instance, transitionSlotsIfNew));
        // Changed events were in the previous list, so they don't slide in even when new ones do.
        changed.ForEach(instance => Show(instance, slidesIn: false));
        // The content is a new object, not the one the slot was added with, so a comparison by
        // reference would not find the slot; IsSameItemAs compares the events instead.
        removed.ForEach(instance => m_SlotManager.RemoveSlotForContentItem(GetProgressModalSlotContent(instance)));
    }

    public void OnLTEventInstancesRefreshed()
    {
        // A refresh that arrives before the first fill is skipped, so it can't fill the list early
        // and with a slide.
        if (IsFeatureAvailable && m_DisplayedLTEventInstances is not null)
            UpdateDisplayedNIPEventSlots(transitionSlotsIfNew: true);
    }

    /// <returns>Whether the list shows the "coming soon" entry.</returns>
    public bool AddOrRemoveEventsAreComingSoonSlot()
    {
        if (!IsFeatureAvailable || m_SlotManager == null)
            return false;
        // Slots that are already leaving don't count. With one event slot in Outro and no other,
        // the list is empty here and the entry is added at once, without waiting for that slot to
        // vanish.
        var isEmpty = !Enumerable.Range(0, m_SlotManager.SlotCount)
            .Select(m_SlotManager.GetSlotWithIndex)
            .Any(slot => slot.transitionState != ProgressModalSlotManager.Slot.TransitionState.Outro
                && IsExpectedEventSlot(slot.view));
        if (isEmpty)
            AddComingSoonSlot();
        else
            RemoveComingSoonSlot();
        return isEmpty;
    }

    /// <summary>Called when the event of a slot is over.</summary>
    public void RemoveSlot(NIPEventSlot? eventSlot)
    {
        if (eventSlot == null || m_SlotManager == null)
            return;
        if (eventSlot.Content is { } content)
            m_SlotManager.RemoveSlotForContentItem(content);
        // Without this the next comparison would report the event as removed a second time. Should
        // the event still be in the next list, it counts as added.
        m_DisplayedLTEventInstances?.RemoveInstancesWithId(eventSlot.EventInstance?.instanceId ?? 0);
        // Comes last because it counts the slots that remain.
        AddOrRemoveEventsAreComingSoonSlot();
    }

    public void Destroy()
    {
        (m_SlotManager, m_EventSlotPrefab, m_ComingSoonSlotPrefab) = (null, null, null);
        (m_EventsComingSoonSlotContent, m_DisplayedLTEventInstances) = (null, null);
    }

    private protected virtual IProgressModalSlotContent GetProgressModalSlotContent(LTEventInstance instance) =>
        new NIPEventSlotContent(instance);

    /// <summary>Accepts slots of all event types.</summary>
    private protected virtual bool IsExpectedEventSlot(IProgressModalSlotView view) => Live.Exists(view as NIPEventSlot);

    private protected virtual IProgressModalSlotContent GetComingSoonProgressModalSlotContent() =>
        new NIPEventsComingSoonSlotContent();

    /// <summary>
    /// The caller must have checked m_SlotManager for null, as UpdateDisplayedNIPEventSlots does.
    /// </summary>
    private void Show(LTEventInstance instance, bool slidesIn) => m_SlotManager!.AddOrUpdateSlotForContent(
        GetProgressModalSlotContent(instance), m_EventSlotPrefab, slidesIn);

    private void AddComingSoonSlot()
    {
        // The stored content doubles as the sign that the entry is in the list, so repeated calls
        // add it once.
        if (m_EventsComingSoonSlotContent is not null || m_SlotManager == null)
            return;
        m_EventsComingSoonSlotContent = GetComingSoonProgressModalSlotContent();
        m_SlotManager.AddOrUpdateSlotForContent(
            m_EventsComingSoonSlotContent, m_ComingSoonSlotPrefab, transitionIfNew: false);
    }

    private void RemoveComingSoonSlot()
    {
        if (m_EventsComingSoonSlotContent is null)
            return;
        // The caller has already checked the manager for null. The object passed back is the very
        // one that was added.
        m_SlotManager!.RemoveSlotForContentItem(m_EventsComingSoonSlotContent);
        m_EventsComingSoonSlotContent = null;
    }
}
