namespace Marrowick.Game;

/// <summary>Closes the bundles of a place that the player leaves, on machines that are short of memory.</summary>
public sealed class AssetSetUnloader : AssetSetResolver
{
    /// <summary>All but those that other open bundles still need.</summary>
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
