/*
 * Item display that draws a helper chef on the icon's object in place of an ordinary picture. For
 * a package, it picks one preferred item from the contents, fills itself through Populate and
 * takes that item out of the caller's list.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the helper chef in the clothes on offer.</summary>
public sealed class SuperHelperChefItemDisplay : ItemDisplay
{
    public override bool AddPreferredContentIfPossible(
        StorePackage package, string iconTag, List<RewardItemForClient> contents, Action<Image?, bool>? onComplete,
        out bool includedLootTable)
    {
        includedLootTable = false;
        // Without a match, the list and the display stay untouched and onComplete is not called.
        if (FindPreferred(contents) is not { } item)
            return false;
        SceneObject.IsActive = true;
        Populate(item.GetItemQuantity(), null, item.quantity, "", onComplete, "x");
        contents.Remove(item);
        return true;
    }

    public override void Populate(
        ItemQuantity? itemQuantity, AssetInfo? assetInfo, int quantity, string itemName,
        Action<Image?, bool>? onComplete, string quantityPrefix = "", bool alwaysDisplayQuantity = true,
        bool hideTotemQuantity = false)
    {
        ShowTexts(itemQuantity, quantity, itemName, quantityPrefix, alwaysDisplayQuantity, hideTotemQuantity);
        // Comes after ShowTexts so that the quantity stays hidden whatever alwaysDisplayQuantity
        // says.
        ChangeQuantityTextVisibility(false);
        if (m_ItemIcon != null && itemQuantity is not null)
        {
            // Only the image component is switched off. Its object must be active because the chef
            // graphic is created on it.
            m_ItemIcon.IsEnabled = false;
            m_ItemIcon.SceneObject.IsActive = true;
            SuperHelperChefUtil.CreateSuperChefHelperGraphic(itemQuantity.refId, m_ItemIcon.SceneObject);
        }
        // An item without a matching skin keeps the texts from ShowTexts.
        if (itemQuantity is not null
            && SuperHelperChefUtil.GetSuperHelperChefSkin(itemQuantity.refId) is { } skin)
        {
            var texts = StringManager.Instance;
            if (m_NameLabel != null)
                m_NameLabel.Text = texts.GetString(
                    "superhelperchef:purchase:skindesc", [texts.GetString(skin.CharacterLocIdName)]);
            if (m_DescriptionLabel != null)
                m_DescriptionLabel.Text = texts.GetString(
                    "superhelperchef:heroslot:speedincrease", (int)skin.increaseInSpeed);
        }
        InvokeUtils.ProtectedInvoke(onComplete, m_ItemIcon, true);
    }
}
