using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>What good service is worth in levels that are won by project points.</summary>
public static class NIPProjectPointUtils
{
    public static Constants? GetConstants() => StaticConfigController.Instance.GetConstants();

    public static Currency? GetEventCurrency(int eventId) => LTEventUtils.GetEvent(eventId)?.GetCurrency();

    public static Currency? GetEventStarCurrency(int eventId) => LTEventUtils.GetEvent(eventId)?.GetStarCurrency();

    public static string GetEventCurrencyNameLocId(int eventId, bool plural)
    {
        if (GetEventCurrency(eventId) is not { } currency)
            return $"[1] <<UNKNOWN CURRENCY FOR EVENT: {eventId}>>";
        return plural ? currency.locIdNamePlural : currency.locIdNameSingular;
    }

    /// <summary>Of many, without their number.</summary>
    public static string GetEventCurrencyName(int eventId) =>
        StringManager.Instance.GetString(GetEventCurrencyNameLocId(eventId, plural: true), [""]).Trim();

    public static int GetCoinPoints() => (int)(GetConstants()?.nipEventPointMultiplierCoins ?? 1);

    public static int GetHeartPoints() => (int)(GetConstants()?.nipEventPointMultiplierHearts ?? 1);

    /// <summary>For a party that leaves with a full meter.</summary>
    public static int GetHappyCustomersPoints() => (int)(GetConstants()?.nipEventPointMultiplierMaxHappiness ?? 10);

    public static int GetFastServicePoints() => (int)(GetConstants()?.nipEventPointMultiplierFastService ?? 20);

    /// <summary>For each link of the chain.</summary>
    public static int GetChainBonusPoints() => (int)(GetConstants()?.nipEventPointMultiplierChainNumber ?? 2);

    public static int GetColorMatchPoints() => (int)(GetConstants()?.nipEventPointMultiplierColorMatch ?? 10);

    public static int GetBriskoModePoints() => (int)(GetConstants()?.nipEventPointMultiplierFrenzy ?? 100);

    public static int CalculateCoinPoints(int coins, bool withStreak) => Calculate(coins * GetCoinPoints(), withStreak);

    public static int CalculateHeartPoints(int hearts, bool withStreak) =>
        Calculate(hearts * GetHeartPoints(), withStreak);

    /// <summary>All that a shift has brought.</summary>
    public static int CalculateProjectPoints(LevelStatsComponent stats, bool withStreakBonus)
    {
        var rates = new ProjectPoints(
            GetCoinPoints(), GetHeartPoints(), GetHappyCustomersPoints(), GetFastServicePoints(), GetChainBonusPoints(),
            GetColorMatchPoints(), GetBriskoModePoints());
        var points = rates.Count(
            stats.coinsCollected, stats.heartsCollected, stats.customersServedAtMaxHappiness, stats.fastServiceBonuses,
            stats.chainBonuses, stats.colorMatches, stats.briskoModeTriggers, stats.nipProjectPointsCollected);
        return Calculate(points, withStreakBonus);
    }

    /// <summary>The player's best, or the first goal while that is higher; −1 without either.</summary>
    public static int GetTargetProjectPointsForCurrentLevel() => Math.Max(
        LevelConfigController.Instance.CurrentInitResponse?.PreviousHighBaseScore ?? -1,
        LTEventUtils.GetTargetForCurrentLevel());

    /// <summary>With the bonus for events won in a row.</summary>
    public static int CalculateStreakBonus(int projectPoints) => ProjectPoints.AddBonus(
        projectPoints,
        LTEventManager.IsNIPFeatureAvailable() && LevelSelectionController.Instance.SelectedLTEventInstance is { } instance
            ? instance.GetCurrentBonusStreakMultiplier()
            : 1);

    /// <summary>A fraction; 0 for a tier that gives none.</summary>
    public static float GetStreakMultiplier(LTEventInstance? instance, int streakTier) =>
        streakTier > 0 ? instance?.GetBonusStreak(streakTier)?.percentProjectPointBonus ?? 0 : 0;

    private static int Calculate(int points, bool withStreak) => withStreak ? CalculateStreakBonus(points) : points;
}
