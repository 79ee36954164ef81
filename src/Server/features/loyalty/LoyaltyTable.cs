using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>How loyal guests can become to each venue, and what that brings.</summary>
internal sealed record LoyaltyTable(LoyaltyTable.Row[] Characters)
{
    public Level? Find(int characterId, int venueId, int level) => Characters
        .Where(row => row.Id == characterId)
        .SelectMany(row => row.VenueLevels)
        .FirstOrDefault(row => row.VenueId == venueId && row.Number == level);

    internal sealed record Row(int Id)
    {
        /// <summary>Of all venues. Everybody begins with level 1, which is not among them.</summary>
        public Level[] VenueLevels { get; init; } = [];
    }

    /// <param name="CharacterLevelRequired">The level that the guest himself must have.</param>
    /// <param name="HeartsToUnlock">So many he must have left in the venue before he has a card there.</param>
    internal sealed record Level(
        int VenueId,
        [property: JsonPropertyName("level")] int Number,
        int CharacterLevelRequired,
        int HeartsDropped,
        int InitialHappiness,
        int HeartsToUnlock,
        int UnlockChapterId,
        int UnlockLevelId,
        ItemQuantity[] Cost)
    {
        [JsonIgnore]
        public LevelPath Opening => new(VenueId, UnlockChapterId, UnlockLevelId);
    }
}
