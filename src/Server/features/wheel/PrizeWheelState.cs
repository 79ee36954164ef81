namespace Marrowick.Server;

[Saved("prizeWheels")]
internal sealed class PrizeWheelState
{
    /// <summary>By wheel; empty before the player has seen them.</summary>
    public Dictionary<int, Draw> Draws { get; set; } = [];

    /// <summary>Left on each wheel.</summary>
    public Dictionary<int, int> Spins { get; set; } = [];

    /// <summary>Of each kind.</summary>
    public Dictionary<int, int> Tokens { get; set; } = [];

    /// <summary>The season in which the player last had each reward that is there once a season.</summary>
    public Dictionary<int, int> Seasons { get; set; } = [];

    /// <summary>How a wheel stands until its next spin is paid.</summary>
    /// <param name="Order">The entries of the table, from place to place.</param>
    /// <param name="Winner">The one that the next spin pays.</param>
    internal sealed record Draw(int[] Order, int Winner);
}
