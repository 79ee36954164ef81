namespace Marrowick.Game;

/// <summary>One level that a station or a supply can be raised to.</summary>
public abstract class AUpgradeLevel(DictParser parser)
{
    public readonly int level = parser.GetInt("level");

    /// <summary>Coins that a guest pays.</summary>
    public readonly int payout = parser.GetInt("payout");
    public readonly AssetInfo? storeIcon = parser.GetOptParsedObject("storeIcon", AssetInfo.Parse);

    /// <summary>The price of this level. Without one it is owned from the start.</summary>
    public readonly ItemQuantity[] cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);

    public int unlockChapterId;
    public int unlockLevelId;

    public int Level => level;

    public int UnlockChapterId => unlockChapterId;

    public int UnlockLevelId => unlockLevelId;

    public ItemQuantity[] Cost => cost;

    public bool HasCost() => cost.Length > 0;

    /// <summary>The server has said where this level unlocks.</summary>
    public void SetUnlock(LevelPath levelPath)
    {
        var path = InfiniteQuickPlayLevelSelector.UnlockFirstLevelOrIfAnInfiniteLevelIsSelected(levelPath);
        unlockChapterId = path.chapterId;
        unlockLevelId = path.levelId;
    }
}
