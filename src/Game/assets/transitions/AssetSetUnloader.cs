namespace Marrowick.Game;

/// <summary>Closes the bundles of a place that the player has left, on devices with little memory.</summary>
public sealed class AssetSetUnloader : AssetSetResolver
{
    /// <summary>Keeps bundles that other open ones depend on.</summary>
    public void Unload()
    {
        var controller = DLCController.Instance;
        if (!controller.ManifestLoader.IsLoaded)
            return;
        var bundles = ResolveBundleNames();
        var needed = controller.BundleQueue.GetBundlesReferencedByOpenBundleOutsideSet(bundles);
        controller.BundleQueue.ExpandToIncludeOpenDependencies(ref needed);
        foreach (var bundle in bundles.Except(needed))
            controller.BundleQueue.ForceClose(bundle, unloadAllAssets: true);
    }
}
