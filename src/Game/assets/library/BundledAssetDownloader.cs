/*
 * Forwards manifest downloads to BundleLoader, which refuses them while bundles are in use.
 */
namespace Pellidor;

public sealed class BundledAssetDownloader(BundleLoader bundleLoader) : IAssetDownloader
{
    public void DownloadManifest(string assetUrl, Action<bool> finished) =>
        bundleLoader.DownloadManifest(assetUrl, finished);
}
