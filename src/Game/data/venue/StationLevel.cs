namespace Marrowick.Game;

public sealed class StationLevel : IUpgradeLevel
{
    public static readonly Func<DictParser, StationLevel> Parse = parser => new StationLevel(parser);

    public readonly int initialCapacity;
    public readonly int instantCoins;
    public readonly int instantHearts;
    public readonly int level;
    public readonly int maxCapacity;
    public readonly int numColorMatchesToUnlock;
    public readonly int payout;
    public readonly int processingTimeInMilliseconds;

    /// <summary>How long a finished supply stays good; 0 for ever.</summary>
    public readonly int destructionTimeInMilliseconds;
    public int unlockChapterId;
    public int unlockLevelId;
    public readonly AssetInfo? prefab;
    public readonly AssetInfo? storeIcon;
    public readonly float coinMultiplier;
    public readonly float heartMultiplier;
    public readonly int taps;

    /// <summary>-1 until its station takes it.</summary>
    public int stationId = -1;

    /// <summary>The price of this level.</summary>
    public readonly ItemQuantity[] cost;

    private StationLevel(DictParser parser)
    {
        coinMultiplier = parser.GetFloat("coinMultiplier");
        cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);
        heartMultiplier = parser.GetFloat("heartMultiplier");
        initialCapacity = parser.GetInt("initialCapacity");
        instantCoins = parser.GetInt("instantCoins");
        instantHearts = parser.GetInt("instantHearts");
        level = parser.GetInt("level");
        maxCapacity = parser.GetInt("maxCapacity");
        numColorMatchesToUnlock = parser.GetInt("numColorMatchesToUnlock");
        payout = parser.GetInt("payout");
        prefab = parser.GetOptParsedObject("prefab", AssetInfo.Parse);
        processingTimeInMilliseconds = parser.GetOptInt("processingTimeInMilliseconds", 1000);
        destructionTimeInMilliseconds = parser.GetOptInt("destructionTimeInMilliseconds", 0);
        storeIcon = parser.GetOptParsedObject("storeIcon", AssetInfo.Parse);
        taps = parser.GetInt("taps");
        unlockChapterId = parser.GetInt("unlockChapterId");
        unlockLevelId = parser.GetInt("unlockLevelId");
    }

    public int Level => level;

    public int UnlockChapterId => unlockChapterId;

    public int UnlockLevelId => unlockLevelId;

    public ItemQuantity[] Cost => cost;

    public bool HasCost() => cost.Length > 0;

    public void SetStationId(int id) => stationId = id;

    /// <summary>The server has said where this level unlocks.</summary>
    public void SetUnlock(LevelPath levelPath)
    {
        var path = InfiniteQuickPlayLevelSelector.UnlockFirstLevelOrIfAnInfiniteLevelIsSelected(levelPath);
        unlockChapterId = path.chapterId;
        unlockLevelId = path.levelId;
    }

    public override string ToString() => $"StationLevel(level:{level}, prefab:{prefab})";
}
