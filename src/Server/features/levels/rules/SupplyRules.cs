using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Something that is made or ordered in a venue.</summary>
internal sealed record SupplyRules(int Id, SupplyLevel[] Levels)
{
    public const string Dish = "dish";
    public const string Luggage = "luggage";
    public const string Sleep = "sleep";
    public const string Activity = "activity";
    public const string Drain = "drain";

    [JsonPropertyName("server")]
    public Use UseOf { get; init; } = new(Dish);

    /// <summary>What it is put together of.</summary>
    public int[] Composition { get; init; } = [];

    /// <summary>The cook prepares it.</summary>
    public bool IsHelperOrder { get; init; }

    /// <summary>The guest telephones for it.</summary>
    public bool IsRemoteOrder { get; init; }

    /// <summary>It flies to the guest by itself.</summary>
    public bool IsAutoServe { get; init; }

    public bool IsSelfServe { get; init; }

    /// <summary>Of an order for it alone; 0 is as for a dish.</summary>
    public int OrderDelayInMilliseconds { get; init; }

    /// <inheritdoc cref="OrderDelayInMilliseconds"/>
    public int ProcessingTimeInMilliseconds { get; init; }

    /// <summary>What a guest does with it, when that is not eating.</summary>
    public string? CharacterState { get; init; }

    /// <summary>Guests have it with them, so that no station makes it.</summary>
    [JsonIgnore]
    public bool IsBrought => UseOf.Order is Luggage or Sleep;

    [JsonIgnore]
    public bool IsCooked => IsHelperOrder || IsRemoteOrder;

    public int PayoutAt(int level) => Array.Find(Levels, row => row.Level == level)?.Payout ?? 0;

    /// <param name="Order">One of the words above, or "never".</param>
    /// <param name="Rare">A party wants it once at most, and only a quarter of all dishes are such.</param>
    internal sealed record Use(string Order, bool Rare = false);
}
