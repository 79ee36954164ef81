using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Run of an event with the player's progress, as sent to the game.</summary>
/// <param name="Id">Id of the run.</param>
/// <param name="TemplateId">Id of the event.</param>
/// <param name="StartDate">Unix milliseconds, like the end.</param>
/// <param name="EventLevels">Only for events whose levels are grouped into units.</param>
/// <param name="StageGroupId">Id of the first stage's run.</param>
/// <param name="IsCollected">Whether the player has collected the prize.</param>
/// <param name="LeaderboardStreak">Number of consecutive earlier runs in which the player did well.</param>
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
    /// <summary>Only for events with a daily limit of plays.</summary>
    [JsonIgnore]
    public PlaysAnswer? Plays { get; init; }

    public int? NumPlaysPerDay => Plays?.PerDay;

    public int? NumPlaysRemaining => Plays?.Remaining;

    /// <summary>Unix milliseconds.</summary>
    public long? PlaysExpireAt => Plays?.ExpireAt;

    public ItemQuantity[]? RefreshCosts => Plays?.RefreshCosts;

    /// <param name="Id">Levels without an entry are locked in the game.</param>
    /// <param name="FirstCompletionRewardsByStar">One reward for each goal.</param>
    /// <param name="RewardsClaimed">One entry for each goal.</param>
    /// <param name="UnlockTimeForMilestoneLevel">Unix milliseconds; null without a waiting time.</param>
    internal sealed record Level(
        LevelPath Id,
        int BaseScore,
        int Score,
        int[] WinConditionsMet,
        RewardAnswer?[] FirstCompletionRewardsByStar,
        bool[] RewardsClaimed,
        long? UnlockTimeForMilestoneLevel);
}
