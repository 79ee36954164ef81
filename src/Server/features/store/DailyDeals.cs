namespace Marrowick.Server;

/// <summary>Small packages that change at midnight. Each is sold once a day.</summary>
internal static class DailyDeals
{
    /// <summary>Name of their tile in the shop.</summary>
    public const string Tile = "dailyDeals";

    // Ids in the table of feature unlocks.
    private const int Deals = 7;
    private const int DealsInTurn = 13;

    /// <summary>Empty while they are locked.</summary>
    public static PackageRules[] FindAt(Turn turn, long moment)
    {
        if (!Inventory.HasUnlocked(turn, Deals))
            return [];
        var packages = turn.Rules.Get<PackageTable>();
        var always = turn.Rules.Get<StoreTable>().DailyDeals.Always;
        return [.. always.Select(id => packages.Find(id)!), FindChanging(turn, moment)];
    }

    /// <summary>
    /// The third deal. It is chosen once a day and stays until midnight, whatever the player unlocks meanwhile.
    /// </summary>
    private static PackageRules FindChanging(Turn turn, long moment)
    {
        var (state, day) = (turn.State<StoreState>(), Calendar.DayOf(moment));
        var packages = turn.Rules.Get<PackageTable>();
        var known = state.ChangingDeal is { } last && last.Day == day ? packages.Find(last.PackageId) : null;
        var deal = known ?? Choose(turn, moment);
        // The player may have received its contents elsewhere.
        if (!Packages.IsOpen(turn, deal) && !Packages.IsBought(turn, deal, moment))
            deal = packages.Find(turn.Rules.Get<StoreTable>().DailyDeals.InTurn[0])!;
        if (state.ChangingDeal is not { } before || before.Day <= day)
            state.ChangingDeal = new StoreState.DealOfDay(day, deal.Id);
        return deal;
    }

    private static PackageRules Choose(Turn turn, long moment)
    {
        var rules = turn.Rules.Get<StoreTable>().DailyDeals;
        var packages = turn.Rules.Get<PackageTable>();
        var turns = Inventory.HasUnlocked(turn, DealsInTurn) ? Calendar.DayOf(moment) % rules.InTurn.Length : 0;
        var changing = packages.Find(rules.InTurn[turns])!;
        return rules.ForGuests.Contains(changing.Id)
            ? FindGuest(turn, moment) ?? packages.Find(rules.InTurn[0])!
            : changing;
    }

    /// <summary>Hearts for a guest who changes daily.</summary>
    private static PackageRules? FindGuest(Turn turn, long moment)
    {
        var rules = turn.Rules.Get<StoreTable>().DailyDeals;
        var packages = Array.ConvertAll(rules.ForGuests, id => turn.Rules.Get<PackageTable>().Find(id)!);
        var open = packages.Where(package => Packages.IsOpen(turn, package)).ToArray();
        return open.Length > 0 ? open[Calendar.DayOf(moment) / rules.InTurn.Length % open.Length] : null;
    }
}
