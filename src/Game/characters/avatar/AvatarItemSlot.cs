/*
 * Keeps a tile's item and loads its picture and asset in the background. Populate stores the item,
 * DownloadAsset starts both loads, and the results reach subclasses through the virtual success
 * and failure methods, which do nothing here. Neither load waits for the other, so a subclass must
 * cope with either order.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tile of a clothing item. It loads the picture and the item's asset.</summary>
public class AvatarItemSlot : WrappedScrollRectListItem
{
    private protected AvatarItem? m_AvatarItemConfig;

    /// <summary>Null until loaded.</summary>
    private protected AvatarItemAsset? m_AvatarItemAsset;

    public virtual void Populate(AvatarItem item) => m_AvatarItemConfig = item;

    public virtual void OnIconAssetDownloadSuccess(Sprite sprite) { }

    public virtual void OnIconAssetDownloadFailed() { }

    public virtual void OnAssetDownloadSuccess() { }

    public virtual void OnAssetDownloadFailed() { }

    public AvatarItem? GetAvatarItemConfig() => m_AvatarItemConfig;

    public AvatarItemAsset? GetAvatarItemAsset() => m_AvatarItemAsset;

    /// <summary>Call right after <see cref="Populate"/>.</summary>
    public void DownloadAsset()
    {
        // Without an item or a prefab the picture is not requested either, and only the asset's
        // failure method is called.
        if (m_AvatarItemConfig?.GetPrefab() is not { } prefab)
        {
            OnAssetDownloadFailed();
            return;
        }
        var loader = DLCController.Instance.AssetLoader;
        if (m_AvatarItemConfig.GetIcon() is { } icon)
            loader.LoadAsync<Sprite>(icon.Path, (_, sprite) =>
            {
                // The tile may have been destroyed while the load was running.
                if (!Live.Exists(this))
                    return;
                if (sprite == null)
                    OnIconAssetDownloadFailed();
                else
                    OnIconAssetDownloadSuccess(sprite);
            });
        loader.LoadAsync<AvatarItemAsset>(prefab.Path, (_, asset) =>
        {
            if (!Live.Exists(this))
                return;
            // Stored before the methods below are called, because an override may read it.
            m_AvatarItemAsset = asset;
            if (asset == null)
                OnAssetDownloadFailed();
            else
                OnAssetDownloadSuccess();
        });
    }
}
