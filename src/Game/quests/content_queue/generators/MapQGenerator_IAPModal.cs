namespace Marrowick.Game;

/// <summary>
/// Store packages that open automatically, each whenever its turn comes, until they are bought or removed.
/// </summary>
public sealed class MapQGenerator_IAPModal(AssetRequirementSet? iapModalAssets) : IContentGenerator
{
    /// <summary>All known packages.</summary>
    public static IReadOnlyList<StorePackage> StorePackages => m_StorePackages;

    private static List<StorePackage> m_StorePackages => GameState.Of<Packages>().Known;

    /// <param name="clearLists">Forgets the packages found before.</param>
    public static void FindIapModalPackagesFromStoreTiles(GlobalStoreTile[]? tiles, bool clearLists)
    {
        if (clearLists)
            m_StorePackages.Clear();
        foreach (var package in (tiles ?? []).SelectMany(static tile => tile.packages))
        {
            if (package.isModalIap && GetPackageWithId(package.id) is null)
                m_StorePackages.Add(package);
        }
    }

    public static bool HasModal() => GetNextModal() is not null;

    /// <summary>Returns the first package that may open now.</summary>
    public static StorePackage? GetNextModal() => m_StorePackages.Find(static package => package.CanAutoPop());

    public static StorePackage? GetPackageWithId(int packageId) => ObjectWithIntIdUtils.FindOrNull(packageId, m_StorePackages);

    public static void RemoveStorePackage(int packageId)
    {
        if (GetPackageWithId(packageId) is { } package)
            m_StorePackages.Remove(package);
    }

    public void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        var areAssetsLoaded = iapModalAssets == null || iapModalAssets.IsLoaded();
        if (placement.type == ContentType.IAPModal && areAssetsLoaded && HasModal())
            outputContent.Add(new MapQContent_IAPModal());
    }

    private sealed class Packages
    {
        public List<StorePackage> Known { get; } = [];
    }
}
