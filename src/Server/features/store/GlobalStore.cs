namespace Marrowick.Server;

/// <summary>Shop of the town.</summary>
internal static class GlobalStore
{
    private const string Bank = "iapBank";

    // Ids of currencies.
    private const int Coins = 1;
    private const int Gems = 2;

    /// <summary>Packages for players who lack coins.</summary>
    private static readonly int[] s_CoinPackages = [3101, 3102, 3103, 3104];

    /// <summary>Packages for players who lack pearls. They are always among the daily deals.</summary>
    private static readonly int[] s_GemPackages = [3301, 3302];

    /// <summary>Package that the game opens by itself from time to time.</summary>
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

    /// <summary>
    /// Offers for a player who cannot afford something. The game has room for the first ones: those that are enough, from
    /// the smallest on, then the largest of the others.
    /// </summary>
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
            .OrderBy(Rank)
            .ToArray();
        return new TilesAnswer(packages.Length > 0 ? [StoreTile.Make(turn, Bank, packages)] : []);

        int Rank(PackageRules package)
        {
            var given = turn.Rules.Get<RewardTable>().ContentsOf(package.Id)[0];
            var isEnough = request.CurrenciesNeeded.Any(
                need => need.RefId == given.RefId && need.Quantity <= given.Quantity);
            return isEnough ? given.Quantity : int.MaxValue - given.Quantity;
        }
    }

    [AddsTo(AnswerPart.AfterShift)]
    public static object? DescribePopUps(Turn turn)
    {
        var hamper = turn.Rules.Get<PackageTable>().Find(MarketHamper)!;
        return Packages.IsOffered(turn, hamper, turn.Now)
            ? new { AutoPopStoreTiles = new[] { StoreTile.Make(turn, hamper.Terms.Tile!, [hamper]) } }
            : null;
    }

    /// <summary>Daily deals stay visible after purchase.</summary>
    private static IEnumerable<PackageRules> FindPackages(Turn turn, string tile) => tile == DailyDeals.Tile
        ? DailyDeals.FindAt(turn, turn.Now)
        : turn.Rules.Get<PackageTable>().Packages
            .Where(package => package.Terms.Tile == tile && Packages.IsOffered(turn, package, turn.Now));

    internal sealed record MoreRequest(ItemQuantity[] CurrenciesNeeded);

    internal sealed record TilesAnswer(StoreTile[] Tiles)
    {
        /// <summary>Null: the game keeps its present ones.</summary>
        public Collections.StatusAnswer[]? Collections { get; init; }
    }
}
