/*
 * Looks up which supply or station stands in for another at the moment. A swap counts while one of
 * its tags is active by the server's clock, which is read anew on each check, so results can
 * change between calls.
 */
namespace Marrowick.Game;

/// <summary>Supplies and stations that temporarily replace others.</summary>
public static class LimitedTimeIdSwapUtils
{
    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Returns the temporary replacement of a supply, or −1.</summary>
    public static int GetActiveSwappedSupplyId(Chapter chapter, int id) =>
        GetActiveTimeLimitedSwappedId(chapter.supplySwaps, id);

    public static int GetActiveSwappedStationId(Chapter chapter, int id) =>
        GetActiveTimeLimitedSwappedId(chapter.stationSwaps, id);

    /// <summary>
    /// The first active swap in array order wins. If id 7 has an inactive swap to 40 and then an
    /// active one to 41, the result is 41.
    /// </summary>
    public static int GetActiveTimeLimitedSwappedId(LimitedTimeIdSwap[] swaps, int id)
    {
        foreach (var swap in swaps)
        {
            if (swap.id == id && IsActive(swap))
                return swap.swapId;
        }
        return -1;
    }

    /// <summary>
    /// Supply swaps come before station swaps, so their tag is preferred when both are active.
    /// </summary>
    public static Tag? GetActiveSwapTagForChapter(Chapter chapter) => chapter.supplySwaps.Concat(chapter.stationSwaps)
        .Select(swap => TagUtils.GetActiveTimeLimitedTag(swap.tags, Now, StaticConfigController.Instance.Config))
        .FirstOrDefault(tag => tag is not null);

    /// <summary>Returns true for a temporary replacement outside its period.</summary>
    public static bool IsInactiveLimitedTimeSupplyId(Venue venue, int supplyId) =>
        venue.chapters.Values.SelectMany(chapter => chapter.supplySwaps).FirstOrDefault(swap => swap.swapId == supplyId)
            is { } first && !IsActive(first);

    private static bool IsActive(LimitedTimeIdSwap swap) =>
        TagUtils.HasActiveTimeLimitedTag(swap.tags, Now, StaticConfigController.Instance.Config);
}
