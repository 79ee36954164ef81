namespace Marrowick.Game;

/// <summary>Payment and collection of items. Inventory entries are replaced, never modified.</summary>
public static partial class PlayerDataUtils
{
    /// <summary>
    /// Deducts a cost from an inventory, skipping missing entries. Does not check the balance: an entry may become
    /// negative until the server's next response.
    /// </summary>
    public static void PayCost(
        IList<ItemQuantity> inventory, IReadOnlyList<ItemQuantity>? costComponents, bool noMetrics = false)
    {
        foreach (var line in costComponents ?? [])
        {
            TryPay(inventory, line.type, line.refId, line.quantity);
            if (!noMetrics)
                VeskaAppTrackingManager.Instance.LogCurrencySink(line);
            if (line.type == AwardableItemType.Currency
                && StaticConfigController.Instance is { IsConfigLoaded: true } config
                && config.GetCurrencyById(line.refId) is { } currency)
                SwrveManager.Instance.LogEvent(
                    "Currency.Sink." + StringManager.Instance.GetString(currency.locIdNameSingular));
        }
    }

    /// <param name="costQuantities">Amounts by currency id.</param>
    public static void PayCost(
        IList<ItemQuantity> inventory, AwardableItemType costType, IReadOnlyDictionary<int, int> costQuantities)
    {
        foreach (var (refId, amount) in costQuantities)
            TryPay(inventory, costType, refId, amount);
    }

    /// <summary>Returns false when the inventory has no entry for the item.</summary>
    public static bool TryPay(
        IList<ItemQuantity> inventory, AwardableItemType costType, int costRefId, int costQuantity)
    {
        var index = IndexOf(inventory, costRefId, costType);
        if (index < 0)
            return false;
        inventory[index] = ItemQuantity.Add(inventory[index], -costQuantity);
        return true;
    }

    public static void AddInventoryItem(
        ref ItemQuantity[]? inventory, AwardableItemType type, int refId, int quantity)
    {
        if (inventory is null)
            return;
        var index = IndexOf(inventory, refId, type);
        if (index < 0)
            inventory = [.. inventory, new ItemQuantity(type, refId, quantity)];
        else if (quantity != 0)
            inventory[index] = ItemQuantity.Add(inventory[index], quantity);
    }

    public static void AddSuperHelperChefSkin(ref int[]? skins, int skinId)
    {
        if (skins is not null && !skins.Contains(skinId))
            skins = [.. skins, skinId];
    }

    /// <summary>Adds the items at once, while HUD counters change only when the flying icons arrive.</summary>
    public static void CollectRewardItems(ItemQuantity[]? items)
    {
        if (items is not { Length: > 0 })
            return;
        HudDeferredCurrency.Add(items);
        PlayerDataController.Instance.AddRewardsToInventory(items);
    }

    /// <param name="reason">See <see cref="RewardsModal.ShowReason"/>.</param>
    public static void ShowRewardAndCollectRewardItems(
        RewardForClient reward, ItemQuantity[] items, Action? callback = null, string reason = "") =>
        ShowRewardsAndCollectRewardItems([reward], items, callback, reason);

    /// <inheritdoc cref="ShowRewardAndCollectRewardItems"/>
    public static void ShowRewardsAndCollectRewardItems(
        RewardForClient[] rewards, ItemQuantity[] items, Action? callback = null, string reason = "")
    {
        CollectRewardItems(items);
        HudDeferredCurrency.AddEnergy(items);
        SceneUtils.DisplayPigOrRewardsModal(
            rewards, items,
            () =>
            {
                HudDeferredCurrency.RemoveEnergy();
                InvokeUtils.ProtectedInvoke(callback);
            },
            reason: reason);
    }
}
