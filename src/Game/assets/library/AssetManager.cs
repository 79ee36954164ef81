namespace Pellidor;

/// <summary>Facade of the asset library.</summary>
public class AssetManager(AAssetLoader assetLoader, IAssetDownloader assetDownloader)
{
    public virtual void DownloadManifest(string assetUrl, Action<bool> finished) =>
        assetDownloader.DownloadManifest(assetUrl, finished);

    /// <summary>Does nothing, as its parts are ticked by others.</summary>
    public virtual void TickUpdate() { }

    public void UnloadAsset(AssetHandle assetHandle) => assetLoader.UnloadAsset(assetHandle);
}
