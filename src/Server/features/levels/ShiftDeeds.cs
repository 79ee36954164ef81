namespace Marrowick.Server;

/// <summary>What was done in a shift, beside what it has earned. Quests and goals count it.</summary>
internal sealed record ShiftDeeds
{
    public int ColorMatches { get; init; }

    public int QuickServices { get; init; }

    /// <summary>The lengths of all chains together.</summary>
    public int ChainedActions { get; init; }

    public int BriskoModes { get; init; }

    /// <summary>By their ids, as in the two below.</summary>
    public IReadOnlyDictionary<int, int> SuppliesServed { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> StationsUsed { get; init; } = new Dictionary<int, int>();

    public IReadOnlyDictionary<int, int> BoostsUsed { get; init; } = new Dictionary<int, int>();

    public int Continues { get; init; }
}
