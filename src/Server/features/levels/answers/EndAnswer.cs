using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Rewards of a shift and the player's updated progress.</summary>
/// <param name="Costs">Boosts bought and used in the shift.</param>
/// <param name="Characters">Guests whom the player has met for the first time.</param>
/// <param name="TutorialsAdded">Required by the game, even if empty.</param>
/// <param name="Venues">All venues if a new one has opened; null otherwise.</param>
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
    /// <summary>Run of the event that the level belongs to.</summary>
    public int? EventId { get; init; }

    /// <summary>Whether the balance of the level's currency has reached its maximum.</summary>
    public bool CurrencyCapExceeded { get; init; }

    /// <summary>Boards of the level and of the whole event. The game clears its copies if they are empty.</summary>
    public BoardRow[]? LevelLeaderboard { get; init; }

    public BoardRow[]? EventLeaderboard { get; init; }

    /// <summary>Required after every level: the game hides the chest if it is missing.</summary>
    public TreasureStatus? VovadazTreasureStatus { get; init; }

    /// <summary>Only after quick play levels, by which the game recognizes them.</summary>
    public QuickPlaySession? InfinitePlaySession { get; init; }

    /// <summary>See <see cref="AnswerPart.AfterShift"/>.</summary>
    [JsonExtensionData]
    public IDictionary<string, object>? Opened { get; init; }
}
