namespace Marrowick.Server;

/// <summary>Boosts that players take into a shift or use during it.</summary>
internal static class Boosts
{
    public const string Type = "boost";

    /// <summary>
    /// Boosts offered before a level: all that help there, in the same order everywhere. Kitchens have their own.
    /// </summary>
    public static IEnumerable<BoostRules> FindForIntro(Turn turn, LevelPath level) => FindOpen(turn, level.VenueId)
        .Where(boost => !boost.IsMicro && boost.OpensAt.CompareTo(level) <= 0)
        .Where(boost => !boost.OnlyPreventsBurning || Menu.Read(turn, level).CanBurn)
        .Where(boost => !boost.IsInFirstVenue || !Kitchens.Has(turn.Rules, level))
        .Where(boost => !boost.OnlyAddsToppings || Kitchens.HasLearnedAny(turn, level))
        .OrderBy(boost => boost.Id);

    /// <summary>Boosts that can be bought and used during the shift, if they help there.</summary>
    /// <param name="isInfinite">True for quick play, which has all unlocked boosts, whatever level it repeats.</param>
    public static IEnumerable<BoostRules> FindForShift(Turn turn, LevelPath level, bool isInfinite) =>
        FindOpen(turn, level.VenueId)
            .Where(boost => boost.IsMicro && (isInfinite || boost.OpensAt.CompareTo(level) <= 0))
            .Where(boost => !boost.OnlyHurriesCook || Menu.Read(turn, level).NeedsCook);

    /// <summary>All boosts of a level, in display order.</summary>
    public static IEnumerable<BoostRules> Find(Turn turn, LevelPath level, bool isInfinite = false) =>
        FindForIntro(turn, level).Concat(FindForShift(turn, level, isInfinite));

    /// <summary>Packages that sell these boosts, in display order.</summary>
    public static IEnumerable<PackageRules> FindPackages(Turn turn, LevelPath level, bool isInfinite) =>
        Find(turn, level, isInfinite)
            .Select(boost => turn.Rules.Get<PackageTable>().Find(boost.PackageId)!);

    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity item) =>
        Array.Find(turn.Rules.Get<BoostTable>().Boosts, boost => boost.Id == item.RefId) is { } boost
        && Ladder.HasOpened(turn, boost.OpensAt);

    /// <summary>
    /// Filters the requested boosts to those that the player can use. The game's own tests request more.
    /// </summary>
    public static BoostRules[] Take(Turn turn, LevelPath level, int[] wanted)
    {
        var taken = FindForIntro(turn, level)
            .Where(boost => wanted.Contains(boost.Id) && Inventory.Count(turn, Type, boost.Id) > 0)
            .ToArray();
        turn.Pay(PriceOf(taken));
        return taken;
    }

    /// <summary>Price of the chosen boosts; they are consumed when the shift starts.</summary>
    public static ItemQuantity[] PriceOf(BoostRules[] taken) => Array.ConvertAll(taken, boost => ItemOf(boost.Id, 1));

    /// <summary>Shortens thinking and eating for guests who are served while an espresso is active.</summary>
    public static Party[] Hurry(Party[] parties, BoostRules[] active, int venueId)
    {
        var delay = FindValue("fixedPartyOrderDelayInMilliseconds");
        var processing = FindValue("fixedPartyProcessingInMilliseconds");
        return delay is null && processing is null ? parties : Array.ConvertAll(parties, Hurry);

        Party Hurry(Party party) => party with
        {
            Orders = Array.ConvertAll(party.Orders, order => order with
            {
                OrderDelayInMilliseconds = delay ?? order.OrderDelayInMilliseconds,
                ProcessingTimeInMilliseconds = processing ?? order.ProcessingTimeInMilliseconds,
            }),
        };

        int? FindValue(string type) => active
            .SelectMany(boost => boost.Effects)
            .FirstOrDefault(effect => effect.Type == type && (effect.Venue == 0 || effect.Venue == venueId))
            ?.Value;
    }

    /// <summary>
    /// Charges for boosts bought during a shift and removes the used ones. Unused ones stay with the player. Never
    /// charges or removes more than the player has.
    /// </summary>
    /// <returns>Number of used boosts by id.</returns>
    public static Dictionary<int, int> Settle(Turn turn, LevelPlay play, ShiftReport report)
    {
        var costs = new List<ItemQuantity>();
        var bought = new Dictionary<int, int>();
        var offered = FindForShift(turn, play.Level, play.IsInfinite).ToDictionary(boost => boost.PackageId, boost => boost.Id);
        foreach (var package in report.Purchases)
        {
            if (offered.TryGetValue(package, out var id)
                && turn.Rules.Get<PackageTable>().Find(package)?.Cost is { } price && Inventory.CanPay(turn, price))
            {
                Pay(price);
                bought[id] = bought.GetValueOrDefault(id) + 1;
            }
        }

        var used = new Dictionary<int, int>();
        foreach (var id in report.Boosts.Select(line => line.Id).Union(bought.Keys))
        {
            var reported = report.Boosts.Where(line => line.Id == id).Sum(line => Math.Max((long)line.Quantity, 0));
            var fresh = bought.GetValueOrDefault(id);
            var count = (int)Math.Min(reported, Inventory.Count(turn, Type, id) + fresh);
            if (count > 0)
                used.Add(id, count);
            if (count > fresh)
                Pay([ItemOf(id, count - fresh)]);
            else
                turn.Grant(ItemOf(id, fresh - count));
        }
        play.Costs = ItemQuantity.Join(costs);
        return used;

        void Pay(ItemQuantity[] price)
        {
            turn.Pay(price);
            costs.AddRange(price);
        }
    }

    private static ItemQuantity ItemOf(int id, int quantity) => new(Type, id, quantity);

    /// <summary>Levels before the boost's first level do not offer it.</summary>
    private static IEnumerable<BoostRules> FindOpen(Turn turn, int venueId) => turn.Rules.Get<BoostTable>().Boosts
        .Where(boost => boost.WorksIn(venueId) && IsOffered(turn, ItemOf(boost.Id, 1)));
}
