namespace Marrowick.Server;

[Saved("treasure")]
internal sealed class TreasureState
{
    /// <summary>Since the last dig.</summary>
    public int Biscuits { get; set; }

    /// <summary>For the chest that is being dug out.</summary>
    public int Digs { get; set; }

    /// <summary>Its number, from 1.</summary>
    public int Chest { get; set; } = 1;
}
