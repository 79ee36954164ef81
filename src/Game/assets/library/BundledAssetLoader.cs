using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads assets out of their bundles; what no bundle has is looked for in the built-in content.</summary>
public sealed partial class BundledAssetLoader(BundleLoader bundleLoader)
{
    private readonly AsyncOperator<AssetLoadOp> m_LoadAssetOperator = new(static done => done.Report());

    public int NumActiveRequests => m_LoadAssetOperator.NumActiveOperations;

    /// <summary>Opens the bundle if need be.</summary>
    /// <param name="persistent">The bundle stays open when the asset is given back.</param>
    /// <param name="finished">Hears in a later tick; null when there is no such asset.</param>
    public IAsyncRequest LoadAssetAsync(
        AssetPath path, Type? assetType, bool persistent, bool instantiateIfPrefab, Action<AssetHandle?> finished)
    {
        var operation = new AssetLoadOp(bundleLoader, path, assetType, persistent, instantiateIfPrefab, finished);
        m_LoadAssetOperator.AddOperation(operation);
        return operation;
    }

    /// <summary>Out of an open bundle.</summary>
    public T? LoadAssetImmediate<T>(AssetPath path, bool instantiateIfPrefab, bool failSilently) where T : EngineObject
    {
        var bundle = path.HasBundle ? FindWhole(path.bundle!) : Runtime.Bundles.BuiltIn;
        var asset = bundle?.Load<T>(path.name!);
        var template = instantiateIfPrefab ? asset as SceneObject : null;
        if (template != null)
            return template.Copy() as T;
        if (asset == null && !failSilently)
        {
            var reason = bundle is null
                ? "because the bundle either does not exist or it is not currently opened."
                : "Does this particular asset exist?";
            DebugUtils.LogError(
                $"Failed to immediately (synchronously) load asset '{path.name}' from bundle "
                + $"'{(path.HasBundle ? path.bundle : "<none>")}' with type '{typeof(T).Name}'! {reason}");
        }
        return asset;
    }

    /// <summary>Gives an asset back. Nobody counts who else uses its bundle.</summary>
    public void UnloadAsset(AssetHandle assetHandle)
    {
        if (assetHandle.IsDestroyed)
        {
            Log.Warning($"Attempted to unload already unloaded AssetHandle with id [{assetHandle.Path}].");
            return;
        }
        assetHandle.Destroy();
        if (!assetHandle.Persistent)
            bundleLoader.CloseBundle(assetHandle.Path.bundle!, unloadAllLoadedObjects: true);
    }

    public void TickUpdate() => m_LoadAssetOperator.TickUpdate();

    /// <summary>
    /// Null also while something that the bundle needs is not open: what is loaded then has holes, and keeps them.
    /// </summary>
    private Bundle? FindWhole(string bundleName) =>
        bundleLoader.AllDependenciesLoaded(bundleName) ? Runtime.Bundles.Find(bundleName) : null;
}
