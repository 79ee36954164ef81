namespace Marrowick.Server;

[Saved("chance")]
internal sealed class ChanceState
{
    /// <summary>Where the player's row of random numbers stands. 0 before the first one.</summary>
    public ulong Position { get; set; }
}
