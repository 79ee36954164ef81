namespace Marrowick.Server;

/// <summary>Something that the store of a venue advises the player to buy.</summary>
internal sealed record RecommendedItem(RecommendedItem.Entry Item)
{
    /// <param name="Type">"supply", "station", "characterHearts" or "storePackage".</param>
    /// <param name="Data">An <see cref="Upgrade"/> or a package.</param>
    internal sealed record Entry(string Type, object Data);

    /// <param name="Coins">How many more a guest pays.</param>
    /// <param name="Hearts">How many more he leaves.</param>
    internal sealed record Upgrade(int RefId, int Level, int Coins, int Hearts = 0);
}
