using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Levels of loyalty cards and their effects.</summary>
internal sealed record LoyaltyTable(LoyaltyTable.Row[] Characters)
{
    public Level? Find(int characterId, int venueId, int level) => Characters
        .Where(row => row.Id == characterId)
        .SelectMany(row => row.VenueLevels)
        .FirstOrDefault(row => row.VenueId == venueId && row.Number == level);

    internal sealed record Row(int Id)
    {
        /// <summary>Levels for all venues. Level 1 is the start and not listed.</summary>
        public Level[] VenueLevels { get; init; } = [];
    }

    /// <param name="CharacterLevelRequired">Required level of the guest.</param>
    /// <param name="HeartsToUnlock">Hearts that the guest must have left in the venue to get a card.</param>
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
