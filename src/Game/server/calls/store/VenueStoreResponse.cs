/*
 * Holds the parsed contents of a venue's store: recommended offers, milestone progress, upgrades
 * on offer and the player's current levels. ParseResponse fills each property from one field of
 * the response. The collected milestones and the completed count can be set from outside, and the
 * hero package can be replaced, so these three may later differ from what the server sent.
 */
namespace Marrowick.Game;

/// <summary>Offers in the store of a venue, and what the player already has.</summary>
public sealed class VenueStoreResponse : BaseSuccessResponse
{
    public VenueStoreRecommendedItem[] DesignRecommendations { get; private set; } = [];

    /// <summary>One list per slot.</summary>
    public List<List<VenueStoreRecommendedItem>> UsageRecommendations { get; private set; } = [];

    public VenueStoreRecommendedItem[] FallbackRecommendations { get; private set; } = [];

    public StorePackage? HeroPackage { get; private set; }

    public UpgradeMilestone[] UpgradeMilestones { get; private set; } = [];

    public int[] MilestonesCollected { get; set; } = [];

    public int NumUpgradesCompleted { get; set; }

    public int TotalNumUpgrades { get; private set; }

    // Available levels with their unlock requirements, keyed by the id of the upgraded object.
    public Dictionary<int, PlayerUpgrade> StationUpgrades { get; private set; } = [];

    public Dictionary<int, PlayerUpgrade> SupplyUpgrades { get; private set; } = [];

    /// <summary>
    /// Each character has a list here, whereas the two dictionaries above hold a single upgrade per
    /// id.
    /// </summary>
    public Dictionary<int, List<CharacterVenueUpgrade>> CharacterLoyaltyUpgrades { get; private set; } = [];

    // Player's current levels.
    public Dictionary<int, PlayerUpgrade> CurrentStations { get; private set; } = [];

    public Dictionary<int, PlayerUpgrade> CurrentSupplies { get; private set; } = [];

    public Dictionary<int, PlayerUpgrade> CurrentCharacterUpgrades { get; private set; } = [];

    public Dictionary<int, PlayerUpgrade> CurrentCharacterLoyaltyLevels { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        DesignRecommendations = parser.GetParsedObjects("design", VenueStoreRecommendedItem.Parse);
        UsageRecommendations = parser.GetParsedObjectsIn2DList("slots", VenueStoreRecommendedItem.Parse);
        FallbackRecommendations = parser.GetParsedObjects("fallbackUpgrades", VenueStoreRecommendedItem.Parse);
        HeroPackage = parser.GetOptParsedObject("hero", StorePackage.Parse);
        UpgradeMilestones = parser.GetParsedObjects("milestones", UpgradeMilestone.Parse);
        MilestonesCollected = parser.GetIntArray("milestonesCollected");
        // Both counts are optional: a response without them gives 0 completed of 0 in total, so
        // code that divides by the total must allow for zero.
        NumUpgradesCompleted = parser.GetOptInt("numberOfUpgradesCompleted", 0);
        TotalNumUpgrades = parser.GetOptInt("totalNumberOfUpgrades", 0);
        StationUpgrades = parser.GetParsedObjectsWithIntId("stationUpgrades", PlayerUpgrade.Parse);
        SupplyUpgrades = parser.GetParsedObjectsWithIntId("supplyUpgrades", PlayerUpgrade.Parse);
        // The short field names hold the player's levels, those ending in "Upgrades" the levels on
        // offer. Swapping two would still compile, as the dictionaries have the same type.
        CurrentStations = parser.GetParsedObjectsWithIntId("stations", PlayerUpgrade.Parse);
        CurrentSupplies = parser.GetParsedObjectsWithIntId("supplies", PlayerUpgrade.Parse);
        CurrentCharacterUpgrades = parser.GetParsedObjectsWithIntId("characters", PlayerUpgrade.Parse);
        CurrentCharacterLoyaltyLevels =
            parser.GetParsedObjectsWithIntId("characterLoyaltyLevels", PlayerUpgrade.Parse);
        CharacterLoyaltyUpgrades = CharacterVenueUpgradeWithIntId.ReadByCharacter(parser, "characterVenueUpgrades");
    }

    /// <summary>
    /// Replaces the parsed package, or removes it when given null. Parsing again would overwrite
    /// the replacement.
    /// </summary>
    public void OverrideHeroPackage(StorePackage? package) => HeroPackage = package;
}
