namespace Marrowick.Server;

[Saved("treasure")]
internal sealed class TreasureState
{
    /// <summary>Biscuits since the last dig.</summary>
    public int Biscuits { get; set; }

    /// <summary>Number of digs for the current chest.</summary>
    public int Digs { get; set; }

    /// <summary>Number of the current chest, from 1.</summary>
    public int Chest { get; set; } = 1;
}
