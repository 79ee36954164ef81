using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

internal sealed record CharacterTable(CharacterTable.Row[] Characters)
{
    /// <exception cref="RefusedException">There is no character with this id.</exception>
    public Row Find(int id) => Array.Find(Characters, row => row.Id == id)
        ?? throw new RefusedException($"there is no character {id}");

    /// <param name="Levels">The first one is the starting level.</param>
    /// <param name="Book">Entries for the guest book; known only to the server.</param>
    internal sealed record Row(
        int Id, Skin DefaultSkin, Skin[] Skins, Level[] Levels, [property: JsonPropertyName("server")] Notes Book)
    {
        public Level? FindLevel(int number) => Array.Find(Levels, level => level.Number == number);
    }

    /// <param name="BaseSkinLevel">
    /// Level at which the character's own clothes become this version; 0 for other clothes.
    /// </param>
    internal sealed record Skin(int Id, int BaseSkinLevel = 0)
    {
        /// <summary>Names and pictures, passed on to the game.</summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }

    /// <param name="HeartCost">Hearts needed to reach this level from the previous one.</param>
    internal sealed record Level(
        [property: JsonPropertyName("level")] int Number,
        int RewardId,
        int HeartCost = 0,
        ItemQuantity[]? Cost = null);

    internal sealed record Notes(Entry[] Journal);

    /// <param name="From">Character level at which the entry becomes readable.</param>
    internal sealed record Entry(int From, string LocIdText);
}
