namespace Marrowick.Server;

/// <summary>Actions in a shift besides its earnings. Quests and goals count them.</summary>
internal sealed record ShiftDeeds
{
    public int ColorMatches { get; init; }

    public int QuickServices { get; init; }

    /// <summary>Total length of all chains.</summary>
    public int ChainedActions { get; init; }

    /// <summary>Length of each chain.</summary>
    public int[] Chains { get; init; } = [];

    public int BriskoModes { get; init; }

    /// <summary>Number of guests served at full happiness.</summary>
    public int Delighted { get; init; }

    /// <summary>
    /// Number of guests by character id: seated on their colour, served, and served at full happiness.
    /// </summary>
    public IReadOnlyDictionary<int, int> GuestsMatched { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> GuestsServed { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> GuestsDelighted { get; init; } = new Dictionary<int, int>();

    /// <summary>Hearts by character id.</summary>
    public IReadOnlyDictionary<int, int> HeartsOfGuests { get; init; } = new Dictionary<int, int>();

    /// <summary>Counts by id, like the two members below.</summary>
    public IReadOnlyDictionary<int, int> SuppliesServed { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> StationsUsed { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> BoostsUsed { get; init; } = new Dictionary<int, int>();

    public int Continues { get; init; }
}
