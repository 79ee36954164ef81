namespace Marrowick.Game;

/// <summary>Packages that open by themselves in town. None does yet.</summary>
[Unbuilt("quests")]
public static class MapQGenerator_IAPModal
{
    public static IReadOnlyList<StorePackage> StorePackages => [];

    public static void FindIapModalPackagesFromStoreTiles(GlobalStoreTile[] tiles, bool clearLists) { }

    public static void RemoveStorePackage(int id) { }
}
