using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Reward or loot table as sent to the game, with the player's current probabilities.</summary>
internal sealed record RewardAnswer(int Id, RewardLine[] Contents, bool IsLootTable)
{
    [JsonExtensionData]
    public IDictionary<string, JsonElement>? Looks { get; init; }
}
