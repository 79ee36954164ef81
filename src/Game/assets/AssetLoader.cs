using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads single assets by their path.</summary>
public sealed class AssetLoader
{
    /// <summary>Opens the bundle first, if need be.</summary>
    /// <param name="onComplete">Always called, without an asset when there is none.</param>
    public void LoadAsync<T>(AssetPath assetPath, Action<AssetPath, T?>? onComplete, bool instantiateIfPrefab = false)
        where T : EngineObject
    {
        var bundle = assetPath.HasBundle
            ? Runtime.Bundles.Find(assetPath.bundle!)
                ?? Runtime.Bundles.OpenNow(Path.Combine(Runtime.Folders.Shipped, assetPath.bundle!))
            : Runtime.Bundles.BuiltIn;
        if (bundle is null)
        {
            InvokeUtils.ProtectedInvoke(onComplete, assetPath, null);
            return;
        }
        bundle.LoadLater(assetPath.name!, typeof(T)).Ended += _ => InvokeUtils.ProtectedInvoke(
            onComplete, assetPath, LoadImmediately<T>(assetPath, instantiateIfPrefab, failSilently: false));
    }

    /// <summary>Null when the path is invalid, its bundle not open or the asset not in it.</summary>
    public T? LoadImmediately<T>(AssetPath assetPath, bool instantiateIfPrefab, bool failSilently)
        where T : EngineObject
    {
        if (!assetPath.IsValid)
            return null;
        var bundle = assetPath.HasBundle ? Runtime.Bundles.Find(assetPath.bundle!) : Runtime.Bundles.BuiltIn;
        if (bundle is null || !bundle.Contains(assetPath.name!))
        {
            if (!failSilently)
                DebugUtils.LogError($"AssetLoader.LoadImmediately: There is no asset {assetPath}.");
            return null;
        }
        var asset = bundle.Load<T>(assetPath.name!);
        var template = instantiateIfPrefab ? asset as SceneObject : null;
        return template == null ? asset : template.Copy() as T;
    }

    /// <summary>Whether the asset is there now; one that is there already is not loaded again.</summary>
    public bool TryLoadImmediately<T>(ref T? asset, AssetPath assetPath) where T : EngineObject
    {
        if (asset == null)
            asset = LoadImmediately<T>(assetPath, instantiateIfPrefab: true, failSilently: true);
        return asset != null;
    }
}
