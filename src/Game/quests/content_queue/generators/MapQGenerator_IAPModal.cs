namespace Marrowick.Game;

/// <summary>Store packages that open automatically until they are bought or removed.</summary>
public sealed class MapQGenerator_IAPModal(AssetRequirementSet? iapModalAssets) : IContentGenerator
{
    private static List<StorePackage> m_StorePackages => Known.All;

    private static List<StorePackage> m_StorePackagesToPop => Known.ToPop;

    /// <summary>All known packages.</summary>
    public static IReadOnlyList<StorePackage> StorePackages => m_StorePackages;

    private static Packages Known => GameState.Of<Packages>();

    /// <param name="clearLists">Forgets the packages found before.</param>
    public static void FindIapModalPackagesFromStoreTiles(GlobalStoreTile[]? tiles, bool clearLists)
    {
        if (clearLists)
        {
            m_StorePackages.Clear();
            m_StorePackagesToPop.Clear();
        }
        foreach (var package in (tiles ?? []).SelectMany(static tile => tile.packages))
        {
            if (!package.isModalIap || GetPackageWithId(package.id) is not null)
                continue;
            m_StorePackages.Add(package);
            m_StorePackagesToPop.Add(package);
        }
    }

    public static bool HasModal() => m_StorePackagesToPop.Count > 0;

    public static StorePackage? GetNextModal() => m_StorePackagesToPop.FirstOrDefault();

    public static StorePackage? GetPackageWithId(int packageId) => ObjectWithIntIdUtils.FindOrNull(packageId, m_StorePackages);

    public static void RemoveStorePackage(int packageId)
    {
        Remove(m_StorePackages);
        Remove(m_StorePackagesToPop);

        void Remove(List<StorePackage> packages)
        {
            var i = packages.FindIndex(package => package.id == packageId);
            if (i >= 0)
                packages.RemoveAt(i);
        }
    }

    public void Generate(Placement placement, DateTime now, List<IContent> outputContent)
    {
        if (placement.type != ContentType.IAPModal || iapModalAssets != null && !iapModalAssets.IsLoaded())
            return;
        while (GetNextModal() is { } next && !next.CanAutoPop())
            m_StorePackagesToPop.RemoveAt(0);
        if (HasModal())
            outputContent.Add(new MapQContent_IAPModal());
    }

    private sealed class Packages
    {
        public List<StorePackage> All { get; } = [];

        public List<StorePackage> ToPop { get; } = [];
    }
}
