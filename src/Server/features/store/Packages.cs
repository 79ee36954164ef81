/*
 * Decides whether a package can be bought at a given moment, sells it and describes it for the
 * game. Buy checks IsOffered and passes the accepted moment to Sell, which takes the payment,
 * counts the purchase and grants the reward. StoreState.Bought links the steps: Note writes period
 * and count, IsBought reads them. DailyDeals.FindAt relies on IsOpen and IsBought rather than
 * IsOffered, which would call it back.
 */
namespace Marrowick.Server;

/// <summary>Offers and sells packages.</summary>
internal static class Packages
{
    [Call("game/store/purchase")]
    public static PurchaseAnswer Buy(Turn turn, PurchaseRequest request)
    {
        var package = turn.Rules.Get<PackageTable>().Find(request.StorePackageId)
            ?? throw new RefusedException($"there is no package {request.StorePackageId}");
        if (package.Terms.IsDoor)
            throw new RefusedException($"package {package.Id} is not for sale");
        // The second try accepts a package whose day or week ended less than the grace time ago,
        // and counts it for that earlier period. It does not get round a limit reached today,
        // because IsBought also respects purchases of later periods.
        return IsOffered(turn, package, turn.Now) ? Sell(turn, package, turn.Now)
            : IsOffered(turn, package, turn.Now - Calendar.Grace) ? Sell(turn, package, turn.Now - Calendar.Grace)
            : throw new RefusedException($"package {package.Id} is not on offer");
    }

    /// <summary>Returns whether the player can buy it at that time, ignoring the price.</summary>
    public static bool IsOffered(Turn turn, PackageRules package, long moment) =>
        package.Terms.IsSoldAt(moment)
        && (package.Terms.After is not { } level || Ladder.HasPassed(turn, LevelPath.Parse(level)))
        && IsOpen(turn, package)
        && !IsBought(turn, package, moment)
        && (package.Terms.Tile != DailyDeals.Tile || DailyDeals.FindAt(turn, moment).Contains(package));

    /// <summary>Returns whether the player can use all of its contents.</summary>
    public static bool IsOpen(Turn turn, PackageRules package) => turn.CanOffer(Rewards.ById(package.Id));

    /// <summary>
    /// Returns whether the player has reached the limit for the period of that time, or for a later one.
    /// </summary>
    public static bool IsBought(Turn turn, PackageRules package, long moment) =>
        package.Terms.Limit > 0
        && turn.State<StoreState>().Bought.GetValueOrDefault(package.Id) is { } bought
        && bought.Period >= package.Terms.PeriodAt(moment).Number
        && bought.Count >= package.Terms.Limit;

    public static PackageAnswer Describe(Turn turn, PackageRules package)
    {
        var (_, start, end) = package.Terms.PeriodAt(turn.Now);
        // Price and looks come from PriceQuestion and may thus depend on the player.
        var (own, reward) = (PriceQuestion.Ask(turn, package), Rewards.Describe(turn, package.Id)!);
        return new PackageAnswer(
            package.Id,
            reward,
            own.Cost,
            start,
            end,
            IsBought(turn, package, turn.Now),
            DescribeSales(turn, package.Terms.Sale),
            reward.Contents is [{ NestedReward: { IsLootTable: true } table }] ? DescribeLoot(table) : [])
        {
            Looks = own.Looks,
        };
    }

    private static PurchaseAnswer Sell(Turn turn, PackageRules package, long moment)
    {
        var sale = package.Terms.Sale;
        // The grace time keeps the reduced price valid shortly after the sale's weekday, although
        // DescribeSales no longer announces it then.
        var isReduced = sale is not null && (sale.IsOnAt(turn.Now) || sale.IsOnAt(turn.Now - Calendar.Grace));
        var costs = isReduced ? sale!.Cost : PriceQuestion.Ask(turn, package).Cost;
        turn.Pay(costs);
        // Packages without a limit are not recorded, as IsBought ignores them.
        if (package.Terms.Limit > 0)
            Note(turn, package, package.Terms.PeriodAt(moment).Number);
        turn.Grant(Rewards.ById(package.Id));
        // Read before listeners hear of the purchase, since they may grant something themselves.
        var given = turn.Granted;
        turn.Tell(new PackageBought(package));
        return new PurchaseAnswer(costs, given);
    }

    /// <summary>Counts a purchase. A clock that was set back does not begin a new period.</summary>
    private static void Note(Turn turn, PackageRules package, long period)
    {
        var all = turn.State<StoreState>().Bought;
        var before = all.GetValueOrDefault(package.Id);
        // After one purchase in period 7, another in 7 or 6 gives period 7 with count 2; one in
        // period 8 starts again at 1. Without a period the number stays 0, so the count only
        // grows.
        all[package.Id] = before is not null && before.Period >= period
            ? before with { Count = before.Count + 1 }
            : new StoreState.Purchases(period, 1);
    }

    private static PackageAnswer.Sale[] DescribeSales(Turn turn, PackageTerms.Discount? sale)
    {
        if (sale is null || !sale.IsOnAt(turn.Now))
            return [];
        // A discount covers one weekday, so it is announced from the start of today to the start
        // of tomorrow.
        var today = Calendar.DayOf(turn.Now);
        var (start, end) = (Calendar.StartOfDay(today), Calendar.StartOfDay(today + 1));
        return [new PackageAnswer.Sale(start, end, sale.LocIdSaleBanner, sale.Cost)];
    }

    /// <summary>
    /// Weights are hundredths of a percent: 12.34 becomes 1234, while 0.004 is rounded to 0.
    /// </summary>
    private static PackageAnswer.LootEntry[] DescribeLoot(RewardAnswer table) => Array.ConvertAll(
        table.Contents,
        line => new PackageAnswer.LootEntry(
            line.Type, line.RefId, line.Quantity, (int)Math.Round(line.PercentChance * 100)));

    internal sealed record PurchaseRequest(int StorePackageId);

    /// <param name="Rewards">Contents of the package.</param>
    internal sealed record PurchaseAnswer(ItemQuantity[] Costs, ItemQuantity[] Rewards);
}
