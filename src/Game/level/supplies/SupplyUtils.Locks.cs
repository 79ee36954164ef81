/*
 * Combines supply config with the player's progress to tell which supplies are locked, swapped or
 * open to upgrades. The unlock condition of a supply sits in its first level, which FirstLevelOf
 * reads. IsSupplyLocked lets an owned level in the current venue override that condition, and
 * otherwise leaves the decision to IsSupplyLevelLocked, which asks LevelSelectionController. The
 * chapter queries work from config and, for swaps, the given time.
 */
namespace Marrowick.Game;

/// <summary>Which supplies the player has unlocked and can upgrade.</summary>
public static partial class SupplyUtils
{
    /// <summary>
    /// An id without config counts as locked.
    /// </summary>
    public static bool IsSupplyLocked(int supplyId) =>
        Config.GetSupplyById(supplyId) is not { } supply || IsSupplyLocked(supply);

    /// <summary>Returns whether the store shows the supply as locked: neither owned nor reached yet.</summary>
    public static bool IsSupplyLocked(Supply supply) =>
        FirstLevelOf(supply) is not { } first
        || (PlayerData.GetCurrentVenueProgress()?.supplies.GetValueOrDefault(supply.id) is not { level: > 0 }
            && IsSupplyLevelLocked(supply, first));

    /// <summary>
    /// A zero in either unlock id means that there is no condition, so chapter 0 with level 5 is
    /// not locked. A null supply or level is not locked either; IsSupplyLocked handles a missing
    /// first level before it calls this.
    /// </summary>
    public static bool IsSupplyLevelLocked(Supply? supply, SupplyLevel? supplyLevel) =>
        supply is not null && supplyLevel is { unlockChapterId: not 0, unlockLevelId: not 0 }
        && !LevelSelectionController.IsFiniteLevelUnlocked(
            supply.venueId, supplyLevel.unlockChapterId, supplyLevel.unlockLevelId);

    public static int GetUnlockChapterId(Supply supply) => FirstLevelOf(supply)?.unlockChapterId ?? -1;

    public static bool SupplyAppearsInChapterType(int supplyId, Venue venue, ChapterType chapterType) =>
        venue.chapters.Values.Any(chapter => chapter.type == chapterType && chapter.supplyIds.Contains(supplyId));

    /// <summary>
    /// With includingSwaps, a supply also counts if it appears only as the replacement in a swap.
    /// </summary>
    public static bool SupplyAppearsInAnyChapter(int supplyId, Venue venue, bool includingSwaps) =>
        venue.chapters.Values.Any(chapter => chapter.supplyIds.Contains(supplyId)
            || (includingSwaps && chapter.supplySwaps.Any(swap => swap.swapId == supplyId)));

    /// <summary>Returns the temporary replacement of the supply in the chapter, or null.</summary>
    public static Supply? GetSupplySwap(int supplyId, ChapterPath inChapter, DateTime now) =>
        Config.GetChapterByPath(inChapter)?.supplySwaps
            .Where(swap => swap.id == supplyId)
            .Where(swap => swap.tags.Length == 0 || TagUtils.HasActiveTimeLimitedTag(swap.tags, now, Config.Config))
            .Select(swap => Config.GetSupplyById(swap.swapId))
            .FirstOrDefault(supply => supply is not null);

    /// <summary>
    /// Takes the number of configured levels as the highest level, and 0 for an unknown id.
    /// </summary>
    public static int GetMaxLevelForSupply(int supplyId) => Config.GetSupplyById(supplyId)?.levels.Count ?? 0;

    /// <summary>
    /// Returns the base supplies of everything served in the chapter that have further upgrade levels.
    /// </summary>
    public static List<Supply> GetValidSupplyUpgrades(Venue? venue, Chapter? chapter)
    {
        if (venue is null || chapter is null)
            return [];
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId();
        var upgrades = new List<Supply>();
        foreach (var served in Config.GetAllSuppliesForChapter(venue.id, chapter.id))
        {
            foreach (var supply in BaseSuppliesOf(served.id, Config))
            {
                // Contains keeps a base supply shared by several dishes from being listed twice.
                // Candidates come from the given venue's chapter but must belong to the selected
                // venue. The error is limited to supplies other than the served one, such as a
                // composite's part from elsewhere.
                if (supply.venueId == venueId && supply.levels.Count > 1 && !upgrades.Contains(supply))
                    upgrades.Add(supply);
                else if (supply.venueId != venueId && supply != served)
                    DebugUtils.LogError("A supply in chapter supply Ids has the wrong venue specified");
            }
        }
        return upgrades;
    }

    private static SupplyLevel? FirstLevelOf(Supply supply)
    {
        var first = supply.GetFirstLevel();
        // Callers still have to handle the null: IsSupplyLocked then reports locked, and
        // GetUnlockChapterId returns -1.
        if (first is null)
            DebugUtils.LogError($"Supply level 1 not defined: {supply}");
        return first;
    }
}
