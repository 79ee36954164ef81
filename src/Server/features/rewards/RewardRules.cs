using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>A reward, whose lines are given, or a loot table, of which one line is drawn.</summary>
/// <param name="Quality">How good a loot table is.</param>
internal sealed record RewardRules(int Id, RewardLine[] Contents, string? Quality = null)
{
    /// <summary>Names and pictures, which are for the game alone.</summary>
    [JsonExtensionData]
    public IDictionary<string, JsonElement>? Looks { get; init; }
}
