namespace Marrowick.Game;

/// <summary>Upgrade level of a station or supply.</summary>
public abstract class AUpgradeLevel(DictParser parser)
{
    public readonly int level = parser.GetInt("level");

    /// <summary>Price in coins that guests pay.</summary>
    public readonly int payout = parser.GetInt("payout");
    public readonly AssetInfo? storeIcon = parser.GetOptParsedObject("storeIcon", AssetInfo.Parse);

    /// <summary>Price of this level. Levels without one are owned from the start.</summary>
    public readonly ItemQuantity[] cost = parser.GetParsedObjects("cost", ItemQuantity.Parse);

    public int unlockChapterId;
    public int unlockLevelId;

    public int Level => level;

    public int UnlockChapterId => unlockChapterId;

    public int UnlockLevelId => unlockLevelId;

    public ItemQuantity[] Cost => cost;

    public bool HasCost() => cost.Length > 0;

    /// <summary>Applies the unlock level sent by the server.</summary>
    public void SetUnlock(LevelPath levelPath)
    {
        var path = InfiniteQuickPlayLevelSelector.UnlockFirstLevelOrIfAnInfiniteLevelIsSelected(levelPath);
        unlockChapterId = path.chapterId;
        unlockLevelId = path.levelId;
    }
}
