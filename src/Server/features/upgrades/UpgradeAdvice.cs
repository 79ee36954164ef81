namespace Marrowick.Server;

/// <summary>Finds the most useful upgrades for a level.</summary>
/// <param name="isAllOpen">Whether all upgrades are available, regardless of their levels.</param>
internal sealed class UpgradeAdvice(Turn turn, LevelPath level, bool isAllOpen)
{
    /// <summary>Approximate number of coins that a party pays.</summary>
    private const int UsualBill = 100;

    /// <summary>Number of levels at the end of a chapter for which its own things are hardly worth an upgrade.</summary>
    private const int LastLevels = 3;

    private readonly Candidate[] m_Candidates =
    [
        .. FindCandidates(turn, level, UpgradeKind.Supply),
        .. FindCandidates(turn, level, UpgradeKind.Station),
    ];

    /// <summary>Upgrades that the level itself recommends.</summary>
    public RecommendedItem[] ForLevel()
    {
        var advice = turn.Rules.Get<LevelTable>().FindLevel(level)?.Deck.Advice ?? [];
        return Describe(FindOpen()
            .Where(candidate => candidate.Kind == UpgradeKind.Supply && advice.Contains(candidate.Thing.Id)));
    }

    /// <summary>Upgrades with the most additional coins for their price.</summary>
    public RecommendedItem[] ForCoins() => Describe(FindOpen()
        .Where(candidate => candidate.Coins > 0)
        .OrderByDescending(candidate => candidate.IsAffordable(turn))
        .ThenByDescending(IsUsedFurther)
        .ThenByDescending(candidate => (double)candidate.Coins / candidate.Price));

    /// <summary>Upgrades that save the largest fraction of time, then those that only make room for more.</summary>
    public RecommendedItem[] ForSpeed() => Describe(FindOpen()
        .Where(candidate => candidate.Coins <= 0 && (candidate.TimeSaved > 0 || candidate.HasMoreRoom))
        .OrderByDescending(candidate => candidate.IsAffordable(turn))
        .ThenByDescending(IsUsedFurther)
        .ThenByDescending(candidate => candidate.TimeSaved));

    /// <summary>Stamps on loyalty cards, the cheapest first.</summary>
    public RecommendedItem[] ForHearts() =>
    [
        .. Loyalty.Advise(turn, level.VenueId, isAllOpen).Select(static stamp => new RecommendedItem(new(
            "characterHearts", new RecommendedItem.Upgrade(stamp.CharacterId, stamp.Level, Coins: 0, stamp.Hearts)))),
    ];

    private static RecommendedItem[] Describe(IEnumerable<Candidate> candidates) =>
    [
        .. candidates.Select(candidate => new RecommendedItem(new(
            candidate.Kind == UpgradeKind.Supply ? "supply" : "station",
            new RecommendedItem.Upgrade(candidate.Thing.Id, candidate.Next.Number, candidate.Coins)))),
    ];

    /// <summary>
    /// Upgrades of everything that is used in the level. Later ones are included, since the player may buy several
    /// without asking again.
    /// </summary>
    private static IEnumerable<Candidate> FindCandidates(Turn turn, LevelPath level, UpgradeKind kind)
    {
        if (turn.Rules.Get<LevelTable>().FindChapter(level)?.At(turn.Now) is not { } chapter)
            return [];
        var ids = kind == UpgradeKind.Supply ? chapter.SupplyIds : chapter.StationIds;
        return
            from thing in Upgrades.ThingsOf(turn, level.VenueId, kind)
            where ids.Contains(thing.Id) && thing.OpeningOf(thing.Levels[0]).CompareTo(level) <= 0
            // The store lists stations from the chapter of their first upgrade on.
            where kind == UpgradeKind.Supply
                || thing.Levels.ElementAtOrDefault(1)?.UnlockChapterId <= level.ChapterId
            let owned = Upgrades.LevelOf(turn, kind, thing.Id)
            from next in thing.Levels
            where next.Number > owned
            select new Candidate(kind, thing, thing.Find(next.Number - 1)!, next);
    }

    /// <summary>Near the end of a chapter: whether the next one has the thing, too.</summary>
    private bool IsUsedFurther(Candidate candidate)
    {
        var levels = turn.Rules.Get<LevelTable>();
        return !levels.IsInStory(level)
            || levels.FindLevel(level with { LevelId = level.LevelId + LastLevels }) is not null
            || levels.FindChapter(level with { ChapterId = level.ChapterId + 1 }) is not { } next
            || (candidate.Kind == UpgradeKind.Supply ? next.SupplyIds : next.StationIds).Contains(candidate.Thing.Id);
    }

    private IEnumerable<Candidate> FindOpen() => m_Candidates.Where(candidate =>
        isAllOpen || Upgrades.IsOpen(turn, candidate.Thing.OpeningOf(candidate.Next)));

    private sealed record Candidate(
        UpgradeKind Kind, UpgradeTable.Thing Thing, UpgradeTable.Level Now, UpgradeTable.Level Next)
    {
        public int Coins =>
            Next.Payout - Now.Payout + Next.InstantCoins - Now.InstantCoins
            + (int)Math.Round((Next.CoinMultiplier - Now.CoinMultiplier) * UsualBill);

        public int Price => Next.Cost!.Sum(cost => cost.Quantity);

        public double TimeSaved => Now.ProcessingTimeInMilliseconds == 0
            ? 0
            : 1 - (double)Next.ProcessingTimeInMilliseconds / Now.ProcessingTimeInMilliseconds;

        public bool HasMoreRoom => Next.MaxCapacity > Now.MaxCapacity;

        public bool IsAffordable(Turn turn) =>
            Next.Cost!.All(cost => Inventory.Count(turn, cost.Type, cost.RefId) >= cost.Quantity);
    }
}
