namespace Marrowick.Game;

/// <summary>The next supply of a cooking event, and its boxes with random upgrades.</summary>
public sealed class CookingStoreResponse : BaseSuccessResponse
{
    /// <summary>On offer; 0 for none.</summary>
    public int SupplyId { get; set; }

    public int LastPurchasedSupplyId { get; set; }

    public ItemQuantity[] RandomSupplyUpgradeCost { get; set; } = [];

    public ItemQuantity[] RandomStationUpgradeCost { get; set; } = [];

    /// <summary>No supply may be unlocked now.</summary>
    public bool IsSupplyPurchaseBlocked { get; set; }

    public WeightedPlayerUpgrade[] SupplyUpgradeWeights { get; set; } = [];

    public WeightedPlayerUpgrade[] StationUpgradeWeights { get; set; } = [];

    public ItemQuantity[] NewSupplyUnlockCost { get; set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        SupplyId = parser.GetOptInt("supplyId", 0);
        LastPurchasedSupplyId = parser.GetOptInt("lastPurchasedSupplyId", 0);
        RandomSupplyUpgradeCost = parser.GetParsedObjects("supplyUpgradeBoxCosts", ItemQuantity.Parse);
        RandomStationUpgradeCost = parser.GetParsedObjects("stationUpgradeBoxCosts", ItemQuantity.Parse);
        IsSupplyPurchaseBlocked = parser.GetOptBool("supplyPurchaseBlocked", false);
        // The server spells it so.
        SupplyUpgradeWeights = parser.GetParsedObjects("weightedSuppyUpgrades", WeightedPlayerUpgrade.Parse);
        StationUpgradeWeights = parser.GetParsedObjects("weightedStationUpgrades", WeightedPlayerUpgrade.Parse);
        NewSupplyUnlockCost = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }
}
