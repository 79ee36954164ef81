using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Upgrades of the venues, and rewards for them.</summary>
internal sealed record UpgradeTable(
    UpgradeTable.Thing[] Supplies, UpgradeTable.Thing[] Stations, UpgradeTable.Milestone[] UpgradeMilestones)
{
    public Thing[] Of(UpgradeKind kind) => kind == UpgradeKind.Supply ? Supplies : Stations;

    /// <summary>Rewards of the venue, up to this number of upgrades.</summary>
    public IEnumerable<Milestone> MilestonesOf(int venueId, int upgrades) => UpgradeMilestones
        .Where(milestone => milestone.VenueId is null || milestone.VenueId == venueId)
        .Where(milestone => milestone.Upgrades <= upgrades);

    /// <summary>Dish or station.</summary>
    /// <param name="Levels">The first is available from the start.</param>
    /// <param name="Composition">Ids of the dishes that it consists of.</param>
    internal sealed record Thing(int Id, int VenueId, Level[] Levels, int[]? Composition = null)
    {
        /// <summary>Whether its level depends on its parts, so that it cannot be upgraded by itself.</summary>
        public bool IsComposed => Composition is { Length: > 0 };

        public Level? Find(int level) => Array.Find(Levels, row => row.Number == level);

        public LevelPath OpeningOf(Level level) => new(VenueId, level.UnlockChapterId, level.UnlockLevelId);
    }

    /// <param name="UnlockLevelId">Level that unlocks it; 0 for the start.</param>
    /// <param name="InstantCoins">Coins that a party leaves at once, such as for flowers.</param>
    internal sealed record Level(
        [property: JsonPropertyName("level")] int Number,
        int Payout,
        int UnlockChapterId = 0,
        int UnlockLevelId = 0,
        int ProcessingTimeInMilliseconds = 0,
        int MaxCapacity = 0,
        double CoinMultiplier = 1,
        int InstantCoins = 0,
        ItemQuantity[]? Cost = null);

    /// <param name="Upgrades">Required number of upgrades in one venue.</param>
    /// <param name="VenueId">Null for all venues.</param>
    internal sealed record Milestone(int Upgrades, int RewardId, int? VenueId = null);
}
