namespace Pellidor;

/// <summary>The front of the library.</summary>
public class AssetManager(AAssetLoader assetLoader, IAssetDownloader assetDownloader)
{
    public virtual void DownloadManifest(string assetUrl, Action<bool> finished) =>
        assetDownloader.DownloadManifest(assetUrl, finished);

    /// <summary>All that it has is ticked by others.</summary>
    public virtual void TickUpdate() { }

    public void UnloadAsset(AssetHandle assetHandle) => assetLoader.UnloadAsset(assetHandle);
}
