/*
 * Holds the figures of a station at one upgrade level, on top of what the base class reads from
 * the same row. Parse creates it from a row that does not supply the station's id here, so the
 * Station constructor adds that afterwards through SetStationId.
 */
namespace Marrowick.Game;

public sealed class StationLevel : AUpgradeLevel
{
    public static readonly Func<DictParser, StationLevel> Parse = parser => new StationLevel(parser);

    public readonly int initialCapacity;
    public readonly int instantCoins;
    public readonly int instantHearts;
    public readonly int maxCapacity;
    public readonly int numColorMatchesToUnlock;
    public readonly int processingTimeInMilliseconds;

    /// <summary>Time until a finished supply spoils, or 0 for never.</summary>
    public readonly int destructionTimeInMilliseconds;
    public readonly AssetInfo? prefab;
    public readonly float coinMultiplier;
    public readonly float heartMultiplier;
    public readonly int taps;

    /// <summary>-1 until the level is assigned to its station.</summary>
    public int stationId = -1;

    private StationLevel(DictParser parser) : base(parser)
    {
        coinMultiplier = parser.GetFloat("coinMultiplier");
        heartMultiplier = parser.GetFloat("heartMultiplier");
        initialCapacity = parser.GetInt("initialCapacity");
        instantCoins = parser.GetInt("instantCoins");
        instantHearts = parser.GetInt("instantHearts");
        maxCapacity = parser.GetInt("maxCapacity");
        numColorMatchesToUnlock = parser.GetInt("numColorMatchesToUnlock");
        prefab = parser.GetOptParsedObject("prefab", AssetInfo.Parse);
        // Without an entry, processing takes 1000 ms, so a level that works at once needs an
        // explicit 0. The destruction time below defaults to 0 instead.
        processingTimeInMilliseconds = parser.GetOptInt("processingTimeInMilliseconds", 1000);
        destructionTimeInMilliseconds = parser.GetOptInt("destructionTimeInMilliseconds", 0);
        taps = parser.GetInt("taps");
        // The two unlock fields are inherited and writable. They are read here without a default,
        // whereas SupplyLevel falls back to 0.
        unlockChapterId = parser.GetInt("unlockChapterId");
        unlockLevelId = parser.GetInt("unlockLevelId");
    }

    /// <summary>
    /// Called by the Station constructor for the levels that made it into its table.
    /// </summary>
    public void SetStationId(int id) => stationId = id;

    public override string ToString() => $"StationLevel(level:{level}, prefab:{prefab})";
}
