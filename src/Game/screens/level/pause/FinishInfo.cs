namespace Marrowick.Game;

/// <summary>Says what going on can still bring in a shift of an event that can be finished early.</summary>
internal static class FinishInfo
{
    private static StringManager Texts => StringManager.Instance;

    public static string Describe() => DescribeNextPlace() ?? Texts.GetString("PauseMenu:Finish:InfoInEvent");

    /// <summary>Also says what the guests who are still there will pay, which the goal bar does not count yet.</summary>
    public static string DescribeWithPayments()
    {
        var outro = LevelOutroController.Instance;
        var pending = outro is { LevelStats: { } stats, WinCondition: { } goals }
            ? CountAll(stats, goals) - outro.BaseWinPointsEarned
            : 0;
        if (pending <= 0)
            return Describe();
        var icon = IconUtils.GetIconIdForCurrencyWithId(outro.PointCurrencyId);
        var payments = IconUtils.FormatAmountWithInlineIconTag(icon, pending);
        return $"{Texts.GetString("Shift:FinishNow:Pending", [payments])}\n{Describe()}";
    }

    private static int CountAll(LevelStatsComponent stats, WinConditionComponent goals) =>
        LevelOutroController.Instance.PTCController.PayToContinueTracker.GetTotalProgressTowardWinCondition(stats, goals);

    /// <summary>Returns what is missing for a better place on the level's leaderboard, or null if none is within reach.</summary>
    private static string? DescribeNextPlace()
    {
        var outro = LevelOutroController.Instance;
        if (LevelSelectionController.Instance.SelectedLevel is not { } level
            || outro is not { LevelStats: { } stats, WinCondition: { } goals })
            return null;
        // Guests who are still there pay for what they have got.
        var earned = CountAll(stats, goals);
        var best = Math.Max(NIPProjectPointUtils.CalculateStreakBonus(earned), outro.PrevWinPointsEarned);
        var ahead = Array.FindAll(LevelOutroController.GetLevelRows(level.Path), row => row.IsAheadOf(best));
        if (ahead.Length == 0)
            return null;
        var (missing, target) = (1, ahead.Min(static row => row.score));
        while (NIPProjectPointUtils.CalculateStreakBonus(earned + missing) < target)
            missing++;
        // At the pace of this shift.
        var served = stats.servedPartyIndexes.Count;
        if ((long)missing * served > (long)earned * (LevelStateUtils.NumParties - served))
            return null;
        var icon = IconUtils.GetIconIdForCurrencyWithId(outro.PointCurrencyId);
        return Texts.GetString(
            "PauseMenu:Finish:NextPlace",
            [StringUtils.FormatNumber(ahead.Length), $"{IconUtils.FormatInlineIconTag(icon)} {StringUtils.FormatNumber(missing)}"]);
    }
}
