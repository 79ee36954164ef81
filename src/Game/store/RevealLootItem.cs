/*
 * Chooses by item type what goes with the picture: a name and an amount for boosts, energy and
 * hearts, an amount and the earlier balance for currency, and nothing more for other types.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a received item and the amount that the player had before.</summary>
public sealed class RevealLootItem : Component
{
    [Authored] internal Image m_Image;
    [Authored] internal Label? m_BasicItemNameLabel;
    [Authored] internal Label m_QuantityTextLabel;
    [Authored] internal PreviousCurrency? m_PreviousCurrency;

    public void SetInfo(ItemQuantity item)
    {
        var isCurrency = item.type == AwardableItemType.Currency;
        var hasName = item.type is AwardableItemType.Boost or AwardableItemType.Energy
            or AwardableItemType.CharacterHearts;
        SceneNodeView.SetActive(m_BasicItemNameLabel, hasName);
        SceneNodeView.SetActive(m_PreviousCurrency, isCurrency);
        SceneNodeView.SetActive(m_QuantityTextLabel, hasName || isCurrency);
        if (hasName && m_BasicItemNameLabel != null)
            m_BasicItemNameLabel.Text = StringUtils.FirstToUpper(item.GetName(displayQuantity: false));
        if (isCurrency && m_PreviousCurrency != null)
            m_PreviousCurrency.SetInfo(item);
        // Written for each type, even where the label has just been hidden.
        m_QuantityTextLabel.Text = StringUtils.FormatNumbers($"+{item.quantity}");
        // The gacha icon is preferred, with the ordinary one as the fallback when it is null.
        IconUtils.ShowWhenLoaded(m_Image, item.GetIcon("gacha") ?? item.GetIcon());
    }
}
