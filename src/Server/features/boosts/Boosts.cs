namespace Marrowick.Server;

/// <summary>What the player takes into a shift or uses in it.</summary>
internal static class Boosts
{
    public const string Type = "boost";

    private const int IntroSlots = 3;

    /// <summary>What the introduction of a level offers: first what only this venue has use for.</summary>
    public static IEnumerable<BoostRules> FindForIntro(Turn turn, LevelPath level) => FindOpen(turn, level.VenueId)
        .Where(boost => !boost.IsMicro && boost.OpensAt.CompareTo(level) <= 0)
        .OrderBy(boost => boost.IsForAllVenues)
        .ThenBy(boost => boost.Id)
        .Take(IntroSlots);

    /// <summary>What can be bought and used in the middle of the shift.</summary>
    /// <param name="isInfinite">Such a shift has every station that is open, whatever level it repeats.</param>
    public static IEnumerable<BoostRules> FindForShift(Turn turn, LevelPath level, bool isInfinite) =>
        FindOpen(turn, level.VenueId)
            .Where(boost => boost.IsMicro && (isInfinite || boost.OpensAt.CompareTo(level) <= 0));

    /// <summary>The packages that sell all of them, in the order in which a level shows them.</summary>
    public static IEnumerable<PackageRules> FindPackages(Turn turn, LevelPath level, bool isInfinite) =>
        FindForIntro(turn, level).Concat(FindForShift(turn, level, isInfinite))
            .Select(boost => turn.Rules.Get<PackageTable>().Find(boost.PackageId)!);

    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity item) =>
        Array.Find(turn.Rules.Get<BoostTable>().Boosts, boost => boost.Id == item.RefId) is { } boost
        && Ladder.HasOpened(turn, boost.OpensAt);

    /// <summary>Takes those that the player can take along. The game asks for more in its own tests.</summary>
    public static BoostRules[] Take(Turn turn, LevelPath level, int[] wanted)
    {
        var taken = FindForIntro(turn, level)
            .Where(boost => wanted.Contains(boost.Id) && Inventory.Count(turn, Type, boost.Id) > 0)
            .ToArray();
        turn.Pay(PriceOf(taken));
        return taken;
    }

    /// <summary>They are used up with the start of the shift.</summary>
    public static ItemQuantity[] PriceOf(BoostRules[] taken) => Array.ConvertAll(taken, boost => ItemOf(boost.Id, 1));

    /// <summary>Those who are served while an espresso works think and eat as fast as it says.</summary>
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
    /// Pays what a shift has bought, and takes what it has used. What was bought and not used is the player's. Nobody
    /// pays or uses more than he has.
    /// </summary>
    /// <returns>How many he has used, by their ids.</returns>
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

    /// <summary>Older levels stay without what came after them.</summary>
    private static IEnumerable<BoostRules> FindOpen(Turn turn, int venueId) => turn.Rules.Get<BoostTable>().Boosts
        .Where(boost => boost.WorksIn(venueId) && IsOffered(turn, ItemOf(boost.Id, 1)));
}
