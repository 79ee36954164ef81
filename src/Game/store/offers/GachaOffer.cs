/*
 * Sells a chest, opens it straight after the purchase and then checks whether the same package is
 * still on offer. A press posts OnStoreItemPurchaseStarted and hands PurchaseComplete and
 * PurchaseFailed to the store view. Success leads through OpenChest to LookForNextChest, which
 * reloads the shop, and on to TakeNextChest, which takes the fresh package or switches the card to
 * its sold-out look. OnStoreItemPurchaseEnded is posted by PurchaseFailed or, after a success, by
 * TakeNextChest.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Chest that is opened as soon as it is bought.</summary>
public sealed class GachaOffer : GlobalStoreOfferSlot
{
    /// <summary>Shown when nothing is left to buy.</summary>
    [Authored] internal SceneObject m_AllPurchasedContainer;

    [Authored] internal Image? m_ChestImage;

    /// <summary>
    /// Filled when the request made in Populate is answered. While it is null, TakeNextChest leaves
    /// the card as it is.
    /// </summary>
    private RewardForClient? m_UnreplacedRewards;
    private bool m_AllRewardsPurchased;

    public override void Populate(
        StorePackage? package, string tileName, int venueId, string iconTag, Action<bool>? onComplete)
    {
        base.Populate(package, tileName, venueId, iconTag, onComplete);
        if (package is null)
            return;
        // base.Populate hides the card until its pictures have loaded; this shows it without
        // waiting.
        SceneObject.IsActive = true;
        if (m_ChestImage != null && MysteryBoxModal.FindChest(package) is { } chest)
            IconUtils.LoadImage(m_ChestImage, chest);
        if (package.reward is { } reward)
            RewardManager.Instance.GetRewardAsync(reward.id, known => m_UnreplacedRewards = known);
    }

    public override void OnPurchaseButtonPressed()
    {
        // The sold-out button is muted but still takes presses, which get an explanation in place
        // of a purchase.
        if (m_AllRewardsPurchased)
        {
            SceneUtils.DisplayGenericLocalizedMessagePopup(
                "GlobalStore:Gacha:AllPurchased:Title", "GlobalStore:Gacha:AllPurchased:Body");
            return;
        }
        var (store, view) = (GlobalStore, StoreView);
        if (store != null && Package is not null)
            store.LogGlobalStoreItemEvent("STORE_PURCHASE_CLICKED", Package, TileName);
        if (view != null)
        {
            OnStoreItemPurchaseStarted.Post();
            // The reward display is suppressed here because PurchaseComplete opens the chest
            // window for the rewards.
            view.AttemptToPurchase(Package, TileName, 0, PurchaseComplete, PurchaseFailed, hideRewardDisplay: true);
        }
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_2");
    }

    public override void PurchaseComplete(IReadOnlyList<ItemQuantity> rewards)
    {
        var store = GlobalStore;
        if (store != null)
            store.DidMakePurchase(true, [.. rewards]);
        OpenChest(Package, rewards, LookForNextChest);
    }

    public void PurchaseFailed(bool showPopup, string? errorMsg)
    {
        OnStoreItemPurchaseEnded.Post();
        ExplainFailure(showPopup, errorMsg);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_1");
    }

    public override void OnInfoButtonPressed()
    {
        if (Package?.reward is { } reward)
            SceneUtils.DisplayGachaOddsModal(reward);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
    }

    /// <summary>Shows the contents of a bought chest.</summary>
    /// <param name="onDone">Always called.</param>
    internal static void OpenChest(StorePackage? package, IReadOnlyList<ItemQuantity> rewards, Action onDone)
    {
        if (rewards.Count == 0)
            DebugUtils.LogError(
                "GachaInfoModal.PurchaseComplete: Expected server to send at least one content. Got zero.",
                maxRepetitions: 1);
        // An empty reward list is logged, yet the window is still requested. If the window reports
        // that it did not open, the deferred currency is cleared and onDone runs from here, so
        // that the purchase still comes to its end.
        SceneUtils.DisplayMysteryBoxModal(package, rewards, onDone, isOpened =>
        {
            if (isOpened)
                return;
            HudDeferredCurrency.Clear();
            onDone();
        });
        AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
    }

    protected override void Created()
    {
        SceneObject.IsActive = false;
        SceneNodeView.SetActive(m_AllPurchasedContainer, false);
    }

    private void LookForNextChest() =>
        GlobalStoreManager.Instance.LoadGlobalStore(canFailSilently: true, TakeNextChest, forceRefresh: true);

    private void TakeNextChest(bool success)
    {
        // Posted before the checks, so that the purchase ends even if the card is gone or the
        // reload has failed.
        OnStoreItemPurchaseEnded.Post();
        if (this == null || !success || m_UnreplacedRewards is null)
            return;
        // Looks for the id of the current package, and only in tiles that carry this card's name.
        var next = ObjectWithIntIdUtils.FindOrNull(
            Package?.id ?? 0,
            GlobalStoreManager.Instance.CurrentGlobalStoreResponse?.Tiles
                .Where(tile => tile.name == TileName)
                .SelectMany(static tile => tile.packages));
        if (next is not null)
        {
            // Takes the fresh data without running Populate again.
            Package = next;
            return;
        }
        HidePriceDisplay();
        m_AllPurchasedContainer.IsActive = true;
        if (m_PurchaseButton.SceneObject.GetComponent<ButtonLook>() is var look && look != null)
            look.IsMuted = true;
        SceneNodeView.SetActive(m_InfoButton, false);
        SceneNodeView.SetActive(m_DescriptionLabel, false);
        m_AllRewardsPurchased = true;
    }
}
