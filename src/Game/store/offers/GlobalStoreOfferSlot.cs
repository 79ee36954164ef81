/*
 * Extends the info and purchase buttons of a shop card with analytics. The info button chooses
 * between the base display and the chest window by the contents of the reward. Both buttons send
 * their event through Report, which does nothing without a package or a shop.
 */
namespace Marrowick.Game;

/// <summary>Card of the harbour shop. It shows chests in their own window and sends analytics.</summary>
public class GlobalStoreOfferSlot : StoreOfferSlot
{
    public override void OnInfoButtonPressed()
    {
        if (Package is not { } package)
        {
            DebugUtils.LogError("GlobalStoreOfferSlot.OnInfoButtonPressed: Package is undefined.");
            return;
        }
        if (package.reward is not { contents.Length: > 0 } reward)
        {
            DebugUtils.LogError("GlobalStoreOfferSlot.OnInfoButtonPressed: Package reward is undefined.");
            return;
        }
        var store = GlobalStore;
        // One loot table among the contents is enough for the chest window. It receives
        // PurchaseComplete, so a purchase made there is completed by this card.
        if (!reward.contents.Any(static item => item.type == AwardableItemType.LootTable))
        {
            base.OnInfoButtonPressed();
            AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
        }
        else if (store != null)
        {
            store.DisplayGachaInfoModal(package, TileName, 0, PurchaseComplete);
            AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_3");
        }
        Report("STORE_VIEW");
    }

    public override void OnPurchaseButtonPressed()
    {
        // Reported before the base method runs, so the click is logged even if no purchase
        // follows.
        Report("STORE_PURCHASE_CLICKED");
        base.OnPurchaseButtonPressed();
    }

    private void Report(string eventName)
    {
        var store = GlobalStore;
        if (Package is not null && store != null)
            store.LogGlobalStoreItemEvent(eventName, Package, TileName);
    }
}
