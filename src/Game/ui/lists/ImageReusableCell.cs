using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A row that shows a picture out of a bundle.</summary>
public class ImageReusableCell : WrappedScrollRectListItem
{
    [Authored] internal Image? m_Image;
    private AssetPath m_Path;

    public void SetInfo(AssetPath assetPath)
    {
        m_Path = assetPath;
        DLCController.Instance.AssetLoader.LoadAsync<Texture>(assetPath, OnIconLoaded);
    }

    /// <summary>Without a texture the picture stays as it is, and so it does once the row shows another entry.</summary>
    public void OnIconLoaded(AssetPath assetPath, Texture? texture)
    {
        if (this == null || m_Image == null || texture == null || assetPath != m_Path)
            return;
        m_Image.Sprite = SpriteUtils.Create(texture);
        m_Image.KeepsAspect = true;
    }
}
