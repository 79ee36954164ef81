using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Reward, which gives all its lines, or loot table, which gives one at random.</summary>
/// <param name="Quality">Quality of a loot table.</param>
/// <param name="StandIn">Drawn when the player cannot use any other entry.</param>
internal sealed record RewardRules(
    int Id, RewardLine[] Contents, string? Quality = null, RewardLine? StandIn = null)
{
    /// <summary>Names and pictures, passed on to the game.</summary>
    [JsonExtensionData]
    public IDictionary<string, JsonElement>? Looks { get; init; }
}
