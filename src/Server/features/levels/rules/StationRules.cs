using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Station that makes supplies, or a seat.</summary>
internal sealed record StationRules(int Id, Recipe[] Recipes, StationLevel[] Levels)
{
    [JsonPropertyName("server")]
    public Use UseOf { get; init; } = new();

    [JsonIgnore]
    public (int Chapter, int Level) Opening => (Levels[0].UnlockChapterId, Levels[0].UnlockLevelId);

    /// <param name="Seat">Whether it is a table or room, which pays as soon as a party takes it.</param>
    /// <param name="Inserts">Supply that guests order additionally at this seat; 0 for none.</param>
    internal sealed record Use(bool Seat = false, int Inserts = 0);
}
