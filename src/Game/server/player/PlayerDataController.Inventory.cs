/*
 * Applies gains and costs to the local player record before the server confirms them, and reads
 * quantities back from it. Single changes go through ChangeQuantity, which sends energy and
 * cooking plays to their own state and everything else to ChangeLine, the place where an inventory
 * line is changed and its side effects are raised. Rewards enter through AddReward, which picks
 * the store for each type and uses ChangeQuantity just for some of them. Methods that handle a
 * whole batch post the player data event once, after the last change. During a level a second,
 * cached inventory exists, so a purchase that must outlast the level is applied to both.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Player's inventory, as predicted between server responses.</summary>
public sealed partial class PlayerDataController
{
    /// <summary>1 when the wardrobe button must show that there is something new.</summary>
    internal const string AvatarNotificationKey = "AvatarNotificationEnabled";

    /// <summary>
    /// Without a player this is an empty array, so callers can loop over it without a null check.
    /// </summary>
    public ItemQuantity[] Inventory => Player?.Inventory ?? [];

    /// <summary>
    /// Returns null for energy and cooking plays, which are not stored in the inventory. Quantities may become
    /// negative; the next record from the server corrects them.
    /// </summary>
    public ItemQuantity? ChangeQuantity(AwardableItemType type, int refId, int amountToAdd)
    {
        if (Player is not { } player)
        {
            DebugUtils.LogError("PlayerDataController.ChangeQuantity: can't update due to no player inventory!");
            return null;
        }
        // The meaning of refId depends on the type: for energy it is the number of an EnergyType,
        // and for cooking plays it is ignored.
        switch (type)
        {
            case AwardableItemType.CookingPlay:
                ChangeCookingPlays(amountToAdd);
                return null;
            case AwardableItemType.Energy:
                ChangeEnergy(player, (EnergyType)refId, amountToAdd);
                return null;
            default:
                return ChangeLine(player, type, refId, amountToAdd);
        }
    }

    public ItemQuantity? ChangeQuantity(ItemQuantity item) => ChangeQuantity(item.type, item.refId, item.quantity);

    /// <summary>
    /// Posts the player data event itself, unlike the other overloads, which leave that to the
    /// caller so that a batch posts it once.
    /// </summary>
    public ItemQuantity? ChangeQuantity<T>(T consumable, int amountToAdd)
        where T : IConsumableInLevel, IObjectWithId<int>
    {
        var item = ChangeQuantity(consumable.GetAwardableType(), consumable.Id, amountToAdd);
        PostPlayerDataUpdatedEvent();
        return item;
    }

    /// <summary>Adds the contents of the package.</summary>
    public void ChangeQuantity(StorePackage package)
    {
        // A package without a reward adds nothing. PurchasePackage posts the player data event
        // after this loop.
        foreach (var item in package.reward?.contents ?? [])
            ChangeQuantity(item.type, item.refId, item.quantity);
    }

    /// <summary>
    /// Creates an entry with quantity 0, and raises the change event, when the item was never owned. Listeners of that
    /// event must use <see cref="GetCurrencyBalance"/> instead.
    /// </summary>
    public int GetQuantity(AwardableItemType type, int refId)
    {
        if (Player is not { } player)
            return 0;
        // Reads the last stored balance without predicting regeneration up to now, and the cast
        // drops the fraction: 4.9 gives 4.
        if (type == AwardableItemType.Energy)
            return (int)(player.GetEnergyBalance((EnergyType)refId)?.energy ?? 0);
        return (GetInventoryItem(type, refId) ?? ChangeQuantity(type, refId, 0))?.quantity ?? 0;
    }

    /// <summary>
    /// Returns the first matching line and never creates one. Null means either that the item has
    /// no line or that there is no player; only the second case is logged.
    /// </summary>
    public ItemQuantity? GetInventoryItem(AwardableItemType type, int id)
    {
        if (Player is { } player)
            return Array.Find(player.Inventory, line => line.type == type && line.refId == id);
        DebugUtils.LogError($"No player data! Can't get inventory item of type '{type}' with  id '{id}'!");
        return null;
    }

    /// <summary>
    /// Adding 0 makes ChangeLine create a missing line and leaves the quantity of an existing one
    /// as it is. For a currency this still posts the currency event.
    /// </summary>
    public ItemQuantity? GetOrCreateInventoryItem(AwardableItemType itemType, int itemRefId) =>
        ChangeQuantity(itemType, itemRefId, 0);

    /// <summary>
    /// A missing line counts as 0 and is not created, so reading through here raises no change
    /// event.
    /// </summary>
    public int GetInventoryBalance(AwardableItemType type, int id) => GetInventoryItem(type, id)?.quantity ?? 0;

    public int GetCurrencyBalance(int currencyId) => GetInventoryBalance(AwardableItemType.Currency, currencyId);

    public void PayCosts(ItemQuantity[]? costs)
    {
        // With nothing to pay, the player data event is not posted either.
        if (costs is not { Length: > 0 })
            return;
        PlayerDataUtils.PayCost(Inventory, costs);
        PostPlayerDataUpdatedEvent();
    }

    /// <summary>Pays costs whose deduction is already visible in the HUD.</summary>
    public void PayCostsAndDecrementDeferredFromHUD(ItemQuantity[]? costs)
    {
        if (costs is not { Length: > 0 })
            return;
        PlayerDataUtils.PayCost(Inventory, costs);
        foreach (var cost in costs)
        {
            var currency = (StaticConfig.CurrencyType)cost.refId;
            // Lowers the deferred amount by the cost but not below 0: with 50 deferred, a cost of
            // 30 leaves 20 and a cost of 80 leaves 0. The refId is read as a currency without
            // checking the type, so costs passed here must be currencies.
            HudDeferredCurrency.Set(currency, Math.Max(HudDeferredCurrency.Get(currency) - cost.quantity, 0));
        }
        PostPlayerDataUpdatedEvent();
    }

    /// <summary>
    /// Null is ignored without an event, while an empty list still posts one.
    /// </summary>
    public void AddRewardsToInventory(ItemQuantity[]? rewards)
    {
        if (rewards is null)
            return;
        foreach (var item in rewards)
            AddReward(item);
        PostPlayerDataUpdatedEvent();
    }

    /// <summary>
    /// LeaveLevel uses this to go back to the inventory cached at the start of the level. Only
    /// inventory lines are replaced; energy, characters and progress stay as they are.
    /// </summary>
    public void ReplaceInventory(ItemQuantity[] newInventory)
    {
        if (Player is not { } player)
            return;
        player.Inventory = newInventory;
        PostPlayerDataUpdatedEvent();
    }

    public void ReplaceActiveTotemBoosts(ActiveTotemBoost[]? newActiveTotemBoosts)
    {
        // Null means that there is nothing new and keeps the present boosts, whereas an empty
        // array removes them.
        if (newActiveTotemBoosts is null || Player is not { } player)
            return;
        player.TotemBoosts = newActiveTotemBoosts;
        PostPlayerDataUpdatedEvent();
    }

    /// <summary>
    /// Buys a package during a level. Packages sold by the server are added with its response instead.
    /// </summary>
    /// <param name="atLevelFinish">Pay with the level's report, but add the contents now.</param>
    public bool PurchasePackage(StorePackage package, int venueId, bool atLevelFinish)
    {
        // BoostConsumer decides first. When it refuses, nothing is paid or added. The value of
        // atLevelFinish matters only to it; the local inventory changes in the same way in both
        // cases.
        if (!BoostConsumer.PurchasePackage(package, venueId, atLevelFinish))
            return false;
        PlayerDataUtils.PayCost(Inventory, StorePackageUtils.GetCostComponents(package));
        ChangeQuantity(package);
        PostPlayerDataUpdatedEvent();
        return true;
    }

    private static ItemQuantity ChangeLine(PlayerData player, AwardableItemType type, int refId, int amountToAdd)
    {
        // The position must be looked up before the change, because afterwards it no longer tells
        // whether the line is new.
        var index = PlayerDataUtils.IndexOf(player.Inventory, refId, type);
        var hadNone = index < 0 || player.Inventory[index].quantity == 0;
        ItemQuantity[]? inventory = player.Inventory;
        // Passed by ref because adding a line needs a larger array. The result has to be stored in
        // the player again, or a new line would be lost.
        PlayerDataUtils.AddInventoryItem(ref inventory, type, refId, amountToAdd);
        player.Inventory = inventory!;
        // An existing line is read at its old position, a new one at the end: with three lines
        // before, the new one has index 3. This relies on AddInventoryItem appending and keeping
        // the order.
        var item = inventory![index < 0 ? ^1 : index];

        if (type == AwardableItemType.Currency)
        {
            // A change of 0 only creates or looks up a line, so it is not logged as a source of
            // currency.
            if (amountToAdd != 0 && Config.GetCurrencyById(refId) is { } currency)
                SwrveManager.Instance.LogEvent(
                    "Currency.Source." + StringManager.Instance.GetString(currency.locIdNameSingular));
            // Posted after the new array is stored, so that listeners read the new amount.
            CurrencyAmountChangedEvent.Post(refId);
        }
        // Publishes only on the step from nothing to something: going from 0 to 2 does, going from
        // 2 to 3 does not.
        if (hadNone && item.quantity > 0)
            FeatureUnlockManager.TryPublishFeatureUnlockedForReward(type, refId);
        if (item.quantity < 0)
            DebugUtils.LogError(
                $"PlayerDataController.ChangeQuantity: Expected quantity at least 0, item={item} "
                + $"after amountToAdd={amountToAdd}");
        return item;
    }

    private void ChangeCookingPlays(int amountToAdd)
    {
        // Only the first active cooking event is changed. Without one, or without a state for it,
        // the amount is dropped and no event is raised.
        if (LTEventUtils.GetFirstActiveEventInstWithType(LTEventType.cooking) is not { } instance
            || GetStateForLTEventInstanceWithId(instance.instanceId) is not { } state)
            return;
        state.numPlaysRemaining += amountToAdd;
        InvokeUtils.ProtectedInvoke(OnCookingPlaysChanged);
    }

    /// <summary>
    /// Does not post the player data event; AddRewardsToInventory does so after the whole list. A
    /// type that matches no case is skipped silently.
    /// </summary>
    private void AddReward(ItemQuantity item)
    {
        switch (item.type)
        {
            // These types are logged and skipped, and the rest of the list is still applied.
            case AwardableItemType.Nothing or AwardableItemType.LootTable or AwardableItemType.Reward
                or AwardableItemType.Advertisement:
                DebugUtils.LogError($"Unexpected item '{item.type}' found in reward list from server.");
                break;
            case AwardableItemType.Currency or AwardableItemType.Boost or AwardableItemType.Energy
                or AwardableItemType.FeatureUnlock or AwardableItemType.LevelContinue or AwardableItemType.CookingPlay:
                ChangeQuantity(item);
                break;
            case AwardableItemType.CollectionRoll:
                ChangeQuantity(item);
                CollectionUtils.ShowFreeRolls();
                break;
            case AwardableItemType.CharacterSkin:
                CharacterDataUtils.AddOwnedCharacterSkin(Config.GetCharacterSkinById(item.refId));
                break;
            case AwardableItemType.AvatarItem:
                AvatarDataUtils.AddOwnedAvatarItem(item.refId);
                ShowAvatarBadge();
                break;
            // Only the badge is updated; no outfit is added to the player here.
            case AwardableItemType.AvatarOutfit:
                ShowAvatarBadge();
                break;
            // Sets the level given by the reward instead of adding to the present one, and ignores
            // the quantity. Without progress in that venue nothing is stored.
            case AwardableItemType.Upgrade when item.upgradeItem is { } upgrade:
                if (GetVenueProgress(upgrade.venue)?.GetUpgrades(upgrade.upgradeCategory) is { } upgrades)
                    upgrades[item.refId] = new PlayerUpgrade(item.refId, upgrade.level);
                break;
            case AwardableItemType.CharacterHearts:
                CharacterDataUtils.AddHearts(item.refId, item.quantity);
                break;
            case AwardableItemType.SuperHelperChefSkin:
                SuperHelperChefDataUtil.AddPurchasedSuperHelperChefSkinToPlayerData(
                    SuperHelperChefManager.Instance.GetSuperHelperChefSkin(item.refId));
                break;
            case AwardableItemType.RewardPool:
                GGWUtils.RewardTokensRewarded(item.refId, item.quantity);
                break;
            case AwardableItemType.GachaWheelSpin:
                GGWUtils.WheelSpinRewarded(item.refId, item.quantity);
                break;
        }
    }

    /// <summary>Marks the wardrobe button as having something new.</summary>
    private static void ShowAvatarBadge()
    {
        // Stored before the event, so that a listener that reads the preference finds the new
        // value.
        Runtime.Preferences.SetInteger(AvatarNotificationKey, 1);
        AvatarMapButtonBadgeUpdateEvent.Post();
    }

    /// <summary>
    /// Resolves to the generic overload, so each boost used also posts the player data event.
    /// </summary>
    private void DeductBoost(Boost boost) => ChangeQuantity(boost, -1);

    private void OnStorePurchasePackageResponseFunc(StorePurchasePackageResponse response)
    {
        if (Player is null)
            return;
        response.HandleClientModelUpdates(false);
        // Bought during a level: add it to the saved inventory too, as the level's report does not include it.
        foreach (var item in response.Rewards)
            AddRewardToCachedInventory(item);
        // LeaveLevel brings the cached inventory back, so costs missing from it would be refunded
        // at the end of the level. Does nothing when no inventory is cached.
        DeductItemsFromCachedInventory(response.Costs);
        // Raised last, when both inventories include the purchase.
        InvokeUtils.ProtectedInvoke(OnPurchased, response.Rewards);
    }

    private void OnCollectVenueStoreUpgradeMilestoneFunc(CollectVenueStoreUpgradeMilestoneResponse response)
    {
        response.HandleClientModelUpdates(false);
        PostPlayerDataUpdatedEvent();
    }
}
