using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

internal sealed record CharacterTable(CharacterTable.Row[] Characters)
{
    /// <exception cref="RefusedException">There is nobody with that id.</exception>
    public Row Find(int id) => Array.Find(Characters, row => row.Id == id)
        ?? throw new RefusedException($"there is no character {id}");

    /// <param name="Levels">The first is where everybody begins.</param>
    /// <param name="Book">What only the server knows of him.</param>
    internal sealed record Row(
        int Id, Skin DefaultSkin, Skin[] Skins, Level[] Levels, [property: JsonPropertyName("server")] Notes Book)
    {
        public Level? FindLevel(int number) => Array.Find(Levels, level => level.Number == number);
    }

    /// <param name="BaseSkinLevel">Above 0 for his own clothes, which get better with his level.</param>
    internal sealed record Skin(int Id, int BaseSkinLevel = 0)
    {
        /// <summary>Names and pictures, which are for the game alone.</summary>
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }

    /// <param name="HeartCost">So many hearts it takes to get there from the level before.</param>
    internal sealed record Level(
        [property: JsonPropertyName("level")] int Number,
        int RewardId,
        int HeartCost = 0,
        ItemQuantity[]? Cost = null);

    internal sealed record Notes(Entry[] Journal);

    /// <param name="From">The level from which on it can be read.</param>
    internal sealed record Entry(int From, string LocIdText);
}
