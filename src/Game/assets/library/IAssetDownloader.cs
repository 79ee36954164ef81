namespace Pellidor;

public interface IAssetDownloader
{
    /// <param name="finished">Hears whether it is now known what bundles there are.</param>
    void DownloadManifest(string assetUrl, Action<bool> finished);
}
