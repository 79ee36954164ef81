namespace Marrowick.Server;

/// <summary>What the game says about a shift. Nobody has checked it yet.</summary>
internal sealed record ShiftReport
{
    public long Coins { get; init; }

    /// <summary>By guest.</summary>
    public Count[] Hearts { get; init; } = [];

    /// <summary>Guests, not parties.</summary>
    public long Served { get; init; }

    /// <summary>Index of the last party that came.</summary>
    public long Appeared { get; init; }

    /// <summary>Indexes of parties whose loot was taken.</summary>
    public int[] Loot { get; init; } = [];

    public int[] ServedPartyIndexes { get; init; } = [];

    /// <summary>Guests who were served at their happiest, and their parties.</summary>
    public long CustomersServedAtMaxHappiness { get; init; }

    public int[] MaxHappinessServedPartyIndexes { get; init; } = [];

    /// <summary>Those of whom somebody sat on his colour.</summary>
    public int[] ColorMatchedPartyIndexes { get; init; } = [];

    /// <summary>In seconds.</summary>
    public double PlayTime { get; init; }

    public long ColorMatchedCustomersServed { get; init; }

    public long FastServiceBonusEarned { get; init; }

    public long BriskoModeTriggered { get; init; }

    /// <summary>How long each chain became.</summary>
    public int[] Chains { get; init; } = [];

    /// <summary>By their ids.</summary>
    public Dictionary<int, long> SuppliesServed { get; init; } = [];

    public Dictionary<int, long> StationsUsed { get; init; } = [];

    /// <summary>Those that were used up in the shift.</summary>
    public Count[] Boosts { get; init; } = [];

    /// <summary>Ids of packages that were bought in the shift. They are paid now.</summary>
    public int[] Purchases { get; init; } = [];

    internal readonly record struct Count(int Id, int Quantity);
}
