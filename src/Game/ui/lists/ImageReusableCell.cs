using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row with a picture from a bundle.</summary>
public class ImageReusableCell : WrappedScrollRectListItem
{
    [Authored] internal Image m_Image;
    private AssetPath m_Path;

    public void SetInfo(AssetPath assetPath)
    {
        m_Path = assetPath;
        DLCController.Instance.AssetLoader.LoadAsync<Texture>(assetPath, OnIconLoaded);
    }

    /// <summary>
    /// Keeps the current picture when the texture is missing, or when the row shows another entry by now.
    /// </summary>
    public void OnIconLoaded(AssetPath assetPath, Texture? texture)
    {
        if (this == null || texture == null || assetPath != m_Path)
            return;
        m_Image.Sprite = SpriteUtils.Create(texture);
        m_Image.KeepsAspect = true;
    }
}
