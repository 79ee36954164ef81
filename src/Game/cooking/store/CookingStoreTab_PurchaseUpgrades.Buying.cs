/*
 * Takes a purchase from the player's agreement to the reward window. DoItemPurchase checks the
 * balances, Send checks the situation again and makes the request for the item's type, and its
 * OnAnswer leads to HandleItemPurchaseComplete or reports failure. IsPurchasing is set in Send and
 * cleared in OnPurchaseEnded, and new purchases are refused in between. Failures give the callback
 * false, while a success hands it to the reward window.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Purchase flow, from the confirmation to the reward.</remarks>
public sealed partial class CookingStoreTab_PurchaseUpgrades
{
    public void OnPurchaseEnded()
    {
        // Cleared even if the component is gone by the time the answer arrives; only the scene
        // object needs the check.
        IsPurchasing = false;
        if (Live.Exists(this))
            m_ConfirmPurchaseRoot.IsActive = false;
    }

    /// <param name="callback">Receives whether the purchase succeeded.</param>
    public void DoItemPurchase(Action<bool>? callback)
    {
        if (IsPurchasing)
        {
            InvokeUtils.ProtectedInvoke(callback, false);
            return;
        }
        // Truck bucks are checked apart from the general currency check, because a shortage of
        // them opens a window of its own.
        if (!m_PurchaseItem.HasPlayerEnoughTruckBucksToBuy())
        {
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_1");
            CookEventTruckBuckInfoModal.Open(m_PurchaseItem.GetTruckBuckCost(), null);
            InvokeUtils.ProtectedInvoke(callback, false);
            return;
        }
        var (name, image) = (m_ConfirmPurchaseItemSlot.ItemName, m_ConfirmPurchaseItemSlot.ItemImage);
        var result = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            m_PurchaseItem.cost, name != null ? name.Text : "",
            image != null ? image.NewImageSlot.Sprite : null,
            (isEnough, _) => Send(isEnough, callback));
        // On None the request goes out at once. With any other result the purchase depends on the
        // callback passed above.
        if (result == StoreUIUtils.OpenICFlowResult.None)
            Send(isEnough: true, callback);
        else
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_back_2");
    }

    /// <param name="itemRefId">Id of the recipe learned or the item upgraded.</param>
    public void HandleItemPurchaseComplete(CookingStoreItem.Type type, int itemRefId, Action<bool>? callback)
    {
        // Comes first so that the purchase counts as ended on each way out of this method.
        OnPurchaseEnded();
        // Without a valid id there is no reward to show, so even a successful answer is reported
        // as false.
        if (itemRefId < 1)
        {
            InvokeUtils.ProtectedInvoke(callback, false);
            return;
        }
        var (player, venueId) = (PlayerDataController.Instance, m_LevelPath.venueId);
        // False for a recipe as well, which is therefore rewarded as a supply.
        var isStation = type == CookingStoreItem.Type.RandomStationUpgrade;
        var upgrade = new ItemQuantity.UpgradeItem(
            isStation ? ItemQuantity.UpgradeCategory.Station : ItemQuantity.UpgradeCategory.Supply, venueId,
            isStation
                ? player.GetStationLevel(itemRefId, Station.FIRST_LEVEL, venueId)
                : player.GetSupplyLevel(itemRefId, inVenue: venueId));
        ItemQuantity[] rewards = [new(AwardableItemType.Upgrade, itemRefId, 1, upgrade)];
        switch (type)
        {
            case CookingStoreItem.Type.SupplyUnlock:
                // A recipe is shown together with the machines it brings, whereas a random upgrade
                // below is a single reward in a mystery box.
                SceneUtils.DisplayRewardsModal(
                    [.. rewards, .. CookingStoreUtils.GetMachinesOf(itemRefId, m_LevelPath.chapterPath).Select(MakeReward)],
                    callback, hideCurrencyHud: true,
                    reason: DescribeUse(itemRefId));
                break;
            case CookingStoreItem.Type.RandomSupplyUpgrade or CookingStoreItem.Type.RandomStationUpgrade:
                SceneUtils.DisplayMysteryBoxModal(
                    null, rewards, null, callback, MysteryBoxModal.Flow.CookingMysteryBox,
                    isStation ? MysteryBoxModal.BgType.Blue : MysteryBoxModal.BgType.Red, MysteryBoxModal.kBoxType_Purple,
                    this);
                break;
            default:
                DebugUtils.LogError($"Unhandled item type: {type}", maxRepetitions: 1);
                // No window takes over the callback here, so it is called directly; otherwise the
                // caller would never hear back.
                InvokeUtils.ProtectedInvoke(callback, false);
                break;
        }
        // Does not wait for the callback given to the reward window.
        Refresh();
    }

    /// <summary>
    /// States the first level, without looking up the one the player has.
    /// </summary>
    private ItemQuantity MakeReward(Station machine) => new(
        AwardableItemType.Upgrade, machine.id, 1,
        new ItemQuantity.UpgradeItem(ItemQuantity.UpgradeCategory.Station, m_LevelPath.venueId, Station.FIRST_LEVEL));

    private void Send(bool isEnough, Action<bool>? callback)
    {
        if (!isEnough)
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_1");
        // Checked again because time may have passed in the currency window: the component may be
        // gone, another purchase may be running, or the event may be over. Live.Exists stands
        // before the event check, so a destroyed component gets no further.
        if (!isEnough || !Live.Exists(this) || IsPurchasing || !CookingUtils.IsCookingEventActiveForChapter(
            m_LevelPath.chapterPath, ServerTimeController.Instance.GetServerDateTime()))
        {
            InvokeUtils.ProtectedInvoke(callback, false);
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
        // Has to precede the request. The default branch below answers at once, and a flag set
        // after that would stay on and block later purchases.
        IsPurchasing = true;
        // Kept for OnAnswer, so that the reward fits the request even if m_PurchaseItem changes in
        // the meantime.
        var type = m_PurchaseItem.type;
        switch (type)
        {
            case CookingStoreItem.Type.SupplyUnlock:
                // Only a recipe is requested by id. For the random upgrades, the id comes with the
                // answer.
                CookingStoreUtils.PurchaseSupplyUnlock(m_LevelPath, m_PurchaseItem.refId, OnAnswer);
                break;
            case CookingStoreItem.Type.RandomSupplyUpgrade:
                CookingStoreUtils.PurchaseRandomSupplyUpgrade(m_LevelPath, OnAnswer);
                break;
            case CookingStoreItem.Type.RandomStationUpgrade:
                CookingStoreUtils.PurchaseRandomStationUpgrade(m_LevelPath, OnAnswer);
                break;
            default:
                DebugUtils.LogError($"Unknown cooking store item type for purchase: {type}", maxRepetitions: 1);
                // Takes the usual failure path, which clears the flag and informs the caller.
                OnAnswer(succeeded: false, 0);
                break;
        }

        void OnAnswer(bool succeeded, int refId)
        {
            if (succeeded)
            {
                HandleItemPurchaseComplete(type, refId, callback);
                return;
            }
            OnPurchaseEnded();
            InvokeUtils.ProtectedInvoke(callback, false);
        }
    }
}
