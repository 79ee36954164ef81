/*
 * Parses the offers in a cooking event's store: the next supply with its unlock price, and two
 * kinds of upgrade box with their prices and weights. Affordable works from these parsed prices,
 * so it yields nothing useful before ParseResponse has run.
 */
namespace Marrowick.Game;

/// <summary>Next supply of a cooking event, and its boxes with random upgrades.</summary>
public sealed class CookingStoreResponse : BaseSuccessResponse
{
    /// <summary>Id of the supply on offer, or 0.</summary>
    public int SupplyId { get; set; }

    public int LastPurchasedSupplyId { get; set; }

    public ItemQuantity[] RandomSupplyUpgradeCost { get; set; } = [];

    public ItemQuantity[] RandomStationUpgradeCost { get; set; } = [];

    /// <summary>Whether no supply can be unlocked at the moment.</summary>
    public bool IsSupplyPurchaseBlocked { get; set; }

    public WeightedPlayerUpgrade[] SupplyUpgradeWeights { get; set; } = [];

    public WeightedPlayerUpgrade[] StationUpgradeWeights { get; set; } = [];

    public ItemQuantity[] NewSupplyUnlockCost { get; set; } = [];

    /// <summary>What the player can pay for, with its price.</summary>
    public IEnumerable<string> Affordable
    {
        // Runs anew on each enumeration, so the result follows the player's funds at that moment.
        // For example, with supply 12 unblocked and affordable, an affordable food box at 30 and
        // no price for the kitchen box, it yields "supply 12" and "food box 30".
        get
        {
            if (!IsSupplyPurchaseBlocked && IsAffordable(NewSupplyUnlockCost))
                yield return $"supply {SupplyId}";
            // IsAffordable is false for an empty price, which keeps index 0 within range. The text
            // shows the first cost item only.
            if (IsAffordable(RandomSupplyUpgradeCost))
                yield return $"food box {RandomSupplyUpgradeCost[0].quantity}";
            if (IsAffordable(RandomStationUpgradeCost))
                yield return $"kitchen box {RandomStationUpgradeCost[0].quantity}";
        }
    }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        SupplyId = parser.GetOptInt("supplyId", 0);
        LastPurchasedSupplyId = parser.GetOptInt("lastPurchasedSupplyId", 0);
        RandomSupplyUpgradeCost = parser.GetParsedObjects("supplyUpgradeBoxCosts", ItemQuantity.Parse);
        RandomStationUpgradeCost = parser.GetParsedObjects("stationUpgradeBoxCosts", ItemQuantity.Parse);
        IsSupplyPurchaseBlocked = parser.GetOptBool("supplyPurchaseBlocked", false);
        // "Suppy" is the server's spelling.
        SupplyUpgradeWeights = parser.GetParsedObjects("weightedSuppyUpgrades", WeightedPlayerUpgrade.Parse);
        StationUpgradeWeights = parser.GetParsedObjects("weightedStationUpgrades", WeightedPlayerUpgrade.Parse);
        NewSupplyUnlockCost = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }

    /// <summary>
    /// An empty price means that nothing is on offer, not that it is free: a missing cost field is
    /// parsed to an empty array.
    /// </summary>
    private static bool IsAffordable(ItemQuantity[] cost) => cost.Length > 0 && PlayerDataUtils.CanAffordCost(cost);
}
