namespace Marrowick.Server;

/// <summary>Bonus points for doing well in consecutive runs of one kind.</summary>
internal static class Streaks
{
    private const int DaysKept = 50;

    /// <summary>Number of consecutive runs before this one in which the player reached the minimum score.</summary>
    public static int Count(Turn turn, Run run) => Count(turn, run, turn.PlayerId);

    public static int Count(Turn turn, Run run, string playerId)
    {
        var reached = turn.StateOf<PlaceState>(playerId).Reached;
        var count = 0;
        for (var before = Calendar.RunBefore(run); reached.Contains(before.Id); before = Calendar.RunBefore(before))
            count++;
        return Math.Min(count, turn.Rules.Get<BoardTable>().Boards.StreakBonuses.Length);
    }

    /// <summary>Bonus as a fraction of the player's points.</summary>
    public static double FindBonus(Turn turn, Run run) =>
        Count(turn, run) is > 0 and var count ? turn.Rules.Get<BoardTable>().Boards.StreakBonuses[count - 1] : 0;

    public static void Keep(Turn turn, Run run)
    {
        var reached = turn.State<PlaceState>().Reached;
        reached.RemoveAll(id => Calendar.FindRun(id).FirstDay < run.FirstDay - DaysKept);
        if (!reached.Contains(run.Id))
            reached.Add(run.Id);
    }
}
