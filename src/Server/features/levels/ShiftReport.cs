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

    /// <summary>In seconds.</summary>
    public double PlayTime { get; init; }

    internal readonly record struct Count(int Id, int Quantity);
}
