namespace Marrowick.Server;

[Saved("chance")]
internal sealed class ChanceState
{
    /// <summary>State of the player's random number generator; 0 before its first use.</summary>
    public ulong Position { get; set; }
}
