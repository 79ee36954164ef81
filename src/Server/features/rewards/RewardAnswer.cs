using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>A reward or loot table as the game shows it, with the chances that the player has.</summary>
internal sealed record RewardAnswer(int Id, RewardLine[] Contents, bool IsLootTable)
{
    [JsonExtensionData]
    public IDictionary<string, JsonElement>? Looks { get; init; }
}
