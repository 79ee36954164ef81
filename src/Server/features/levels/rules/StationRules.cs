using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Where something is made, or where guests sit.</summary>
internal sealed record StationRules(int Id, Recipe[] Recipes, StationLevel[] Levels)
{
    [JsonPropertyName("server")]
    public Use UseOf { get; init; } = new();

    [JsonIgnore]
    public (int Chapter, int Level) Opening => (Levels[0].UnlockChapterId, Levels[0].UnlockLevelId);

    /// <param name="Seat">A table or room: it is paid for as soon as a party has it.</param>
    /// <param name="Inserts">A supply that whoever sits there wants besides; 0 for none.</param>
    internal sealed record Use(bool Seat = false, int Inserts = 0);
}
