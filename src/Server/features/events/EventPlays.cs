namespace Marrowick.Server;

/// <summary>Daily limit of plays for an event. Additional plays that were won are kept overnight.</summary>
internal static class EventPlays
{
    public const string Type = "cookingPlay";

    /// <summary>Daily plays from the secret menu's pass.</summary>
    private const int PassBonus = 1;

    /// <summary>Cost ids of the day's first refresh and all further ones.</summary>
    private static readonly int[] s_RefreshCostIds = [7021, 7022];

    /// <summary>Free and without effect while there are plays left, since midnight may have renewed them.</summary>
    [Call("game/event/refresh/plays")]
    public static RefreshAnswer Refresh(Turn turn, EventCalls.RunRequest request)
    {
        var run = Events.Find(turn, request.EventId) ?? throw new RefusedException($"there is no event {request.EventId}");
        if (!run.IsOn)
            return new RefreshAnswer(0, [], [], EventExpired: true);
        var plays = Read(turn, run.Row.Terms);
        if (plays.Remaining > 0)
            return new RefreshAnswer(plays.Remaining, [], plays.RefreshCosts, EventExpired: false);
        turn.Pay(plays.RefreshCosts);
        var state = turn.State<PlayState>();
        state.Refreshes++;
        state.Remaining = plays.PerDay;
        return new RefreshAnswer(
            state.Remaining, plays.RefreshCosts, Read(turn, run.Row.Terms).RefreshCosts, EventExpired: false);
    }

    [Grants(Type)]
    public static IEnumerable<ItemQuantity>? Add(Turn turn, ItemQuantity item)
    {
        Renew(turn, PlaysOf(turn)).Remaining += item.Quantity;
        return null;
    }

    /// <summary>The day's bonus play, for a player who is about to get the pass.</summary>
    public static void AddFromPass(Turn turn) => Renew(turn, PlaysOf(turn)).Remaining += PassBonus;

    public static void Take(Turn turn)
    {
        if (Renew(turn, PlaysOf(turn)).Remaining-- < 1)
            throw new RefusedException("no play is left today");
    }

    public static void Return(Turn turn) => turn.State<PlayState>().Remaining++;

    public static PlaysAnswer Read(Turn turn, EventTable.Terms terms)
    {
        var perDay = CountPerDay(turn, terms);
        var state = Renew(turn, perDay);
        return new PlaysAnswer(
            perDay,
            state.Remaining,
            Calendar.StartOfDay(state.Day + 1),
            turn.Rules.Get<CostTable>().Find(s_RefreshCostIds[Math.Min(state.Refreshes, s_RefreshCostIds.Length - 1)]));
    }

    private static int PlaysOf(Turn turn) => turn.Rules.Get<EventTable>().EventTemplates
        .Where(row => row.Terms.PlaysPerDay > 0).Max(row => CountPerDay(turn, row.Terms));

    /// <summary>Includes the bonus from the secret menu.</summary>
    private static int CountPerDay(Turn turn, EventTable.Terms terms) =>
        terms.PlaysPerDay + (turn.State<EpisodeState>().Running is { HasPass: true } ? PassBonus : 0);

    /// <summary>Raises the plays to the daily number when a new day has begun.</summary>
    private static PlayState Renew(Turn turn, int perDay)
    {
        var (state, today) = (turn.State<PlayState>(), Calendar.DayOf(turn.Now));
        if (state.Day != today)
            (state.Day, state.Refreshes, state.Remaining) = (today, 0, Math.Max(state.Remaining, perDay));
        return state;
    }

    /// <param name="Costs">Price paid now for more plays.</param>
    /// <param name="RefreshCosts">Price of more plays the next time.</param>
    internal sealed record RefreshAnswer(
        int NumPlaysRemaining, ItemQuantity[] Costs, ItemQuantity[] RefreshCosts, bool EventExpired)
    {
        /// <summary>Always false: plays can be bought until the end.</summary>
        public bool InsufficientTimeLeft => false;
    }
}
