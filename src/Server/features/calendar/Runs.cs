namespace Marrowick.Server;

/// <summary>Tracks the runs that a player takes part in, and settles them after their end.</summary>
internal static class Runs
{
    /// <summary>
    /// Registers the player for the run. After its end, functions marked with <see cref="SettlesAttribute"/> are called
    /// before the player's next call.
    /// </summary>
    public static void Join(Turn turn, Run run)
    {
        var joined = turn.State<CalendarState>().Runs;
        if (!joined.Exists(known => known.Run == run))
            joined.Add(new CalendarState.JoinedRun { Run = run });
    }

    /// <summary>Settles ended runs, in the order of their ends.</summary>
    public static void Settle(Turn turn, Features features)
    {
        var joined = turn.State<CalendarState>().Runs;
        var ended = joined.FindAll(known => known.Run.End <= turn.Now);
        var due =
            from known in ended
            from rule in features.SettlingRulesFor(known.Run.Kind)
            let moment = known.Run.End + rule.Mark.Delay
            where moment > known.SettledAt && moment <= turn.Now
            orderby moment
            select (rule.Method, known.Run);
        foreach (var (method, run) in due.ToArray())
            Features.Invoke(method, turn, run);
        foreach (var known in ended)
        {
            known.SettledAt = turn.Now;
            var rules = features.SettlingRulesFor(known.Run.Kind);
            if (rules.All(rule => known.Run.End + rule.Mark.Delay <= turn.Now))
                joined.Remove(known);
        }
    }
}
