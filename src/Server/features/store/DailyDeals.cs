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
        var rules = turn.Rules.Get<StoreTable>().DailyDeals;
        var packages = turn.Rules.Get<PackageTable>();
        var usual = packages.Find(rules.InTurn[0])!;
        var turns = Inventory.HasUnlocked(turn, DealsInTurn) ? Calendar.DayOf(moment) % rules.InTurn.Length : 0;
        var changing = packages.Find(rules.InTurn[turns])!;
        if (rules.ForGuests.Contains(changing.Id))
            changing = FindGuest(turn, moment) ?? usual;
        // A package bought today stays visible until midnight, even if the player has no more use for it.
        var isUsual = !Packages.IsOpen(turn, changing) && !Packages.IsBought(turn, changing, moment);
        return [.. rules.Always.Select(id => packages.Find(id)!), isUsual ? usual : changing];
    }

    /// <summary>
    /// Hearts for a guest who changes daily. A package bought today stays, even if the player meets new guests.
    /// </summary>
    private static PackageRules? FindGuest(Turn turn, long moment)
    {
        var rules = turn.Rules.Get<StoreTable>().DailyDeals;
        var packages = Array.ConvertAll(rules.ForGuests, id => turn.Rules.Get<PackageTable>().Find(id)!);
        var open = packages.Where(package => Packages.IsOpen(turn, package)).ToArray();
        return Array.Find(packages, package => Packages.IsBought(turn, package, moment))
            ?? (open.Length > 0 ? open[Calendar.DayOf(moment) / rules.InTurn.Length % open.Length] : null);
    }
}
