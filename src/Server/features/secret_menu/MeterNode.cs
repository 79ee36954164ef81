using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Reward of the secret menu as sent to the game.</summary>
internal sealed record MeterNode(
    int Threshold,
    RewardAnswer Reward,
    [property: JsonPropertyName("chaseItem")] bool IsChased,
    [property: JsonPropertyName("collected")] bool IsCollected,
    [property: JsonPropertyName("bonus")] bool IsRepeating,
    int ThresholdRepeatInterval,
    int NumRepeatCollects);
