namespace Marrowick.Server;

internal static class Boosts
{
    /// <summary>Whether the player can have use for it already.</summary>
    [Unbuilt("boosts")]
    [Offers("boost")]
    public static bool IsOpen(Turn turn, ItemQuantity boost) => false;
}
