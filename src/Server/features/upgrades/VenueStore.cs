using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>Store that opens after a shift: upgrades, recommendations, and rewards for numbers of upgrades.</summary>
internal static class VenueStore
{
    /// <summary>Packages for slots without a recommendation: coins, energy and a surprise.</summary>
    private static readonly int[] s_Fallbacks = [3101, 3105, 3203];

    [Call("game/store/venue")]
    public static StoreAnswer Show(Turn turn, StoreRequest request)
    {
        var venueId = request.Level.VenueId;
        if (Kitchens.Has(turn.Rules, request.Level))
            throw new RefusedException($"venue {venueId} has a store of another kind");
        var advice = new UpgradeAdvice(turn, request.Level, UpgradeCalls.IsAllOpen(turn, request.InfiniteMode));
        var (coins, speed) = (advice.ForCoins(), advice.ForSpeed());
        if (turn.Rules.Get<LevelTable>().FindLevel(request.Level) is { Goal: "Hearts" or "Customers" })
            coins = [.. speed, .. coins];
        var (owned, all) = (Upgrades.CountOwned(turn, venueId), Upgrades.CountAll(turn, venueId));
        return new StoreAnswer(
            advice.ForLevel(),
            [[.. coins, .. speed], [.. speed, .. coins], [.. advice.ForHearts(), .. speed, .. coins]],
            owned < all ? Array.ConvertAll(s_Fallbacks, id => Offer(turn, id)) : [],
            [
                .. turn.Rules.Get<UpgradeTable>().MilestonesOf(venueId, all).Select(
                    milestone => new Milestone(Rewards.Describe(turn, milestone.RewardId)!, milestone.Upgrades)),
            ],
            Upgrades.FindCollected(turn, venueId),
            owned,
            all,
            FindNext(turn, venueId, UpgradeKind.Station),
            FindNext(turn, venueId, UpgradeKind.Supply),
            Upgrades.Owned(turn, venueId, UpgradeKind.Station),
            Upgrades.Owned(turn, venueId, UpgradeKind.Supply),
            Loyalty.FindGuests(turn, venueId),
            Loyalty.Owned(turn, venueId),
            Loyalty.DescribeCards(turn, venueId),
            ChefSkins.FindOffer(turn, venueId));
    }

    /// <summary>Repeated calls return the current state.</summary>
    [Call("game/store/venue/milestone")]
    public static MilestoneAnswer Collect(Turn turn, MilestoneRequest request)
    {
        var venueId = request.Level.VenueId;
        var milestone = turn.Rules.Get<UpgradeTable>()
            .MilestonesOf(venueId, Upgrades.CountOwned(turn, venueId))
            .FirstOrDefault(milestone => milestone.Upgrades == request.Milestone)
            ?? throw new RefusedException($"there are no {request.Milestone} upgrades in venue {venueId}");
        var all = turn.State<UpgradeState>().Milestones;
        if (!all.TryGetValue(venueId, out var collected))
            all[venueId] = collected = [];
        if (!collected.Contains(milestone.Upgrades))
        {
            collected.Add(milestone.Upgrades);
            turn.Grant(Rewards.ById(milestone.RewardId));
        }
        var venues = turn.Describe(AnswerPart.Player)["venues"]!.AsArray();
        return new MilestoneAnswer(turn.Granted, venues.First(venue => (int)venue!["id"]! == venueId)!);
    }

    private static RecommendedItem Offer(Turn turn, int packageId) => new(
        new("storePackage", Packages.Describe(turn, turn.Rules.Get<PackageTable>().Find(packageId)!)));

    private static PlayerUpgrade[] FindNext(Turn turn, int venueId, UpgradeKind kind) =>
    [
        .. from thing in Upgrades.ThingsOf(turn, venueId, kind)
        let next = Upgrades.FindNext(turn, kind, thing)
        where next is not null
        select new PlayerUpgrade(thing.Id, next.Number, thing.OpeningOf(next)),
    ];

    /// <param name="Level">Level that the player will play next.</param>
    internal sealed record StoreRequest(LevelPath Level, bool InfiniteMode = false);

    /// <param name="Design">Recommendations for the level.</param>
    /// <param name="Slots">Recommendations for coins, speed and hearts. Others follow, so that no slot stays empty.</param>
    /// <param name="StationUpgrades">Next level of each station, available or not.</param>
    /// <param name="Stations">Upgraded stations.</param>
    /// <param name="Characters">Guests with a loyalty card in the venue.</param>
    /// <param name="CharacterLoyaltyLevels">Stamps on their cards.</param>
    /// <param name="CharacterVenueUpgrades">All existing stamps.</param>
    /// <param name="Hero">Offer in the store's window.</param>
    internal sealed record StoreAnswer(
        RecommendedItem[] Design,
        RecommendedItem[][] Slots,
        RecommendedItem[] FallbackUpgrades,
        Milestone[] Milestones,
        List<int> MilestonesCollected,
        int NumberOfUpgradesCompleted,
        int TotalNumberOfUpgrades,
        PlayerUpgrade[] StationUpgrades,
        PlayerUpgrade[] SupplyUpgrades,
        PlayerUpgrade[] Stations,
        PlayerUpgrade[] Supplies,
        PlayerUpgrade[] Characters,
        PlayerUpgrade[] CharacterLoyaltyLevels,
        Loyalty.CardLevel[] CharacterVenueUpgrades,
        PackageAnswer? Hero);

    internal sealed record Milestone(RewardAnswer Reward, int UpgradesRequired);

    /// <param name="Milestone">Number of upgrades that the reward is for.</param>
    internal sealed record MilestoneRequest(LevelPath Level, int Milestone);

    internal sealed record MilestoneAnswer(ItemQuantity[] Rewards, JsonNode VenueProgress);
}
