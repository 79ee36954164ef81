/*
 * Fills a name, a quantity and an icon from the item that was added, working the earlier quantity
 * out from the player's current amount.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the quantity that the player had before a reward was added.</summary>
public sealed class PreviousCurrency : Component
{
    [Authored] internal Label? m_NameText;
    [Authored] internal Label m_QuantityText;
    [Authored] internal Image m_Icon;

    public void SetInfo(ItemQuantity itemAdded)
    {
        // The player data must already include the added item: 120 owned with 20 added shows 100.
        m_QuantityText.Text =
            StringUtils.FormatNumber(
            PlayerDataUtils.GetOwnedAmount(itemAdded.type, itemAdded.refId) - itemAdded.quantity);
        if (m_NameText != null)
            m_NameText.Text = StringUtils.FirstToUpper(itemAdded.GetName(displayQuantity: false));
        IconUtils.ShowWhenLoaded(m_Icon, itemAdded.GetIcon());
    }
}
