using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>A run of an event and how the player does in it, as the game knows them.</summary>
/// <param name="Id">That of the run.</param>
/// <param name="TemplateId">That of the event.</param>
/// <param name="StartDate">Unix milliseconds, as the end.</param>
/// <param name="EventLevels">Only for an event whose levels come in units.</param>
/// <param name="StageGroupId">The run of the first stage.</param>
/// <param name="IsCollected">The player has had his prize.</param>
/// <param name="LeaderboardStreak">In so many runs before this one he has done well.</param>
internal sealed record EventAnswer(
    int Id,
    int TemplateId,
    long StartDate,
    long EndDate,
    int? VenueId,
    int? ChapterId,
    EventTable.Unit[]? EventLevels,
    LevelPath UnlockLevel,
    int? StageOrder,
    int? StageGroupId,
    bool IsCollected,
    EventAnswer.Level[] Levels,
    Prizes.TierAnswer[] RewardTiers,
    int LeaderboardStreak)
{
    /// <summary>For an event that can be played so many times a day.</summary>
    [JsonIgnore]
    public PlaysAnswer? Plays { get; init; }

    public int? NumPlaysPerDay => Plays?.PerDay;

    public int? NumPlaysRemaining => Plays?.Remaining;

    /// <summary>Unix milliseconds.</summary>
    public long? PlaysExpireAt => Plays?.ExpireAt;

    public ItemQuantity[]? RefreshCosts => Plays?.RefreshCosts;

    /// <param name="Id">The game takes a level without an entry for locked.</param>
    /// <param name="FirstCompletionRewardsByStar">One for each goal.</param>
    /// <param name="RewardsClaimed">In the same order.</param>
    /// <param name="UnlockTimeForMilestoneLevel">Unix milliseconds; null when it does not wait for a time.</param>
    internal sealed record Level(
        LevelPath Id,
        int BaseScore,
        int Score,
        int[] WinConditionsMet,
        RewardAnswer?[] FirstCompletionRewardsByStar,
        bool[] RewardsClaimed,
        long? UnlockTimeForMilestoneLevel);
}
