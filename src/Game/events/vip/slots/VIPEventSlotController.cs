/*
 * Keeps the VIP slot of the event list in step with the manager's valid event. Init comes first,
 * since it supplies the slot manager and subscribes to updates. CreateInitialVIPEventSlots then
 * shows the first slot, and later updates swap or remove it. Destroy unsubscribes and drops the
 * references.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Adds and removes the slot of the VIP levels in the event list.</summary>
public sealed class VIPEventSlotController
{
    private ProgressModalSlotManager? m_SlotManager;
    private SceneObject? m_SlotPrefab;
    private VIPManager? m_VIPManager;
    private VIPEvent? m_DisplayedVIPEvent;

    public void Init(ProgressModalSlotManager slotManager, SceneObject slotPrefab)
    {
        (m_SlotManager, m_SlotPrefab, m_VIPManager) = (slotManager, slotPrefab, VIPManager.Instance);
        if (!VIPManager.IsFeatureAvailable())
            return;
        m_VIPManager.OnVIPEventUpdated += OnVIPEventUpdated;
        m_VIPManager.OnSessionRefreshed += OnVIPEventUpdated;
    }

    public void CreateInitialVIPEventSlots() => UpdateDisplayedVIPEventSlots(transition: false);

    /// <summary>Called when the event is over or nothing is left to win.</summary>
    public void RemoveSlot(VIPEventSlot slot)
    {
        if (slot.Content is { } content && m_SlotManager != null)
            m_SlotManager.RemoveSlotForContentItem(content);
        m_DisplayedVIPEvent = null;
    }

    public void Destroy()
    {
        if (m_VIPManager is { } manager)
        {
            manager.OnVIPEventUpdated -= OnVIPEventUpdated;
            manager.OnSessionRefreshed -= OnVIPEventUpdated;
        }
        (m_SlotManager, m_SlotPrefab, m_VIPManager, m_DisplayedVIPEvent) = (null, null, null, null);
    }

    /// <param name="transition">Slides in a new slot.</param>
    private void UpdateDisplayedVIPEventSlots(bool transition)
    {
        if (!VIPManager.IsFeatureAvailable() || m_VIPManager is not { } manager || m_SlotManager == null)
            return;
        var (shown, next) = (m_DisplayedVIPEvent, manager.ValidEvent);
        // A valid event that is not the current one, or is not active at server time, leaves the
        // shown slot untouched. A null event passes this check, so that the old slot can be
        // removed without a successor.
        if (next is not null
            && (next != manager.CurrentEvent || !manager.IsEventActive(ServerTimeController.Instance.GetServerDateTime())))
            return;
        if (next is not null && next.id != shown?.id)
            m_SlotManager.AddOrUpdateSlotForContent(new VIPEventSlotContent(next), m_SlotPrefab, transition);
        // Going from id 7 to id 8 adds 8 and then removes 7; with equal ids neither call is made.
        if (shown is not null && shown.id != next?.id)
            m_SlotManager.RemoveSlotForContentItem(new VIPEventSlotContent(shown));
        m_DisplayedVIPEvent = next;
    }

    private void OnVIPEventUpdated()
    {
        // With nothing displayed, updates are ignored, so after RemoveSlot only
        // CreateInitialVIPEventSlots can show a slot again.
        if (m_DisplayedVIPEvent is not null)
            UpdateDisplayedVIPEventSlots(transition: true);
    }
}
