using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Wide banner above the items, which features one of them.</summary>
public sealed class AvatarFeaturedItemSlot : Component
{
    [Authored] internal Label m_DescriptionText;
    [Authored] internal Image m_BackgroundImage;

    public void Populate(AvatarItem featuredItem)
    {
        m_DescriptionText.Localize(featuredItem.locIdFeatureBanner);
        if (Array.Find(featuredItem.assets, static asset => asset.assetTypeTagsList.Contains("banner")) is { } banner)
            IconUtils.ShowWhenLoaded(m_BackgroundImage, banner);
    }
}
