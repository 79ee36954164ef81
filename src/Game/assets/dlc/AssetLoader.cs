using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads single assets by their path.</summary>
public sealed class AssetLoader(BundleQueue bundleQueue, BundledAssetLoader assetLoader)
{
    private int m_NumBundleAssetsLoading;
    private int m_NumCachedBundleAssetsLoading;

    /// <summary>An asset is not where it should be.</summary>
    public event Action<AssetPath>? OnLoadFailed;

    /// <summary>Whether assets are on their way out of open bundles, each time that their number changes.</summary>
    public event Action<bool>? OnCachedBundleAssetsLoading;

    public int NumAssetsLoading => m_NumBundleAssetsLoading + m_NumCachedBundleAssetsLoading;

    public int NumCachedBundleAssetsLoading
    {
        get => m_NumCachedBundleAssetsLoading;
        private set
        {
            m_NumCachedBundleAssetsLoading = value;
            InvokeUtils.ProtectedInvoke(OnCachedBundleAssetsLoading, value > 0);
        }
    }

    /// <param name="name">The set of bundles that lie beside the program.</param>
    public static IReadOnlyList<string> GetShippedBundleNames(string name)
    {
        var shipped = AssetRequirementSet.GetInstance(name);
        if (shipped != null)
            return shipped.GetRequiredBundles();
        DebugUtils.LogError("Shipped Asset Requirements were not found. This will break loading assets.");
        return [];
    }

    /// <summary>Opens the bundle first, if need be.</summary>
    /// <param name="onComplete">Always called, in a later frame; without an asset when there is none.</param>
    public void LoadAsync<T>(AssetPath assetPath, Action<AssetPath, T?>? onComplete, bool instantiateIfPrefab = false)
        where T : EngineObject
    {
        if (bundleQueue.IsOpened(assetPath.bundle))
        {
            NumCachedBundleAssetsLoading++;
            Load(() => NumCachedBundleAssetsLoading--);
            return;
        }
        m_NumBundleAssetsLoading++;
        bundleQueue.QueueForOpen(assetPath.bundle!, BundleQueue.kLoadPriorityCritical, (_, result, _) =>
        {
            if (result == OpenResult.Succeeded)
            {
                Load(() => m_NumBundleAssetsLoading--);
                return;
            }
            m_NumBundleAssetsLoading--;
            InvokeUtils.ProtectedInvoke(onComplete, assetPath, null);
        });

        void Load(Action countDown) =>
            assetLoader.LoadAssetAsync(assetPath, typeof(T), persistent: false, instantiateIfPrefab, handle =>
            {
                countDown();
                var asset = handle?.GetAsset<T>();
                InvokeUtils.ProtectedInvoke(onComplete, assetPath, asset);
                if (asset == null)
                    InvokeUtils.ProtectedInvoke(OnLoadFailed, assetPath);
            });
    }

    /// <summary>Null when the path is invalid, its bundle not open or the asset not in it.</summary>
    public T? LoadImmediately<T>(AssetPath assetPath, bool instantiateIfPrefab, bool failSilently)
        where T : EngineObject =>
        assetPath.IsValid ? assetLoader.LoadAssetImmediate<T>(assetPath, instantiateIfPrefab, failSilently) : null;

    /// <summary>At once when the bundle is open, else as soon as it is.</summary>
    public void LoadImmediatelyOrAsync<T>(
        AssetPath assetPath, Action<AssetPath, T?>? onComplete, bool instantiateIfPrefab = false) where T : EngineObject
    {
        if (bundleQueue.IsOpened(assetPath.bundle))
            onComplete?.Invoke(assetPath, LoadNow());
        else
        {
            bundleQueue.QueueForOpen(
                assetPath.bundle!,
                BundleQueue.kLoadPriorityNormal,
                (_, result, _) => InvokeUtils.ProtectedInvoke(
                    onComplete, assetPath, result == OpenResult.Succeeded ? LoadNow() : null));
        }

        T? LoadNow() => LoadImmediately<T>(assetPath, instantiateIfPrefab, failSilently: false);
    }

    /// <summary>Whether the asset is there now; one that is there already is not loaded again.</summary>
    public bool TryLoadImmediately<T>(ref T? asset, AssetPath assetPath) where T : EngineObject
    {
        if (asset == null)
            asset = LoadImmediately<T>(assetPath, instantiateIfPrefab: true, failSilently: true);
        return asset != null;
    }

    /// <summary>A bare texture does as well.</summary>
    public Sprite? LoadSpriteImmediately(AssetPath assetPath)
    {
        var sprite = LoadImmediately<Sprite>(assetPath, instantiateIfPrefab: true, failSilently: true);
        if (sprite != null)
            return sprite;
        var texture = LoadImmediately<Texture>(assetPath, instantiateIfPrefab: true, failSilently: false);
        return texture == null ? null : SpriteUtils.Create(texture);
    }
}
