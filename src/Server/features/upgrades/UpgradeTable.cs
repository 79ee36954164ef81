using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>What can be improved in the venues, and what that earns.</summary>
internal sealed record UpgradeTable(
    UpgradeTable.Thing[] Supplies, UpgradeTable.Thing[] Stations, UpgradeTable.Milestone[] UpgradeMilestones)
{
    public Thing[] Of(UpgradeKind kind) => kind == UpgradeKind.Supply ? Supplies : Stations;

    /// <summary>Those that have a reward for the venue, up to the number of its upgrades.</summary>
    public IEnumerable<Milestone> MilestonesOf(int venueId, int upgrades) => UpgradeMilestones
        .Where(milestone => milestone.VenueId is null || milestone.VenueId == venueId)
        .Where(milestone => milestone.Upgrades <= upgrades);

    /// <summary>A dish or a station.</summary>
    /// <param name="Levels">The first is there from the start.</param>
    /// <param name="Composition">The dishes that it is put together from.</param>
    internal sealed record Thing(int Id, int VenueId, Level[] Levels, int[]? Composition = null)
    {
        /// <summary>It gets better with its parts, and cannot be improved by itself.</summary>
        public bool IsComposed => Composition is { Length: > 0 };

        public Level? Find(int level) => Array.Find(Levels, row => row.Number == level);

        public LevelPath OpeningOf(Level level) => new(VenueId, level.UnlockChapterId, level.UnlockLevelId);
    }

    /// <param name="UnlockLevelId">Open from this level on; 0 is from the start.</param>
    internal sealed record Level(
        [property: JsonPropertyName("level")] int Number,
        int Payout,
        int UnlockChapterId = 0,
        int UnlockLevelId = 0,
        int ProcessingTimeInMilliseconds = 0,
        double CoinMultiplier = 1,
        ItemQuantity[]? Cost = null);

    /// <param name="Upgrades">So many in one venue.</param>
    /// <param name="VenueId">None for all venues.</param>
    internal sealed record Milestone(int Upgrades, int RewardId, int? VenueId = null);
}
