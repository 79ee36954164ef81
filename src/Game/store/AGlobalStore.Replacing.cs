/*
 * Works through a queue of stalls to be replaced, whose head stays there until its replacement is
 * finished. ProcessReplaceSlotQueue refreshes the catalogue, then LookForNewSlot loads an unshown
 * package of the same offer type or, if there is none, lets the following stalls close the gap.
 * Both ways end in FinishReplacement, which drops the head and starts on the next. A package that
 * fails goes to m_PackageIdsToIgnore and the search is repeated.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Replaces a stall whose package is gone by the next one of its kind, or closes the gap.</summary>
public abstract partial class AGlobalStore
{
    /// <summary>Only the first one is being replaced.</summary>
    private readonly Queue<GlobalStoreSlot> m_ReplaceSlotQueue = [];

    /// <summary>Packages that could not be shown.</summary>
    private readonly HashSet<int> m_PackageIdsToIgnore = [];

    /// <summary>How often stalls are moving up at the moment. Until they stand, a click may be meant for another one.</summary>
    private int m_ShiftCount;

    public void ReplaceSlot(GlobalStoreSlot slot)
    {
        m_ReplaceSlotQueue.Enqueue(slot);
        // With more than one in the queue, a replacement is pending already, and FinishReplacement
        // will get to this one.
        if (m_ReplaceSlotQueue.Count == 1)
            ProcessReplaceSlotQueue();
    }

    public void ProcessReplaceSlotQueue()
    {
        // Stalls can be destroyed while they wait, and these are dropped first.
        while (m_ReplaceSlotQueue.TryPeek(out var next) && next == null)
            m_ReplaceSlotQueue.Dequeue();
        // The row goes on with this when it is complete.
        if (m_ReplaceSlotQueue.Count > 0 && GetStoreState() != GlobalStoreManager.StoreState.Opening)
            Manager.LoadGlobalStore(canFailSilently: true, LookForNewSlot, forceRefresh: true);
    }

    /// <summary>Removes the stall when the catalogue cannot be loaded, and goes on with the queue.</summary>
    public void LookForNewSlot(bool success)
    {
        if (this == null || !m_ReplaceSlotQueue.TryPeek(out var old))
            return;
        // A priority offer store never refills a gap, so it goes straight to closing it.
        var package = success && !IsPOStore() ? FindNewPackage(old.OfferType) : null;
        if (package is null || GetSlotPrefabForPackage(package, old.OfferType) is not { } template)
        {
            ShiftSlotsByRemovingSlot(old, null);
            return;
        }
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(
            template, (_, made) => PopulateNewSlot(made, package), instantiateIfPrefab: true);
    }

    /// <param name="onSlotsShiftedCallback">Called when the others have closed the gap.</param>
    public void ShiftSlotsByRemovingSlot(GlobalStoreSlot? removedSlot, Action? onSlotsShiftedCallback)
    {
        if (removedSlot == null)
        {
            DebugUtils.LogError("AGlobalStore::ShiftSlotsByRemovingSlot removedSlot==null");
            return;
        }
        var next = m_Slots.ElementAtOrDefault(m_Slots.IndexOf(removedSlot) + 1);
        if (next == null)
        {
            // Nothing stands behind the last stall, so the row only gets shorter and no time is
            // spent on moving.
            m_SlotOffset -= removedSlot.Width + m_SlotSpacing;
            Finish();
        }
        else
            ShiftSlotsByAmountAfterIgnoredSlot(
                next.Transform.LocalPosition.X - removedSlot.Transform.LocalPosition.X, removedSlot, Finish);

        // Runs at once for the last stall, otherwise after the shift, when the stall may already
        // be destroyed.
        void Finish()
        {
            m_Slots.Remove(removedSlot);
            if (removedSlot != null)
                removedSlot.SceneObject.Destroy();
            if (m_Slots.Count == 0)
                OnAllSlotsRemovedFromStore();
            FinishReplacement();
            InvokeUtils.ProtectedInvoke(onSlotsShiftedCallback);
        }
    }

    /// <summary>
    /// A positive amount moves the stalls behind the given one to the left, a negative one to the
    /// right. The given stall and those before it stay.
    /// </summary>
    public void ShiftSlotsByAmountAfterIgnoredSlot(
        float diff, GlobalStoreSlot ignoredStartingSlot, Action? onShiftDoneCallback)
    {
        const float seconds = 0.3f;
        foreach (var slot in m_Slots.Skip(m_Slots.IndexOf(ignoredStartingSlot) + 1))
            slot.Transform
                .TweenLocalPosition(slot.Transform.LocalPosition - new Vector3(diff, 0, 0), seconds)
                .WithDelay(seconds)
                .BoundTo(slot);
        // A count, because shifts can overlap: DonePopulatingNewSlot starts one and goes on with
        // the queue without waiting for it.
        m_ShiftCount++;
        // Fires after 0.6 seconds, the delay of 0.3 plus the movement of 0.3. The store may be
        // gone by then.
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                if (this == null)
                    return;
                m_ShiftCount--;
                ExpectLateClicks();
                InvokeUtils.ProtectedInvoke(onShiftDoneCallback);
            },
            2 * seconds);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/swish_multi");
        m_SlotOffset -= diff;
        m_ScrollAreaContents.SetSize(Axis.Horizontal, m_SlotOffset);
    }

    /// <summary>Called after a purchase.</summary>
    /// <param name="forceRemove">Set for a stall whose package changes with every purchase.</param>
    public void RemoveSlotIfPackageNotInStore(GlobalStoreSlot slot, StorePackage package, bool forceRemove) =>
        Manager.LoadGlobalStore(
            canFailSilently: true,
            _ =>
            {
                if (slot == null || (!forceRemove && GetDoesPackageExistInStore(package)))
                    return;
                slot.SlideOutAndReplace();
                MapQGenerator_IAPModal.RemoveStorePackage(package.id);
            },
            forceRefresh: true);

    public bool GetDoesPackageExistInStore(StorePackage package) =>
        Manager.FindPackage(package.id) is not null;

    private StorePackage? FindNewPackage(string offerType)
    {
        // The old stall is still in the list, so its own package is excluded too. Offers without a
        // package count as 0.
        var shown = m_Slots
            .Where(slot => slot.OfferType == offerType)
            .SelectMany(static slot => slot.Offers)
            .Select(static offer => offer.Package?.id ?? 0)
            .Concat(m_PackageIdsToIgnore)
            .ToHashSet();
        return Manager.CurrentGlobalStoreResponse?.Tiles
            .FirstOrDefault(tile => tile.name == offerType)?.packages
            .FirstOrDefault(package => !shown.Contains(package.id));
    }

    private void PopulateNewSlot(SceneObject? made, StorePackage package)
    {
        var slot = made == null ? null : made.GetComponent<GlobalStoreSlot>();
        if (this == null || slot == null || !m_ReplaceSlotQueue.TryPeek(out var old) || old == null)
        {
            if (made != null)
                made.Destroy();
            // If the store is still there, the search goes on without this package.
            if (this != null)
                IgnorePackage(package);
            return;
        }
        Place(slot, old.Transform.LocalPosition.X);
        slot.AddOffer(package, old.OfferType, success => DonePopulatingNewSlot(old, slot, package, success));
    }

    private void DonePopulatingNewSlot(GlobalStoreSlot old, GlobalStoreSlot slot, StorePackage package, bool success)
    {
        if (!success)
        {
            slot.SceneObject.Destroy();
            IgnorePackage(package);
            return;
        }
        Measure(slot);
        // Takes the same index, which keeps the order and lets the shift below find the stalls
        // behind it.
        m_Slots[m_Slots.IndexOf(old)] = slot;
        CountAsNew(slot, package);
        // A stall of 250 in place of one of 300 gives 50, so the others move left; a wider one
        // gives a negative amount and makes room.
        if (slot.Width != old.Width)
            ShiftSlotsByAmountAfterIgnoredSlot(old.Width - slot.Width, slot, null);
        old.SceneObject.Destroy();
        slot.SlideIn();
        FinishReplacement();
    }

    private void IgnorePackage(StorePackage package)
    {
        m_PackageIdsToIgnore.Add(package.id);
        // The catalogue is loaded already, hence true. Each failure excludes one more id, so the
        // search runs out of candidates and closes the gap.
        LookForNewSlot(true);
    }

    private void FinishReplacement()
    {
        // Tolerates an empty queue, because ShiftSlotsByRemovingSlot can also be called for a
        // stall that was never queued.
        m_ReplaceSlotQueue.TryDequeue(out _);
        ProcessReplaceSlotQueue();
    }
}
