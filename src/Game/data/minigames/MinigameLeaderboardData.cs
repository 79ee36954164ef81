/*
 * Keeps one mini-game's rows, reward tiers and streak bonuses together with the next refresh time
 * and the place the player last saw. The arrays are null until they are assigned, and the lookups
 * treat that like an empty list, returning null or 0 when nothing matches.
 */
namespace Marrowick.Game;

/// <summary>Cached leaderboard of a mini-game.</summary>
public sealed class MinigameLeaderboardData
{
    public string tag = "";
    public MiniGameLeaderboardRow[]? rows;
    public MinigameLeaderboardTier[]? tiers;
    public int lastViewdPlayerPlace;
    public DateTime nextUpdateTime;
    public int bonusStreakNumber;
    public MinigameBonusStreak[]? bonusStreaks;

    /// <summary>
    /// A non-empty tag marks the data as filled in; the pattern also rejects null.
    /// </summary>
    public static bool IsValid(MinigameLeaderboardData? data) => data is { tag.Length: > 0 };

    public MiniGameLeaderboardRow? GetPlayerRowForLeaderboard() =>
        Array.Find(rows ?? [], row => row.IsPlayerRow());

    /// <summary>
    /// Missing tiers count as not ready, but an empty array passes. A tier whose reward was set to
    /// null also counts, since SetReward records the call and not the value.
    /// </summary>
    public bool AreAllTierRewardsSet() => tiers is not null && Array.TrueForAll(tiers, tier => tier.IsRewardSet);

    /// <summary>
    /// Calculated from the next update, not stored: with 15 cache minutes and a next update at
    /// 12:30 it gives 12:15. Without constants both times are the same.
    /// </summary>
    public DateTime GetLastLeaderboardUpdateTime() =>
        nextUpdateTime.AddMinutes(-(StaticConfigController.Instance.GetConstants()?.nipLeaderboardCacheMinutes ?? 0));

    public void SetNextLeaderboardUpdateTime(DateTime time) => nextUpdateTime = time;

    public int GetLastViewedPlayerPlaceForLeaderboard() => lastViewdPlayerPlace;

    public void SetLastViewedPlayerPlaceForLeaderboard(int place) => lastViewdPlayerPlace = place;

    public int GetCurrentBonusStreakNumber() => bonusStreakNumber;

    public MinigameLeaderboardTier? GetRewardTier(int id) => Array.Find(tiers ?? [], tier => tier.tierId == id);

    /// <summary>Returns null for a rank without reward.</summary>
    public MinigameLeaderboardTier? FindTier(int rank) =>
        Array.Find(tiers ?? [], tier => tier.tierId > 0 && tier.min <= rank && rank <= tier.max);

    /// <param name="tier">Number of consecutive rounds.</param>
    public float GetStreakMultiplier(int tier) =>
        tier <= 0 ? 0 : Array.Find(bonusStreaks ?? [], streak => streak.length == tier)?.PercentScoreBonus ?? 0;
}
