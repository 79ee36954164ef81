namespace Marrowick.Server;

/// <summary>Recommendation in a venue's store.</summary>
internal sealed record RecommendedItem(RecommendedItem.Entry Item)
{
    /// <param name="Type">"supply", "station", "characterHearts" or "storePackage".</param>
    /// <param name="Data">An <see cref="Upgrade"/> or a package.</param>
    internal sealed record Entry(string Type, object Data);

    /// <param name="Coins">Additional coins for each guest.</param>
    /// <param name="Hearts">Additional hearts for each guest.</param>
    internal sealed record Upgrade(int RefId, int Level, int Coins, int Hearts = 0);
}
