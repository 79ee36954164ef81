namespace Marrowick.Game;

/// <summary>What good service is worth in levels that are won by project points.</summary>
public static class NIPProjectPointUtils
{
    private static Constants? Rates => StaticConfigController.Instance.GetConstants();

    public static int GetCoinPoints() => (int)(Rates?.nipEventPointMultiplierCoins ?? 1);

    public static int GetHeartPoints() => (int)(Rates?.nipEventPointMultiplierHearts ?? 1);

    /// <summary>For a party that leaves with a full meter.</summary>
    public static int GetHappyCustomersPoints() => (int)(Rates?.nipEventPointMultiplierMaxHappiness ?? 10);

    public static int GetFastServicePoints() => (int)(Rates?.nipEventPointMultiplierFastService ?? 20);

    /// <summary>For each link of the chain.</summary>
    public static int GetChainBonusPoints() => (int)(Rates?.nipEventPointMultiplierChainNumber ?? 2);

    public static int GetColorMatchPoints() => (int)(Rates?.nipEventPointMultiplierColorMatch ?? 10);

    public static int GetBriskoModePoints() => (int)(Rates?.nipEventPointMultiplierFrenzy ?? 100);

    public static int CalculateCoinPoints(int coins, bool withStreak) => Calculate(coins * GetCoinPoints(), withStreak);

    public static int CalculateHeartPoints(int hearts, bool withStreak) =>
        Calculate(hearts * GetHeartPoints(), withStreak);

    /// <summary>The player's best, or the first goal while that is higher; −1 without either.</summary>
    public static int GetTargetProjectPointsForCurrentLevel() => Math.Max(
        LevelConfigController.Instance.CurrentInitResponse?.PreviousHighBaseScore ?? -1,
        LevelSelectionController.Instance.SelectedLevel?.winConditions.FirstOrDefault()?.target ?? -1);

    /// <summary>With the bonus for events won in a row.</summary>
    [Unbuilt("events")]
    public static int CalculateStreakBonus(int projectPoints) => projectPoints;

    private static int Calculate(int points, bool withStreak) => withStreak ? CalculateStreakBonus(points) : points;
}
