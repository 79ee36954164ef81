using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <summary>What a shift has brought, and what the player has reached now.</summary>
/// <param name="Costs">What was bought and used up in the shift.</param>
/// <param name="Characters">Guests whom the player has met for the first time.</param>
/// <param name="TutorialsAdded">The game waits for them, even if there are none.</param>
/// <param name="Venues">All of them, when a new one has opened.</param>
internal sealed record EndAnswer(
    LevelPath GlobalLevelId,
    int[] WinConditionsMet,
    ItemQuantity[] Rewards,
    ItemQuantity[] Costs,
    int BaseScore,
    int Score,
    int PreviousHighBaseScore,
    int PreviousHighScore,
    ChapterProgress[] VenueChapterProgress,
    int VenueTotalStarsEarned,
    int FurthestChapterUnlockedId,
    int Attempts,
    int DailyRewardedAdsAvailable,
    object[] Characters,
    TutorialAnswer[] TutorialsAdded,
    JsonNode? Venues = null)
{
    /// <summary>The run of the event to which the level belongs.</summary>
    public int? EventId { get; init; }

    /// <summary>The player has as much of the level's money as he can have.</summary>
    public bool CurrencyCapExceeded { get; init; }

    /// <summary>Of the level, and of the whole event. The game forgets what it knows of them when they are empty.</summary>
    public BoardRow[]? LevelLeaderboard { get; init; }

    public BoardRow[]? EventLeaderboard { get; init; }

    /// <summary>After a level of any kind, or the chest is gone until the next.</summary>
    public TreasureStatus? VovadazTreasureStatus { get; init; }

    /// <summary>Only after a level that was dealt after the story: the game knows it by that.</summary>
    public QuickPlaySession? InfinitePlaySession { get; init; }
}
