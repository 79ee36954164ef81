using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Supply that is made or ordered in a venue.</summary>
internal sealed record SupplyRules(int Id, SupplyLevel[] Levels)
{
    public const string Dish = "dish";
    public const string Luggage = "luggage";
    public const string Sleep = "sleep";
    public const string Activity = "activity";
    public const string Drain = "drain";

    [JsonPropertyName("server")]
    public Use UseOf { get; init; } = new(Dish);

    /// <summary>Ids of its parts.</summary>
    public int[] Composition { get; init; } = [];

    /// <summary>Id of the dish with the same name in an older restaurant; 0 if there is none.</summary>
    public int SameAs { get; init; }

    /// <summary>Whether the cook prepares it.</summary>
    public bool IsHelperOrder { get; init; }

    /// <summary>Whether the guest orders it by telephone.</summary>
    public bool IsRemoteOrder { get; init; }

    /// <summary>Whether it is served automatically.</summary>
    public bool IsAutoServe { get; init; }

    public bool IsSelfServe { get; init; }

    /// <summary>Delay before it is ordered alone; 0 for that of a dish.</summary>
    public int OrderDelayInMilliseconds { get; init; }

    /// <inheritdoc cref="OrderDelayInMilliseconds"/>
    public int ProcessingTimeInMilliseconds { get; init; }

    /// <summary>Activity of a guest who gets it; null for eating.</summary>
    public string? CharacterState { get; init; }

    /// <summary>Whether guests bring it along, so that no station makes it.</summary>
    [JsonIgnore]
    public bool IsBrought => UseOf.Order is Luggage or Sleep;

    [JsonIgnore]
    public bool IsCooked => IsHelperOrder || IsRemoteOrder;

    public int PayoutAt(int level) => Array.Find(Levels, row => row.Level == level)?.Payout ?? 0;

    /// <param name="Order">One of the constants above, or "never".</param>
    /// <param name="Rare">Limits it to once per party, and all rare dishes to a quarter of the orders.</param>
    internal sealed record Use(string Order, bool Rare = false);
}
