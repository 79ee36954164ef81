/*
 * Shows a store package with its items, price and countdown, and runs its purchase. Populate picks
 * the group of displays that suits the package, fills it, and then starts or hides the timer. When
 * the timer expires, the slot hides itself. A tap on the buy button hands the package to the store
 * view above the slot, which reports back through OnPurchaseComplete or OnPurchaseCancelled. The
 * package kept by Populate is used by the timer and the purchase, so Populate must come before
 * either.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Offers a package in the featured slot of a restaurant's store.</summary>
public class VenueStoreDynamicBundleSlot : Component
{
    /// <summary>One group per number of items in the package.</summary>
    [Authored] internal SceneObject? m_1Count_ItemNode;
    [Authored] internal SceneObject? m_2Count_ItemNode;
    [Authored] internal SceneObject? m_3Count_ItemNode;
    [Authored] internal SceneObject? m_4Count_ItemNode;
    [Authored] internal SceneObject? m_5Count_ItemNode;
    [Authored] internal SceneObject? m_6Count_ItemNode;
    [Authored] internal SceneObject? m_7Count_ItemNode;
    [Authored] internal SceneObject? m_8Count_ItemNode;
    [Authored] internal SceneObject? m_9Count_ItemNode;
    [Authored] internal SceneObject m_SuperHelperChefItemNode;
    [Authored] internal Image? m_Bg;
    [Authored] internal Button m_BuyButton;
    [Authored] internal PriceDisplay m_PriceDisplay;
    [Authored] internal MarrowickUITimer? m_ItemExpiryTimer;

    /// <summary>
    /// The position is the number of items less one; ChooseNode relies on this.
    /// </summary>
    private SceneObject?[] m_ItemNodes = [];
    private StorePackage? m_StorePackage;
    private int m_VenueId = -1;
    private string m_SourceTile = "";

    /// <summary>One display for each item of the package.</summary>
    public SceneObject[] Items { get; private set; } = [];

    public void Populate(StorePackage package, int venueId)
    {
        (m_StorePackage, m_VenueId) = (package, venueId);
        // A package without contents is still remembered, but the displays and the timer stay as
        // they were.
        if (package.reward is not { contents.Length: > 0 })
            return;
        // Has to precede ChooseNode, which searches this array and would find no group in it while
        // it is empty.
        InitItemNodes();
        if (package.isSuperChefSkinPackage)
            UpdateDynamicBundlePriceDisplay(package);
        var contents = package.GetContents(expandLootTable: true);
        // The group is chosen by the number of items before Fill runs, because Fill removes items
        // from the list as it places them.
        Fill(package, ChooseNode(package, contents.Count), contents);
        if (!package.isSuperChefSkinPackage)
            UpdateLimitedTime();
        else if (m_ItemExpiryTimer != null)
            m_ItemExpiryTimer.Hide();
    }

    public void InitItemNodes() => m_ItemNodes =
    [
        m_1Count_ItemNode, m_2Count_ItemNode, m_3Count_ItemNode, m_4Count_ItemNode, m_5Count_ItemNode,
        m_6Count_ItemNode, m_7Count_ItemNode, m_8Count_ItemNode, m_9Count_ItemNode,
    ];

    public void UpdateDynamicBundlePriceDisplay(StorePackage package) => m_PriceDisplay.SetPackage(package);

    /// <summary>Counts down to the end of the package or its first expiring item.</summary>
    public void UpdateLimitedTime()
    {
        if (m_ItemExpiryTimer == null || m_StorePackage is not { reward: { } reward } package)
            return;
        m_ItemExpiryTimer.Hide();
        var date = ServerTimeController.Instance.GetServerDateTime();
        var now = new DateTimeOffset(date).ToUnixTimeMilliseconds();
        // A date of 0 or less sets no limit. Outside its period the package gets no countdown, as
        // the timer has just been hidden.
        if ((package.startDate > 0 && package.startDate > now) || (package.endDate > 0 && package.endDate < now))
            return;
        // A soonest expiry of 0 gives an end that has just passed, and a negative one leaves only
        // the end of the package. With a package end of 5000 and an item that expires at 3000, the
        // countdown runs to 3000.
        var end = ExpiryUtils.GetSoonestExpiryTimeMS(reward, date) switch
        {
            0 => now - 1,
            > 0 and var soonest => Math.Min(package.endDate, soonest),
            _ => package.endDate,
        };
        if (end <= 0)
            return;
        // This method can run again for the same timer. Removing the handler first keeps it from
        // being attached twice.
        m_ItemExpiryTimer.OnTimerExpiredEvent -= OnTimerExpired;
        m_ItemExpiryTimer.OnTimerExpiredEvent += OnTimerExpired;
        m_ItemExpiryTimer.PopulateEndDateMS(end);
    }

    public void OnTimerExpired() => SceneObject.IsActive = false;

    public void OnBuyButtonPressed()
    {
        if (m_StorePackage is null)
            return;
        // Prevents a second tap during the purchase. The callbacks enable the button again through
        // SetBuyable.
        m_BuyButton.IsEnabled = false;
        var store = SceneObject.FindAbove<AStoreView>();
        if (store == null)
            return;
        // Both callbacks post OnStoreItemPurchaseEnded in all their branches, so listeners get an
        // end for a start once a callback runs. Keep this pairing when adding an early return.
        OnStoreItemPurchaseStarted.Post();
        store.AttemptToPurchase(m_StorePackage, m_SourceTile, m_VenueId, OnPurchaseComplete, OnPurchaseCancelled);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
    }

    public void OnPurchaseComplete(IReadOnlyList<ItemQuantity> rewards)
    {
        // The slot may be gone when the purchase completes. Listeners must still hear that it has
        // ended, but nothing on the slot is touched.
        if (this == null || m_StorePackage is not { } package)
        {
            OnStoreItemPurchaseEnded.Post();
            return;
        }
        if (package.isSuperChefSkinPackage)
            SuperHelperChefUtil.StorePackagePurchased(package, postEvent: true);
        SetBuyable();
        AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
        RewardManager.Instance.InvalidateCachedReward(package.reward!.id);
        OnStoreItemPurchaseEnded.Post();
        DynamicBundlePurchaseSuccessInVenueStoreEvent.Post();
    }

    public virtual void OnPurchaseCancelled(bool showPopup, string? errorMsg)
    {
        SetBuyable();
        StoreOfferSlot.ExplainFailure(showPopup, errorMsg);
        OnStoreItemPurchaseEnded.Post();
    }

    private void SetBuyable()
    {
        // OnPurchaseCancelled doesn't check whether the slot still exists, so the check is needed
        // here.
        if (this != null)
            m_BuyButton.IsEnabled = true;
    }

    private SceneObject? ChooseNode(StorePackage package, int count)
    {
        var isSkin =
            SuperHelperChefUtil.GetSuperHelperChefSkinItemFromStorePackage(package, checkCanOpenIAPModal: true) is not null;
        // A skin has its own group, whatever the number of items. Otherwise 3 items take index 2,
        // and a count of 0 or above 9 yields null, which hides all groups.
        var chosen = isSkin ? m_SuperHelperChefItemNode : m_ItemNodes.ElementAtOrDefault(count - 1);
        // The null test matters when nothing was chosen, since an unassigned group would otherwise
        // equal the choice and count as active.
        foreach (var node in m_ItemNodes.Append(m_SuperHelperChefItemNode))
            SceneNodeView.SetActive(node, node != null && node == chosen);
        if (!isSkin)
            return chosen;
        m_SourceTile = nameof(AwardableItemType.SuperHelperChefSkin);
        if (m_Bg != null && package.GetAsset("heroslot", "bg") is { } background)
            StoreUIUtils.LoadImageFromBundle(m_Bg, background.bundle, background.name);
        return chosen;
    }

    /// <summary>Fills displays reserved for an item first, then the others in order.</summary>
    private void Fill(StorePackage package, SceneObject? node, List<RewardItemForClient> contents)
    {
        // Inactive displays are included because an earlier fill may have switched them off.
        var displays = node == null ? [] : node.FindAllBelow<ItemDisplay>(withInactive: true).ToList();
        Items = [.. displays.Select(static display => display.SceneObject)];
        // Loops over a copy, since displays that get an item are removed from the list. Those that
        // remain are for the second pass.
        foreach (var display in displays.ToArray())
        {
            if (!display.AddPreferredContentIfPossible(package, "large", contents, null, out _))
                continue;
            display.SceneObject.IsActive = true;
            displays.Remove(display);
        }
        // With two items left and three displays that accept them, the first two displays each
        // take one and the third is switched off. An item that a display refuses stays at the
        // front and is offered to the next display.
        foreach (var display in displays)
        {
            if (contents is not [var next, ..])
            {
                display.SceneObject.IsActive = false;
            }
            else if (display.AddContent(package, "large", next, null, out _))
            {
                contents.RemoveAt(0);
                display.SceneObject.IsActive = true;
            }
        }
    }
}
