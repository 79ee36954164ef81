namespace Marrowick.Game;

/// <summary>Paying and collecting. Inventories are arrays of lines that are replaced, never changed.</summary>
public static partial class PlayerDataUtils
{
    /// <summary>
    /// Takes a cost out of an inventory. What that does not list is passed over. Nothing is checked: a line may fall
    /// below 0 until the server's next answer.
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

    /// <param name="costQuantities">Amounts by id.</param>
    public static void PayCost(
        IList<ItemQuantity> inventory, AwardableItemType costType, IReadOnlyDictionary<int, int> costQuantities)
    {
        foreach (var (refId, amount) in costQuantities)
            TryPay(inventory, costType, refId, amount);
    }

    /// <summary>False when the inventory has no such line.</summary>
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

    /// <summary>The counters on the screen follow when the rewards arrive there.</summary>
    public static void CollectRewardItems(ItemQuantity[]? items)
    {
        if (items is not { Length: > 0 })
            return;
        HudDeferredCurrency.Add(items);
        PlayerDataController.Instance.AddRewardsToInventory(items);
    }

    public static void ShowRewardAndCollectRewardItems(
        RewardForClient reward, ItemQuantity[] items, Action? callback = null)
    {
        CollectRewardItems(items);
        SceneUtils.DisplayPigOrRewardsModal(reward, items, callback, false);
    }

    public static void ShowRewardsAndCollectRewardItems(
        RewardForClient[] rewards, ItemQuantity[] items, Action? callback = null)
    {
        CollectRewardItems(items);
        SceneUtils.DisplayPigOrRewardsModal(rewards, items, callback, false);
    }
}
