namespace Marrowick.Server;

[Saved("store")]
internal sealed class StoreState
{
    /// <summary>How often the player has bought packages with a limit, by their ids.</summary>
    public Dictionary<int, Purchases> Bought { get; set; } = [];

    /// <param name="Period">The last one in which he bought it.</param>
    internal sealed record Purchases(long Period, int Count);
}
