namespace Marrowick.Game;

public sealed class SupplyLevel : IUpgradeLevel
{
    public static readonly Func<DictParser, SupplyLevel> Parse = parser => new SupplyLevel(parser);

    public readonly AssetInfo? icon;
    public readonly int level;

    /// <summary>Coins that a guest pays for it.</summary>
    public readonly int payout;
    public int unlockChapterId;
    public int unlockLevelId;
    public readonly AssetInfo? storeIcon;
    public readonly int instantCoins;
    public readonly int instantHearts;

    /// <summary>The price of this level.</summary>
    public readonly ItemQuantity[] cost;
    public int supplyId;

    private SupplyLevel(DictParser parser)
    {
        cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);
        icon = parser.GetOptParsedObject("icon", AssetInfo.Parse);
        payout = parser.GetInt("payout");
        level = parser.GetInt("level");
        unlockChapterId = parser.GetOptInt("unlockChapterId", 0);
        unlockLevelId = parser.GetOptInt("unlockLevelId", 0);
        storeIcon = parser.GetOptParsedObject("storeIcon", AssetInfo.Parse);
        instantCoins = parser.GetOptInt("instantCoins", 0);
        instantHearts = parser.GetOptInt("instantHearts", 0);
    }

    public int Level => level;

    public int UnlockChapterId => unlockChapterId;

    public int UnlockLevelId => unlockLevelId;

    public bool HasCost() => cost.Length > 0;

    public void SetSupplyId(int id) => supplyId = id;

    /// <summary>The server has said where this level unlocks.</summary>
    public void SetUnlock(LevelPath levelPath)
    {
        var path = InfiniteQuickPlayLevelSelector.UnlockFirstLevelOrIfAnInfiniteLevelIsSelected(levelPath);
        unlockChapterId = path.chapterId;
        unlockLevelId = path.levelId;
    }
}
