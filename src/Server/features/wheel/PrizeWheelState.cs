namespace Marrowick.Server;

[Saved("prizeWheels")]
internal sealed class PrizeWheelState
{
    /// <summary>Prepared draws by wheel id; empty before the player's first visit.</summary>
    public Dictionary<int, Draw> Draws { get; set; } = [];

    /// <summary>Remaining spins by wheel id.</summary>
    public Dictionary<int, int> Spins { get; set; } = [];

    /// <summary>Balances by kind of token.</summary>
    public Dictionary<int, int> Tokens { get; set; } = [];

    /// <summary>Season of the last purchase, by id of a seasonal reward.</summary>
    public Dictionary<int, int> Seasons { get; set; } = [];

    /// <summary>Layout and winner of a wheel until its next spin is paid.</summary>
    /// <param name="Order">Indexes of the table's entries in display order.</param>
    /// <param name="Winner">Index of the entry that the next spin wins.</param>
    internal sealed record Draw(int[] Order, int Winner);
}
