namespace Marrowick.Game;

/// <summary>Says what going on can still bring in a shift of an event that can be finished early.</summary>
internal static class FinishInfo
{
    private static StringManager Texts => StringManager.Instance;

    private static LevelOutroController Outro => LevelOutroController.Instance;

    private static string PointIcon => IconUtils.GetIconIdForCurrencyWithId(Outro.PointCurrencyId);

    /// <summary>Points of the shift if it ended now. Guests who are still there pay for what they have got.</summary>
    private static int? Points => Outro is { LevelStats: { } stats, WinCondition: { } goals }
        ? Outro.PTCController.PayToContinueTracker.GetTotalProgressTowardWinCondition(stats, goals)
        : null;

    public static string Describe() =>
        (CookingUtils.IsInCookingLevel() ? DescribeBetterPlaceOfVan() : DescribeNextPlace())
        ?? Texts.GetString("PauseMenu:Finish:Info");

    /// <summary>Also says what the result would be, because the goal bar does not count what guests still have to pay.</summary>
    public static string DescribeWithResult() => Points is { } points
        ? $"{Texts.GetString("Shift:FinishNow:Total", [IconUtils.FormatAmountWithInlineIconTag(PointIcon, points)])}\n{Describe()}"
        : Describe();

    /// <summary>
    /// Returns a text that going on can bring a better place, or null if none is within reach of somebody who earns twice as
    /// fast as before. The best shift counts.
    /// </summary>
    private static string? DescribeBetterPlaceOfVan()
    {
        var earned = (Outro.LevelStats?.coinsCollected ?? 0) + Outro.GetPendingEarningsCount();
        if (CookingUtils.FindRowsAhead(earned) is not [_, ..] ahead
            || Contexts.sharedInstance.game.GetGroup(GameMatcher.LevelTimerStarted).First is not { hasCountdown: true } clock)
            return null;
        var left = CountdownSystem.GetTimeRemaining(clock);
        var length = EndConditionUtils.GetEndConditionTargetForLevel(LevelSelectionController.Instance.SelectedLevel);
        return earned + 2 * earned * left / Math.Max(length - left, 1) > ahead.Min(static row => row.score)
            ? Texts.GetString("PauseMenu:Finish:InfoInEvent")
            : null;
    }

    /// <summary>
    /// Returns what is missing for a better place on the event's leaderboard, or null if none is within reach. The best
    /// shift of each level counts there.
    /// </summary>
    private static string? DescribeNextPlace()
    {
        if (Points is not { } earned)
            return null;
        var before = Math.Max(Outro.PrevWinPointsEarned, 0);
        var others = (LevelOutroController.EventRow?.score ?? 0) - before;
        var ahead = Array.FindAll(LevelOutroController.EventRows, row => row.IsAheadOf(ScoreWith(earned)));
        if (ahead.Length == 0)
            return null;
        // At the pace of this shift.
        var served = Math.Max(Outro.LevelStats!.servedPartyIndexes.Count, 1);
        var reach = (long)earned * (LevelStateUtils.NumParties - served) / served;
        var (missing, target) = (1, ahead.Min(static row => row.score));
        while (missing <= reach && ScoreWith(earned + missing) < target)
            missing++;
        return missing > reach ? null : Texts.GetString(
            "PauseMenu:Finish:NextPlace",
            [
                StringUtils.FormatNumber(ahead.Length),
                $"{IconUtils.FormatInlineIconTag(PointIcon)} {StringUtils.FormatNumber(missing)}",
            ]);

        double ScoreWith(int points) => others + Math.Max(NIPProjectPointUtils.CalculateStreakBonus(points), before);
    }
}
