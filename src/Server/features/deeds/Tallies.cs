namespace Marrowick.Server;

/// <summary>
/// Counts everything that players do, since their first day. Each news item is counted under a name such as "paid
/// currency 1", "received boost 2", "bought dailyDeals" or "upgraded supply".
/// </summary>
internal static class Tallies
{
    /// <summary>Returns the count so far.</summary>
    public static long Count(Turn turn, string deed) => turn.State<TallyState>().Counts.GetValueOrDefault(deed);

    public static void Add(Turn turn, string deed, long quantity)
    {
        if (quantity != 0)
            turn.State<TallyState>().Counts[deed] = Count(turn, deed) + quantity;
    }

    [Listener]
    public static void Add(Turn turn, ItemsPaid paid)
    {
        foreach (var cost in paid.Costs)
            Add(turn, $"paid {cost.Type} {cost.RefId}", cost.Quantity);
    }

    [Listener]
    public static void Add(Turn turn, ItemReceived received) =>
        Add(turn, $"received {received.Item.Type} {received.Item.RefId}", received.Item.Quantity);

    [Listener]
    public static void Add(Turn turn, Upgraded upgraded) =>
        Add(turn, upgraded.Kind == UpgradeKind.Supply ? "upgraded supply" : "upgraded station", 1);

    [Listener]
    public static void Add(Turn turn, PackageBought bought)
    {
        if (bought.Package.Terms.Tile is { } tile)
            Add(turn, $"bought {tile}", 1);
    }

    [Listener]
    public static void Add(Turn turn, LookBought bought) => Add(turn, "bought look", 1);

    [Listener]
    public static void Add(Turn turn, PlaceBuilt built) => Add(turn, "built place", 1);

    [Listener]
    public static void Add(Turn turn, LevelFinished finished)
    {
        Add(turn, "finished shift", 1);
        Add(turn, "served", finished.Result.Served);
    }
}
