using Marrowick.Engine;
using Marrowick.Game;

namespace Pellidor;

/// <summary>Loads assets out of their bundles, which it opens if need be.</summary>
public sealed partial class BundledAssetLoader : AAssetLoader
{
    private readonly BundleLoader m_BundleLoader;
    private readonly AsyncOperator<AssetLoadOp> m_LoadAssetOperator;

    public BundledAssetLoader(AssetIdCache assetIdCache, BundleLoader bundleLoader) : base(assetIdCache)
    {
        m_BundleLoader = bundleLoader;
        m_LoadAssetOperator = new AsyncOperator<AssetLoadOp>(LoadAssetOpFinished);
    }

    public override int NumActiveRequests => m_LoadAssetOperator.NumActiveOperations + base.NumActiveRequests;

    public override IAsyncRequest LoadAssetAsync(
        string assetId, Type? assetType, bool persistent, bool instantiateIfPrefab, Action<AssetHandle?>? finished)
    {
        var id = AssetIdCache.GetAssetId(assetId);
        var request = new AssetLoadRequest(id, assetType, persistent, instantiateIfPrefab, finished);
        if (m_BundleLoader.BundleExists(id.BundleName))
        {
            m_LoadAssetOperator.AddOperation(new AssetLoadOp(m_BundleLoader, request));
            return request;
        }
        // What is built in has no bundle.
        if (id.BundleName is not null)
            Marrowick.Engine.Log.Error($"Bundle does NOT exist name={id.BundleName}");
        RequestFallback(request);
        return request;
    }

    /// <summary>Out of an open bundle.</summary>
    public override T? LoadAssetImmediate<T>(string assetId, bool instantiateIfPrefab, bool failSilently)
        where T : class
    {
        var id = AssetIdCache.GetAssetId(assetId);
        return m_BundleLoader.LoadAssetFromBundleImmediate<T>(
            id.BundleName, id.AssetName ?? id.Id, instantiateIfPrefab, failSilently);
    }

    /// <summary>Nobody counts who else uses its bundle: that closes too.</summary>
    public override void UnloadAsset(AssetHandle assetHandle)
    {
        if (assetHandle.IsDestroyed)
        {
            Log.LogWarning(
                this, $"Attempted to unload already unloaded AssetHandle with id [{assetHandle.AssetId}].");
            return;
        }
        AssetHandleFactory.Destroy(assetHandle);
        if (assetHandle is { AssetId.BundleName: { } bundleName, Persistent: false })
            m_BundleLoader.CloseBundle(bundleName, unloadAllLoadedObjects: true);
    }

    public override string? GetEditorAssetPath(string assetId)
    {
        Log.LogError(
            this,
            $"Called 'GetEditorAssetPath' for asset with id '{assetId}' on a non editor asset loader! This function "
            + "should only be invoked on the editor asset loader!");
        return null;
    }

    public override void TickUpdate()
    {
        m_LoadAssetOperator.TickUpdate();
        base.TickUpdate();
    }

    private void LoadAssetOpFinished(AssetLoadOp operation)
    {
        var request = operation.Request!;
        if (operation is { WasAborted: false, WasError: true })
        {
            RequestFallback(request);
            return;
        }
        if (!operation.WasAborted)
        {
            InvokeUtils.ProtectedInvoke(request.Finished, AssetHandleFactory.CreateAsset(
                request.AssetId, operation.Asset, request.Persistent, request.InstantiateIfPrefab));
        }
        CloseRequest(request);
    }
}
