/*
 * Serves asset requests from bundles and hands the rest to the base class's fallback. An
 * asynchronous request becomes an AssetLoadOp, which the operator ticks until LoadAssetOpFinished
 * delivers a handle or passes the failed request to the fallback. TickUpdate must be called for
 * this to advance, and BundleLoader must be ticked separately, because bundle requests finish in
 * its own tick.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Pellidor;

/// <summary>Loads assets from their bundles, which it opens if necessary.</summary>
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
        // Tested before the bundle lookup, so a listed built-in path such as "ui/icon" wins over a
        // bundle named "ui".
        if (IsBuiltIn(id))
            RequestFallback(request);
        else if (m_BundleLoader.BundleExists(id.BundleName))
            m_LoadAssetOperator.AddOperation(new AssetLoadOp(m_BundleLoader, request));
        else
        {
            Marrowick.Engine.Log.Error($"Bundle does NOT exist name={id.BundleName}");
            RequestFallback(request);
        }
        return request;
    }

    /// <summary>Requires an open bundle.</summary>
    public override T? LoadAssetImmediate<T>(string assetId, bool instantiateIfPrefab, bool failSilently)
        where T : class
    {
        var id = AssetIdCache.GetAssetId(assetId);
        // A built-in asset is looked up by its whole id, and the null bundle name selects the
        // built-in bundle. Otherwise AssetName is set, because AssetId fills both names together.
        return IsBuiltIn(id)
            ? m_BundleLoader.LoadAssetFromBundleImmediate<T>(null, id.Id, instantiateIfPrefab, failSilently)
            : m_BundleLoader.LoadAssetFromBundleImmediate<T>(
                id.BundleName, id.AssetName!, instantiateIfPrefab, failSilently);
    }

    /// <summary>Closes the bundle too, even if others still use it.</summary>
    public override void UnloadAsset(AssetHandle assetHandle)
    {
        if (assetHandle.IsDestroyed)
        {
            Log.LogWarning(
                this, $"Attempted to unload already unloaded AssetHandle with id [{assetHandle.AssetId}].");
            // Going on would close the bundle a second time, although another caller may have
            // opened it again since.
            return;
        }
        AssetHandleFactory.Destroy(assetHandle);
        // Bundles are not counted per handle: with two handles from one bundle, unloading the
        // first non-persistent one already closes it.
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
        // Operations that fail in this call reach RequestFallback before the base class is ticked.
        m_LoadAssetOperator.TickUpdate();
        base.TickUpdate();
    }

    /// <summary>Checks the list too, as a built-in path may look like a bundle with an asset.</summary>
    private static bool IsBuiltIn(AssetId id) => id.BundleName is null || Runtime.Bundles.BuiltIn.Contains(id.Id);

    private void LoadAssetOpFinished(AssetLoadOp operation)
    {
        // Still set, because the operator calls this method before Shutdown.
        var request = operation.Request!;
        if (operation is { WasAborted: false, WasError: true })
        {
            RequestFallback(request);
            // Returns without closing the request, since the fallback still has to answer its
            // callback.
            return;
        }
        if (!operation.WasAborted)
        {
            InvokeUtils.ProtectedInvoke(request.Finished, AssetHandleFactory.CreateAsset(
                request.AssetId, operation.Asset, request.Persistent, request.InstantiateIfPrefab));
        }
        // An aborted request skips the callback but is closed as well.
        CloseRequest(request);
    }
}
