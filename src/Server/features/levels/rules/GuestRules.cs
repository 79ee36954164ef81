using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Character who visits restaurants.</summary>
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

    /// <summary>Whether the guest comes alone and has a special effect.</summary>
    [JsonIgnore]
    public bool IsSpecial => Abilities.Length > 0;

    /// <summary>Whether the guest orders one dish after another until a certain bill is reached.</summary>
    [JsonIgnore]
    public bool IsHungry => Has(AbilityRules.CoinMeter);

    /// <summary>
    /// Whether the guest orders nothing from the cook: one of them freezes the cook, and repeated orders of the other
    /// do not reach the cook.
    /// </summary>
    [JsonIgnore]
    public bool AvoidsCook => IsHungry || Has(AbilityRules.FreezeCook);

    /// <param name="Letter">Letter of the guest in <see cref="PartyCard"/>.</param>
    internal sealed record Card(char Letter);

    private bool Has(string ability) => Array.Exists(Abilities, own => own.Type == ability);
}
