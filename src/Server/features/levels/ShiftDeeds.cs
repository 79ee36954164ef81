namespace Marrowick.Server;

/// <summary>What was done in a shift, beside what it has earned. Quests and goals count it.</summary>
internal sealed record ShiftDeeds
{
    public int ColorMatches { get; init; }

    public int QuickServices { get; init; }

    /// <summary>The lengths of all chains together.</summary>
    public int ChainedActions { get; init; }

    /// <summary>The length of each.</summary>
    public int[] Chains { get; init; } = [];

    public int BriskoModes { get; init; }

    /// <summary>How many guests were served at their happiest.</summary>
    public int Delighted { get; init; }

    /// <summary>Guests by their ids: those who sat on their colour, those who were served, and those at their happiest.</summary>
    public IReadOnlyDictionary<int, int> GuestsMatched { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> GuestsServed { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> GuestsDelighted { get; init; } = new Dictionary<int, int>();

    /// <summary>What each guest has left, by his id.</summary>
    public IReadOnlyDictionary<int, int> HeartsOfGuests { get; init; } = new Dictionary<int, int>();

    /// <summary>By their ids, as in the two below.</summary>
    public IReadOnlyDictionary<int, int> SuppliesServed { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> StationsUsed { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> BoostsUsed { get; init; } = new Dictionary<int, int>();

    public int Continues { get; init; }
}
