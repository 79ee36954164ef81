namespace Pellidor;

public interface IAssetDownloader
{
    /// <param name="finished">Receives whether the manifest was loaded.</param>
    void DownloadManifest(string assetUrl, Action<bool> finished);
}
