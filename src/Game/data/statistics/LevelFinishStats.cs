namespace Marrowick.Game;

/// <summary>The report of one level, as the server gets it.</summary>
public sealed class LevelFinishStats
{
    public const string kHeartsKey = "hearts";
    public const string kConsumeBoostsKey = "boosts";
    public const string kStorePackageIdsKey = "purchases";
    public const string kColorMatchedPartyIndexes = "colorMatchedPartyIndexes";
    public const string kServedPartyIndexes = "servedPartyIndexes";
    public const string kCollectedLootPartyIndexesKey = "loot";
    public const string kFrenzyTimestampsKey = "frenzy";
    public const string kSuppliesServed = "suppliesServed";
    public const string kStationsUsed = "stationsUsed";

    public Dictionary<string, object?> dictionary = [];
}
