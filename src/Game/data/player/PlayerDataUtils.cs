namespace Marrowick.Game;

/// <summary>What the player owns, can pay and gets.</summary>
public static partial class PlayerDataUtils
{
    private static PlayerData? Player => PlayerDataController.InstanceOrNull?.Player;

    public static int GetOwnedAmount(AwardableItemType itemType, int refId) =>
        GetInventoryElseLog(nameof(GetOwnedAmount)) is { } inventory ? FindOwned(inventory, itemType, refId) ?? 0 : 0;

    public static int GetOwnedCurrencyAmount(int currencyRefId) =>
        GetOwnedAmount(AwardableItemType.Currency, currencyRefId);

    public static int GetOwnedCurrencyAmount(StaticConfig.CurrencyType currencyType) =>
        GetOwnedCurrencyAmount((int)currencyType);

    /// <summary>−1 for none.</summary>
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
    /// How much is missing to pay one line. −1 for what no inventory lists, such as energy: it is paid elsewhere and
    /// never counts as missing.
    /// </summary>
    public static int GetCurrencyAmountNeeded(ItemQuantity currencyCost)
    {
        var owned = FindOwned(Player?.Inventory ?? [], currencyCost.type, currencyCost.refId);
        // A currency that the player never had is one of which he has none.
        if (owned is null && currencyCost.type != AwardableItemType.Currency)
            return -1;
        return Math.Max(currencyCost.quantity - (owned ?? 0), 0);
    }

    /// <summary>
    /// The first line that the player cannot pay, −1 for none. Lines of one item are paid one after the other.
    /// </summary>
    public static int IndexOfInsufficientComponent(IReadOnlyList<ItemQuantity>? items)
    {
        if (items is null)
            return -1;
        for (var i = 0; i < items.Count; i++)
        {
            // The town asks for the costs of its quests in every frame.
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

    /// <summary>What to tell a player who is short of something; empty when nothing is missing.</summary>
    public static string GetInsufficientString(IReadOnlyList<ItemQuantity>? costComponents) =>
        IndexOfInsufficientComponent(costComponents) is >= 0 and var index
            ? CurrencyUtils.GetInsufficientString(costComponents![index].type, costComponents[index].refId)
            : "";

    /// <summary>All that is missing for a cost, also of what no inventory lists.</summary>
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

    /// <summary>Null when there is no such line at all.</summary>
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
