namespace Marrowick.Server;

/// <summary>The shop of the whole town.</summary>
internal static class GlobalStore
{
    private const string Bank = "iapBank";

    // Currencies.
    private const int Coins = 1;
    private const int Gems = 2;

    /// <summary>Packages for those who lack coins.</summary>
    private static readonly int[] s_CoinPackages = [3101, 3102, 3103, 3104];

    /// <summary>Those for whoever lacks gems. They are among the deals of each day.</summary>
    private static readonly int[] s_GemPackages = [3301, 3302];

    /// <summary>The package that opens by itself now and then.</summary>
    private const int MarketHamper = 3401;

    [Call("game/store/global")]
    public static TilesAnswer Show(Turn turn) => new(
    [
        .. turn.Rules.Get<StoreTable>().StoreTiles
            .Select(tile => StoreTile.Make(turn, tile.Name, FindPackages(turn, tile.Name)))
            .Where(tile => tile.Packages.Length > 0),
    ])
    {
        Collections = Marrowick.Server.Collections.DescribeAll(turn),
    };

    /// <summary>For a player who cannot pay for something else.</summary>
    [Call("game/store/more/offers")]
    public static TilesAnswer ShowMore(Turn turn, MoreRequest request)
    {
        int[] helpful =
        [
            .. request.CurrenciesNeeded.SelectMany(need => need.RefId switch
            {
                Coins => s_CoinPackages,
                Gems => s_GemPackages,
                _ => [],
            }),
        ];
        var packages = turn.Rules.Get<PackageTable>().Packages
            .Where(package => helpful.Contains(package.Id) && Packages.IsOffered(turn, package, turn.Now))
            .ToArray();
        return new TilesAnswer(packages.Length > 0 ? [StoreTile.Make(turn, Bank, packages)] : []);
    }

    [AddsTo(AnswerPart.Login)]
    public static object? DescribePopUps(Turn turn)
    {
        var hamper = turn.Rules.Get<PackageTable>().Find(MarketHamper)!;
        return Packages.IsOffered(turn, hamper, turn.Now)
            ? new { AutoPopStoreTiles = new[] { StoreTile.Make(turn, hamper.Terms.Tile!, [hamper]) } }
            : null;
    }

    /// <summary>Deals stay in the shop when they are bought.</summary>
    private static IEnumerable<PackageRules> FindPackages(Turn turn, string tile) => tile == DailyDeals.Tile
        ? DailyDeals.FindAt(turn, turn.Now)
        : turn.Rules.Get<PackageTable>().Packages
            .Where(package => package.Terms.Tile == tile && Packages.IsOffered(turn, package, turn.Now));

    internal sealed record MoreRequest(ItemQuantity[] CurrenciesNeeded);

    internal sealed record TilesAnswer(StoreTile[] Tiles)
    {
        /// <summary>None: the game goes on with those that it knows.</summary>
        public Collections.StatusAnswer[]? Collections { get; init; }
    }
}
