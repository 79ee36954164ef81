using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>A reward, whose lines are given, or a loot table, of which one line is drawn.</summary>
/// <param name="Quality">How good a loot table is.</param>
/// <param name="StandIn">Drawn when the player can use nothing else of the table.</param>
internal sealed record RewardRules(
    int Id, RewardLine[] Contents, string? Quality = null, RewardLine? StandIn = null)
{
    /// <summary>Names and pictures, which are for the game alone.</summary>
    [JsonExtensionData]
    public IDictionary<string, JsonElement>? Looks { get; init; }
}
