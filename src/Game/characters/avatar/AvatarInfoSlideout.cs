/*
 * Describes either a clothing item or a collection's keepsake in one panel. The item overload of
 * Populate looks up ownership and shop offers, keeps the item and the offer, and fills the labels,
 * while the other overload hides the item parts and shows the keepsake. Whether m_MementoContainer
 * is active tells the two views apart, and Refresh relies on that to repeat the item view alone.
 * The shop button opens the offer that the latest item view found.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Describes the item tapped last, or the keepsake of a collection.</summary>
public sealed class AvatarInfoSlideout : Component
{
    [Authored] internal Label m_Title;
    [Authored] internal Label m_ItemStateLabel;
    [Authored] internal Label m_howToGetItemLabel;
    [Authored] internal Image m_BackgroundPreview;
    [Authored] internal Image m_BackgroundEquipped;
    [Authored] internal SceneObject m_MementoContainer;
    [Authored] internal Image m_MementoSprite;

    /// <summary>Leads to the package or chest in the shop, while one with the item is on sale.</summary>
    [Authored] internal ButtonAdv m_ShopButton;

    private AvatarItem? m_AvatarItem;
    private StorePackage? m_Package;

    public void Populate(AvatarItem? avatarItem)
    {
        // Null leaves the panel as it was, so Refresh may run before any item has been shown.
        if (avatarItem is null)
            return;
        m_AvatarItem = avatarItem;
        var isOwned = AvatarDataUtils.IsAvatarItemOwned(avatarItem.id);
        ShowLabels(true);
        m_MementoContainer.IsActive = false;
        m_BackgroundEquipped.SceneObject.IsActive = isOwned;
        m_BackgroundPreview.SceneObject.IsActive = !isOwned;
        var store = GlobalStoreManager.Instance;
        var package = isOwned ? null : store.FindPackageWith(AwardableItemType.AvatarItem, avatarItem.id);
        // A package wins over a chest, and an owned item gets neither, which also hides the shop
        // button.
        m_Package = isOwned ? null : package ?? store.FindChestWith(AwardableItemType.AvatarItem, avatarItem.id);
        SceneNodeView.SetActive(m_ShopButton, m_Package is not null);
        var texts = StringManager.Instance;
        m_Title.Text = texts.GetString(m_AvatarItem.locIdName);
        m_ItemStateLabel.Text = texts.GetString(isOwned ? "avatar_item:equipped" : "avatar_item:preview");
        // Only a package has a price to fill into the text; for a chest or no offer the list stays
        // empty.
        string[] price = package is null
            ? []
            : [IconUtils.FormatItemQuantitiesWithInlineIconTag(StorePackageUtils.GetCostComponents(package), "")];
        // The first match wins, so an expired item is called expired even if it is on offer. An
        // unowned, unexpired item in a package of three gives "set_on_sale", and in a package of
        // one "on_sale".
        m_howToGetItemLabel.Text = texts.GetString(
            isOwned ? "avatar_item:already_earned_default"
            : AvatarDataUtils.IsAvatarItemExpired(avatarItem, ServerTimeController.Instance.GetServerDateTime())
                ? "avatar_item:expired"
            : package is { reward.contents.Length: > 1 } ? "avatar_item:set_on_sale"
            : package is not null ? "avatar_item:on_sale"
            : m_Package is not null ? "avatar_item:in_chest"
            : avatarItem.locIdDescription,
            price);
        if (!isOwned && IsInLockedCollection(avatarItem))
            m_howToGetItemLabel.Text += $" {texts.GetString("CharacterLibrary:SkinUnlockTip:later")}";
    }

    public void Populate(Memento? memento, string avatarSetName)
    {
        if (memento is null)
            return;
        ShowLabels(false);
        m_MementoContainer.IsActive = true;
        m_Title.Text = avatarSetName;
        IconUtils.ShowWhenLoaded(m_MementoSprite, memento.GetIcon());
    }

    /// <summary>Updates the description after a purchase, or when the shop offers other things.</summary>
    public void Refresh()
    {
        // While the keepsake is shown, a refresh would replace it with the item tapped earlier.
        if (SceneObject.IsActive && !m_MementoContainer.IsActive)
            Populate(m_AvatarItem);
    }

    /// <summary>Opens the shop above the closet, so that closing it leads back here.</summary>
    public void OnShopButtonPressed()
    {
        if (m_Package is { id: var id })
            GlobalStoreManager.Instance.OpenGlobalStore($"package:{id}");
    }

    /// <summary>Returns true for what can be won only after a later level.</summary>
    private static bool IsInLockedCollection(AvatarItem item) =>
        !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.Collections)
        && StaticConfigController.Instance.Config?.collections.Values.Any(collection =>
            CollectionUtils.GetAvatarItemsFromAvatarCollection(collection).Contains(item)) == true;

    private void ShowLabels(bool areShown)
    {
        SceneNodeView.SetActive(m_ItemStateLabel, areShown);
        SceneNodeView.SetActive(m_howToGetItemLabel, areShown);
        if (areShown)
            return;
        // These are only hidden here; the item view sets them itself from ownership and offer.
        SceneNodeView.SetActive(m_ShopButton, false);
        SceneNodeView.SetActive(m_BackgroundEquipped, false);
        SceneNodeView.SetActive(m_BackgroundPreview, false);
    }
}
