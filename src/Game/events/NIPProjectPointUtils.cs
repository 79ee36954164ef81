/*
 * Turns what happened in a shift into project points, and supplies the names of event currencies
 * and the score to beat. The rates come from the static constants, with a fallback when those are
 * not loaded. CalculateProjectPoints hands rates and counts to ProjectPoints, while coins and
 * hearts can also be converted singly. These totals pass through Calculate, which applies the
 * streak bonus of the selected run on request.
 */
using Marrowick.Protocol;

namespace Marrowick.Game;

/// <summary>Points for good service in levels that are won by project points.</summary>
public static class NIPProjectPointUtils
{
    public static Constants? GetConstants() => StaticConfigController.Instance.GetConstants();

    public static Currency? GetEventCurrency(int eventId) => LTEventUtils.GetEvent(eventId)?.GetCurrency();

    public static Currency? GetEventStarCurrency(int eventId) => LTEventUtils.GetEvent(eventId)?.GetStarCurrency();

    /// <summary>
    /// An unknown event or one without a currency yields a marker text with the event id instead of
    /// null, so the gap is visible.
    /// </summary>
    public static string GetEventCurrencyNameLocId(int eventId, bool plural)
    {
        if (GetEventCurrency(eventId) is not { } currency)
            return $"[1] <<UNKNOWN CURRENCY FOR EVENT: {eventId}>>";
        return plural ? currency.locIdNamePlural : currency.locIdNameSingular;
    }

    /// <summary>Plural name, without an amount.</summary>
    public static string GetEventCurrencyName(int eventId) =>
        StringManager.Instance.GetString(GetEventCurrencyNameLocId(eventId, plural: true), [""]).Trim();

    /// <summary>
    /// Without constants the rate is 1. The cast cuts off a fraction instead of rounding, so a
    /// multiplier of 2.5 would count as 2; the other rates below are read the same way.
    /// </summary>
    public static int GetCoinPoints() => (int)(GetConstants()?.nipEventPointMultiplierCoins ?? 1);

    public static int GetHeartPoints() => (int)(GetConstants()?.nipEventPointMultiplierHearts ?? 1);

    /// <summary>Points for a party that leaves with full hearts.</summary>
    public static int GetHappyCustomersPoints() => (int)(GetConstants()?.nipEventPointMultiplierMaxHappiness ?? 10);

    public static int GetFastServicePoints() => (int)(GetConstants()?.nipEventPointMultiplierFastService ?? 20);

    /// <summary>Points per link of a chain.</summary>
    public static int GetChainBonusPoints() => (int)(GetConstants()?.nipEventPointMultiplierChainNumber ?? 2);

    public static int GetColorMatchPoints() => (int)(GetConstants()?.nipEventPointMultiplierColorMatch ?? 10);

    public static int GetBriskoModePoints() => (int)(GetConstants()?.nipEventPointMultiplierFrenzy ?? 100);

    /// <summary>
    /// The rate is applied before the bonus: 30 coins at the fallback rate of 1 give 30 points, and
    /// the streak works on those 30.
    /// </summary>
    public static int CalculateCoinPoints(int coins, bool withStreak) => Calculate(coins * GetCoinPoints(), withStreak);

    public static int CalculateHeartPoints(int hearts, bool withStreak) =>
        Calculate(hearts * GetHeartPoints(), withStreak);

    /// <summary>Total points of a shift.</summary>
    public static int CalculateProjectPoints(LevelStatsComponent stats, bool withStreakBonus)
    {
        // Rates are passed by position and are all integers, so the compiler would not notice two
        // that changed places.
        var rates = new ProjectPoints(
            GetCoinPoints(), GetHeartPoints(), GetHappyCustomersPoints(), GetFastServicePoints(), GetChainBonusPoints(),
            GetColorMatchPoints(), GetBriskoModePoints());
        // The counts follow the same order as the rates. The last one, nipProjectPointsCollected,
        // is already in points and has no rate of its own.
        var points = rates.Count(
            stats.coinsCollected, stats.heartsCollected, stats.customersServedAtMaxHappiness, stats.fastServiceBonuses,
            stats.chainBonuses, stats.colorMatches, stats.briskoModeTriggers, stats.nipProjectPointsCollected);
        // The bonus is applied once, to the sum of the whole shift.
        return Calculate(points, withStreakBonus);
    }

    /// <summary>Returns the player's best score or the first goal, whichever is higher; −1 without either.</summary>
    public static int GetTargetProjectPointsForCurrentLevel() => Math.Max(
        LevelConfigController.Instance.CurrentInitResponse?.PreviousHighBaseScore ?? -1,
        LTEventUtils.GetTargetForCurrentLevel());

    /// <summary>Bonus for successful runs in a row.</summary>
    public static int CalculateStreakBonus(int projectPoints) => ProjectPoints.AddBonus(
        projectPoints,
        LTEventManager.IsNIPFeatureAvailable() && LevelSelectionController.Instance.SelectedLTEventInstance is { } instance
            ? instance.GetCurrentBonusStreakMultiplier()
            : 1);

    /// <summary>Returns a fraction, or 0 for a tier without a bonus.</summary>
    public static float GetStreakMultiplier(LTEventInstance? instance, int streakTier) =>
        streakTier > 0 ? instance?.GetBonusStreak(streakTier)?.percentProjectPointBonus ?? 0 : 0;

    /// <summary>
    /// The result of CalculateStreakBonus replaces the points and is not added to them, so it has
    /// to be the full total with the bonus included. Without a streak the points pass through
    /// unchanged.
    /// </summary>
    private static int Calculate(int points, bool withStreak) => withStreak ? CalculateStreakBonus(points) : points;
}
