namespace Marrowick.Server;

/// <summary>
/// Morning basket: once bought, it gives a gift a day for a week. Gifts that are not collected are kept.
/// </summary>
internal static class DailyDrip
{
    private const string Type = "dailyDrip";
    private const int PackageId = 5304;

    /// <summary>Never displayed, but the game expects each package in a tile.</summary>
    private const string Tile = "offerBundle";

    /// <summary>Milliseconds by which the game's clock may be ahead.</summary>
    private const int Tolerance = 5000;

    /// <summary>If the member is missing, the game assumes that there is no basket.</summary>
    [AddsTo(AnswerPart.Every)]
    public static object? Describe(Turn turn)
    {
        if (turn.State<DripState>().Current is not { } basket)
            return null;
        var days = turn.Rules.Get<DripTable>().FindDays(basket.DripId);
        return new
        {
            DailyDripStatus = new[]
            {
                new
                {
                    basket.DripId,
                    NextCollectionDay = basket.NextDay,
                    NextCollectionAvailableDate = Calendar.StartOfDay(basket.IsDueOn),
                    DailyDripDays = days,
                },
            },
        };
    }

    [AddsTo(AnswerPart.AfterShift)]
    public static object? DescribeOffer(Turn turn)
    {
        var package = turn.Rules.Get<PackageTable>().Find(PackageId)!;
        return Packages.IsOffered(turn, package, turn.Now)
            ? new { AutoPopStoreTiles = new[] { StoreTile.Make(turn, Tile, [package]) } }
            : null;
    }

    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity drip) =>
        turn.State<DripState>().Current is null
        && turn.State<LevelState>().IsPassed(LevelPath.Parse(turn.Rules.Get<DripTable>().DailyDrip.After));

    [Grants(Type)]
    public static IEnumerable<ItemQuantity>? Begin(Turn turn, ItemQuantity drip)
    {
        turn.State<DripState>().Current = new DripState.Basket(drip.RefId, NextDay: 1, Calendar.DayOf(turn.Now));
        return null;
    }

    /// <summary>Repeated calls return the current state.</summary>
    [Call("game/daily/drip/collect")]
    public static CollectAnswer Collect(Turn turn, CollectRequest request)
    {
        var state = turn.State<DripState>();
        if (state.Current is not { } basket || basket.DripId != request.DripId || request.Day < basket.NextDay)
            return new CollectAnswer([]);
        if (request.Day > basket.NextDay || Calendar.DayOf(turn.Now + Tolerance) < basket.IsDueOn)
            throw new RefusedException($"gift {request.Day} of the basket is still to come");
        var days = turn.Rules.Get<DripTable>().FindDays(basket.DripId);
        turn.Grant(Rewards.ById(days.First(day => day.Number == basket.NextDay).RewardId));
        state.Current = basket.NextDay < days.Length
            ? basket with { NextDay = basket.NextDay + 1, IsDueOn = Calendar.DayOf(turn.Now + Tolerance) + 1 }
            : null;
        return new CollectAnswer(turn.Granted);
    }

    internal sealed record CollectRequest(int DripId, int Day);

    internal sealed record CollectAnswer(ItemQuantity[] Rewards);
}
