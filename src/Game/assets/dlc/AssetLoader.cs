using Marrowick.Engine;
using Pellidor;

namespace Marrowick.Game;

/// <summary>Loads single assets by path.</summary>
public sealed class AssetLoader(DLCController dlcController)
{
    private readonly BundleQueue m_BundleQueue = dlcController.BundleQueue;
    private readonly AAssetLoader m_PellidorAssetLoader = dlcController.PellidorDLCSystems.AssetLoader;
    private int m_NumBundleAssetsLoading;
    private int m_NumCachedBundleAssetsLoading;

    /// <summary>Raised when an asset is not in its bundle.</summary>
    public event Action<AssetPath>? OnLoadFailed;

    /// <summary>Raised when the number of loading assets changes. Receives whether there are any.</summary>
    public event Action<bool>? OnAssetsLoading;

    /// <summary>Like <see cref="OnAssetsLoading"/>, for assets whose bundle must be opened first.</summary>
    public event Action<bool>? OnBundleAssetsLoading;

    /// <summary>Like <see cref="OnAssetsLoading"/>, for assets in open bundles.</summary>
    public event Action<bool>? OnCachedBundleAssetsLoading;

    public int NumAssetsLoading => m_NumBundleAssetsLoading + m_NumCachedBundleAssetsLoading;

    public int NumBundleAssetsLoading
    {
        get => m_NumBundleAssetsLoading;
        private set => SetCounter(ref m_NumBundleAssetsLoading, value, OnBundleAssetsLoading);
    }

    public int NumCachedBundleAssetsLoading
    {
        get => m_NumCachedBundleAssetsLoading;
        private set => SetCounter(ref m_NumCachedBundleAssetsLoading, value, OnCachedBundleAssetsLoading);
    }

    /// <param name="name">Name of the set of shipped bundles.</param>
    public static IReadOnlyList<string> GetShippedBundleNames(string name)
    {
        var shipped = AssetRequirementSet.GetInstance(name);
        if (shipped != null)
            return shipped.GetBundleNameList();
        DebugUtils.LogError("Shipped Asset Requirements were not found. This will break loading assets.");
        return [];
    }

    /// <summary>Loads an asset, and opens its bundle first if necessary.</summary>
    /// <param name="onComplete">Always called, in a later frame. Receives null when the asset does not exist.</param>
    public void LoadAsync<T>(AssetPath assetPath, Action<AssetPath, T?>? onComplete, bool instantiateIfPrefab = false)
        where T : EngineObject
    {
        if (m_BundleQueue.IsOpened(assetPath.bundle))
        {
            NumCachedBundleAssetsLoading++;
            Load(() => NumCachedBundleAssetsLoading--);
            return;
        }
        NumBundleAssetsLoading++;
        var isReported = OpenBundleMetric.Begin(assetPath.bundle!, startsTrace: true);
        m_BundleQueue.QueueForOpen(assetPath.bundle!, BundleQueue.kLoadPriorityCritical, (bundle, result, breadcrumb) =>
        {
            if (isReported)
                OpenBundleMetric.End(bundle, result, breadcrumb);
            if (result == OpenResult.Succeeded)
            {
                Load(() => NumBundleAssetsLoading--);
                return;
            }
            NumBundleAssetsLoading--;
            InvokeUtils.ProtectedInvoke(onComplete, assetPath, null);
        });

        void Load(Action countDown) =>
            m_PellidorAssetLoader.LoadAssetAsync(
                assetPath.GetFullPathString(), typeof(T), persistent: false, instantiateIfPrefab, handle =>
                {
                    countDown();
                    var asset = handle?.GetAsset<T>();
                    InvokeUtils.ProtectedInvoke(onComplete, assetPath, asset);
                    if (asset == null)
                        InvokeUtils.ProtectedInvoke(OnLoadFailed, assetPath);
                });
    }

    /// <summary>Returns null when the path is invalid, the bundle is closed, or the asset is missing.</summary>
    public T? LoadImmediately<T>(AssetPath assetPath, bool instantiateIfPrefab, bool failSilently)
        where T : EngineObject =>
        assetPath.IsValid
            ? m_PellidorAssetLoader.LoadAssetImmediate<T>(
                assetPath.GetFullPathString(), instantiateIfPrefab, failSilently)
            : null;

    /// <summary>Loads immediately when the bundle is open, otherwise asynchronously.</summary>
    public void LoadImmediatelyOrAsync<T>(
        AssetPath assetPath, Action<AssetPath, T?>? onComplete, bool instantiateIfPrefab = false) where T : EngineObject
    {
        if (m_BundleQueue.IsOpened(assetPath.bundle))
            onComplete?.Invoke(assetPath, LoadNow());
        else
        {
            var isReported = OpenBundleMetric.Begin(assetPath.bundle!, startsTrace: true);
            m_BundleQueue.QueueForOpen(
                assetPath.bundle!,
                BundleQueue.kLoadPriorityNormal,
                (bundle, result, breadcrumb) =>
                {
                    if (isReported)
                        OpenBundleMetric.End(bundle, result, breadcrumb);
                    InvokeUtils.ProtectedInvoke(
                        onComplete, assetPath, result == OpenResult.Succeeded ? LoadNow() : null);
                });
        }

        T? LoadNow() => LoadImmediately<T>(assetPath, instantiateIfPrefab, failSilently: false);
    }

    /// <summary>Returns whether the asset is available. Does nothing when it is already loaded.</summary>
    public bool TryLoadImmediately<T>(ref T? asset, AssetPath assetPath) where T : EngineObject
    {
        if (asset == null)
            asset = LoadImmediately<T>(assetPath, instantiateIfPrefab: true, failSilently: true);
        return asset != null;
    }

    /// <summary>Accepts a texture without a sprite, too.</summary>
    public Sprite? LoadSpriteImmediately(AssetPath assetPath)
    {
        var sprite = LoadImmediately<Sprite>(assetPath, instantiateIfPrefab: true, failSilently: true);
        if (sprite != null)
            return sprite;
        var texture = LoadImmediately<Texture>(assetPath, instantiateIfPrefab: true, failSilently: false);
        return texture == null ? null : SpriteUtils.Create(texture);
    }

    private void SetCounter(ref int counter, int value, Action<bool>? listeners)
    {
        counter = value;
        InvokeUtils.ProtectedInvoke(listeners, value > 0);
        InvokeUtils.ProtectedInvoke(OnAssetsLoading, NumAssetsLoading > 0);
    }
}
