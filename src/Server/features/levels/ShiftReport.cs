namespace Marrowick.Server;

/// <summary>The game's report of a shift, unverified.</summary>
internal sealed record ShiftReport
{
    public long Coins { get; init; }

    /// <summary>Hearts by guest.</summary>
    public Count[] Hearts { get; init; } = [];

    /// <summary>Number of guests, not parties.</summary>
    public long Served { get; init; }

    /// <summary>Index of the last party that arrived.</summary>
    public long Appeared { get; init; }

    /// <summary>Indexes of parties whose loot was collected.</summary>
    public int[] Loot { get; init; } = [];

    public int[] ServedPartyIndexes { get; init; } = [];

    /// <summary>Guests served at full happiness, and their parties.</summary>
    public long CustomersServedAtMaxHappiness { get; init; }

    public int[] MaxHappinessServedPartyIndexes { get; init; } = [];

    /// <summary>Indexes of parties with a guest on a seat of the matching colour.</summary>
    public int[] ColorMatchedPartyIndexes { get; init; } = [];

    /// <summary>Seconds.</summary>
    public double PlayTime { get; init; }

    public long ColorMatchedCustomersServed { get; init; }

    public long FastServiceBonusEarned { get; init; }

    public long BriskoModeTriggered { get; init; }

    /// <summary>Length of each chain.</summary>
    public int[] Chains { get; init; } = [];

    /// <summary>Counts by supply id.</summary>
    public Dictionary<int, long> SuppliesServed { get; init; } = [];

    public Dictionary<int, long> StationsUsed { get; init; } = [];

    /// <summary>Boosts used in the shift.</summary>
    public Count[] Boosts { get; init; } = [];

    /// <summary>Ids of packages bought in the shift. They are charged now.</summary>
    public int[] Purchases { get; init; } = [];

    internal readonly record struct Count(int Id, int Quantity);
}
