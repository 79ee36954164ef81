namespace Marrowick.Game;

/// <summary>Supplies and stations that take the place of others for a time.</summary>
public static class LimitedTimeIdSwapUtils
{
    /// <summary>−1 when nothing takes the supply's place now.</summary>
    public static int GetActiveSwappedSupplyId(Chapter chapter, int id) =>
        GetActiveTimeLimitedSwappedId(chapter.supplySwaps, id);

    public static int GetActiveTimeLimitedSwappedId(LimitedTimeIdSwap[] swaps, int id)
    {
        if (swaps.Length == 0)
            return -1;
        var now = ServerTimeController.Instance.GetServerDateTime();
        var config = StaticConfigController.Instance.Config;
        return swaps
            .FirstOrDefault(swap => swap.id == id && TagUtils.HasActiveTimeLimitedTag(swap.tags, now, config))
            ?.swapId ?? -1;
    }
}
