namespace Marrowick.Game;

/// <summary>Inventory, prices and rewards of the player.</summary>
public static partial class PlayerDataUtils
{
    private static PlayerData? Player => PlayerDataController.InstanceOrNull?.Player;

    public static int GetOwnedAmount(AwardableItemType itemType, int refId) =>
        GetInventoryElseLog(nameof(GetOwnedAmount)) is { } inventory ? FindOwned(inventory, itemType, refId) ?? 0 : 0;

    public static int GetOwnedCurrencyAmount(int currencyRefId) =>
        GetOwnedAmount(AwardableItemType.Currency, currencyRefId);

    public static int GetOwnedCurrencyAmount(StaticConfig.CurrencyType currencyType) =>
        GetOwnedCurrencyAmount((int)currencyType);

    /// <summary>Returns -1 when not found.</summary>
    public static int IndexOf(IList<ItemQuantity> quantities, int refId, AwardableItemType type)
    {
        for (var i = 0; i < quantities.Count; i++)
        {
            if (quantities[i].type == type && quantities[i].refId == refId)
                return i;
        }
        return -1;
    }

    public static ItemQuantity[]? CloneInventory() =>
        GetInventoryElseLog(nameof(CloneInventory)) is { } inventory ? ItemQuantity.CloneAll(inventory) : null;

    /// <summary>
    /// Returns the missing amount for one entry of a price. Returns -1 for items outside of the inventory, such as
    /// energy, which are paid elsewhere and never count as missing.
    /// </summary>
    public static int GetCurrencyAmountNeeded(ItemQuantity currencyCost)
    {
        var owned = FindOwned(Player?.Inventory ?? [], currencyCost.type, currencyCost.refId);
        // A missing currency entry means a balance of 0.
        if (owned is null && currencyCost.type != AwardableItemType.Currency)
            return -1;
        return Math.Max(currencyCost.quantity - (owned ?? 0), 0);
    }

    /// <summary>
    /// Returns the index of the first item that the player cannot afford, or -1. Adds up entries of the same item.
    /// </summary>
    public static int IndexOfInsufficientComponent(IReadOnlyList<ItemQuantity>? items)
    {
        if (items is null)
            return -1;
        for (var i = 0; i < items.Count; i++)
        {
            // Plain loops, as the town checks the costs of quests in every frame.
            var (line, soFar) = (items[i], 0);
            for (var j = 0; j <= i; j++)
                soFar += items[j].type == line.type && items[j].refId == line.refId ? items[j].quantity : 0;
            if (GetCurrencyAmountNeeded(new ItemQuantity(line.type, line.refId, soFar)) > 0)
                return i;
        }
        return -1;
    }

    public static bool CanAffordCost(Cost cost) => CanAffordCost(cost.components);

    public static bool CanAffordCost(IReadOnlyList<ItemQuantity>? costComponents) =>
        IndexOfInsufficientComponent(costComponents) < 0;

    /// <summary>Returns a message about missing items, or an empty string.</summary>
    public static string GetInsufficientString(IReadOnlyList<ItemQuantity>? costComponents) =>
        IndexOfInsufficientComponent(costComponents) is >= 0 and var index
            ? CurrencyUtils.GetInsufficientString(costComponents![index].type, costComponents[index].refId)
            : "";

    /// <summary>Returns all missing items, including those that are not stored in the inventory.</summary>
    public static List<ItemQuantity> GetRequiredCurrencies(IReadOnlyList<ItemQuantity> costComponents)
    {
        var inventory = Player?.Inventory ?? [];
        var required = new List<ItemQuantity>();
        foreach (var line in ItemQuantity.ConsolidateItemQuantities(costComponents))
        {
            var missing = line.quantity - (FindOwned(inventory, line.type, line.refId) ?? 0);
            if (missing > 0)
                required.Add(new ItemQuantity(line.type, line.refId, missing, line.upgradeItem));
        }
        return required;
    }

    /// <summary>Returns null when there is no entry.</summary>
    private static int? FindOwned(IList<ItemQuantity> inventory, AwardableItemType type, int refId) =>
        IndexOf(inventory, refId, type) is >= 0 and var index ? inventory[index].quantity : null;

    private static ItemQuantity[]? GetInventoryElseLog(string caller)
    {
        if (PlayerDataController.Instance.IsLoaded)
            return PlayerDataController.Instance.Inventory;
        DebugUtils.LogError($"PlayerDataUtils.{caller}: Player is not loaded.");
        return null;
    }
}
