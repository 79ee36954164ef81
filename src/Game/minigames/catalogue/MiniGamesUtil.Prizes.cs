namespace Marrowick.Game;

/// <remarks>Rewards for leaderboard places, and when they are given out. Places start at 1.</remarks>
public static partial class MiniGamesUtil
{
    /// <summary>Delay after the end, so that late results still count.</summary>
    private const double SecondsUntilRewards = 1.5 * LTEventInstance.kServerTimeLeniencyAdjustment_MS / 1000;

    /// <summary>Last place for each picture. Pictures are named after the first place.</summary>
    private static readonly (int LastRank, int Picture)[] s_Prizes =
        [(2, 1), (3, 3), (6, 4), (10, 7), (25, 11), (35, 26), (50, 36)];

    public static AssetInfo? GetPrizeRewardAsset(int rank)
    {
        var prize = Array.Find(s_Prizes, prize => rank >= 1 && rank <= prize.LastRank);
        return prize.Picture == 0 ? null : new AssetInfo("bundle_minigames", $"minigame_grand_prize{prize.Picture}");
    }

    /// <summary>In percent.</summary>
    public static int GetDiscountForRank(int rank) => rank switch
    {
        1 => 20,
        2 => 15,
        3 => 10,
        _ => 0,
    };

    public static int GetTotemMinutesForRank(int rank) => rank switch
    {
        >= 1 and <= 3 => 30,
        >= 4 and <= 10 => 15,
        _ => 0,
    };

    public static bool WillGetGrandPrizeTotem(int rank) => GetTotemMinutesForRank(rank) > 0;

    public static bool WillGetGrandPrizeSMDiscount(int rank) => GetDiscountForRank(rank) > 0;

    /// <returns>In seconds; −1 when there is no such leaderboard.</returns>
    public static double GetTimeUntilRewardCollectionAllowed(string tag, DateTime now) =>
        FindTag(tag) is null ? -1 : Math.Max((GetEventEndTimeForRewards(tag) - now).TotalSeconds, 0);

    public static DateTime GetEventEndTimeForRewards(string tag) =>
        FindTag(tag)?.dateRange.endDate.AddSeconds(SecondsUntilRewards) ?? DateTime.MinValue;

    private static Tag? FindTag(string tag) => StaticConfigController.Instance.Config?.GetTag(tag);
}
