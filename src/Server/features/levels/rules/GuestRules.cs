namespace Marrowick.Server;

/// <summary>A character who comes to eat.</summary>
internal sealed record GuestRules(
    int Id,
    string Type,
    int InitialMood,
    int HappinessDecayInMilliseconds,
    int TipPercent,
    int MaxHeartsDropped,
    double OrderDelayModifier,
    double ProcessingTimeModifier);
