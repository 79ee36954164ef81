using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>A character who comes to eat.</summary>
internal sealed record GuestRules(
    int Id,
    int InitialMood,
    int HappinessDecayInMilliseconds,
    int TipPercent,
    int MaxHeartsDropped,
    double OrderDelayModifier,
    double ProcessingTimeModifier,
    [property: JsonPropertyName("server")] GuestRules.Card CardOf)
{
    public AbilityRules[] Abilities { get; init; } = [];

    /// <param name="Letter">Under which he stands on the cards that parties are drawn from.</param>
    internal sealed record Card(char Letter);
}
