/*
 * Shows one item as a banner and hands a click on to the regular tiles of that item under the same
 * parent, so that putting on and taking off stays in the tile. Populate has to run before a click
 * can find its item.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Wide banner above the items, which features one of them. Clicking it is like clicking the item.</summary>
public sealed class AvatarFeaturedItemSlot : Component
{
    [Authored] internal Label m_DescriptionText;
    [Authored] internal Image m_BackgroundImage;

    private AvatarItem? m_Item;

    public void Populate(AvatarItem featuredItem)
    {
        m_Item = featuredItem;
        m_DescriptionText.Localize(featuredItem.locIdFeatureBanner);
        if (Array.Find(featuredItem.assets, static asset => asset.assetTypeTagsList.Contains("banner")) is { } banner)
            IconUtils.ShowWhenLoaded(m_BackgroundImage, banner);
    }

    public void OnPressed()
    {
        foreach (var slot in SceneObject.Parent!.FindAllBelow<AvatarItemSlotRegular>())
        {
            if (slot.GetAvatarItemConfig() == m_Item)
                slot.OnSlotPressed();
        }
    }
}
