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

    /// <summary>Comes alone, and bends a rule.</summary>
    [JsonIgnore]
    public bool IsSpecial => Abilities.Length > 0;

    /// <summary>Eats until a bill is reached, one dish after the other.</summary>
    [JsonIgnore]
    public bool IsHungry => Has(AbilityRules.CoinMeter);

    /// <summary>
    /// The cook stands still for one, and the repeated orders of the other never reach him.
    /// </summary>
    [JsonIgnore]
    public bool AvoidsCook => IsHungry || Has(AbilityRules.FreezeCook);

    /// <param name="Letter">Under which he stands on the cards that parties are drawn from.</param>
    internal sealed record Card(char Letter);

    private bool Has(string ability) => Array.Exists(Abilities, own => own.Type == ability);
}
