/*
 * Turns item quantities, costs, packages and sale prices into text for one label, with the icons
 * inline. The setters end in SetPriceText, which hides the strike-through line, so a sale has to
 * show the line again after its text is set. Icon positions are picked per currency from the
 * authored placements.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a price, with an icon before each amount.</summary>
public sealed class PriceDisplay : Component
{
    /// <summary>Index of the first digit, after the icon and a space.</summary>
    private const int FirstDigit = 2;

    private const string Gap = "  ";

    [Authored] internal Label m_PriceLabel;

    /// <summary>Line through the old price.</summary>
    [Authored] internal Image? m_RegularPriceStrikeThrough;

    /// <summary>
    /// Order matters: a kAnyEpisode entry ahead of an exact match wins for an episode currency,
    /// because the search stops at the first hit. An item that is no currency goes straight to the
    /// last kAll entry, and gets null if there is none.
    /// </summary>
    [Authored] internal List<IconUtils.IconPlacement> m_IconPlacements = [];

    public void SetItemQuantity(ItemQuantity? itemQuantity, ItemQuantity? defaultItemQuantity = null) =>
        SetPriceText(IconUtils.FormatItemQuantityWithInlineIconTag(
            itemQuantity, GetIconPlacement(itemQuantity), defaultItemQuantity));

    public void SetItemQuantity(
        ItemQuantity[] itemQuantities, string divider, ItemQuantity? defaultItemQuantity = null) =>
        SetPriceText(IconUtils.FormatItemQuantitiesWithInlineIconTag(
            itemQuantities, divider, Array.ConvertAll(itemQuantities, GetIconPlacement), defaultItemQuantity));

    /// <summary>
    /// A null cost leaves the shown price as it is.
    /// </summary>
    public void SetCost(Cost? cost, string divider = "")
    {
        if (cost is not null)
            SetItemQuantity(cost.components, divider);
    }

    public void SetSaleItemQuantity(ItemQuantity regularItemQuantity, ItemQuantity saleItemQuantity)
    {
        var icon = IconUtils.FormatAmountWithInlineIconTag(IconUtils.GetIconIdForItemQuantity(regularItemQuantity));
        // Both amounts share the icon of the regular price: icon, space, 100, two spaces, 80.
        SetPriceText($"{icon} {regularItemQuantity.quantity}{Gap}{saleItemQuantity.quantity}");
        if (m_RegularPriceStrikeThrough == null || m_PriceLabel.Block.LetterCount <= FirstDigit)
            return;
        var digit = m_PriceLabel.Block.LetterAt(FirstDigit).Box;
        m_RegularPriceStrikeThrough.SceneObject.IsActive = true;
        // Centre of the digit's box: with Min (40, -10) and Size (20, 30) the line goes to (50,
        // 5).
        m_RegularPriceStrikeThrough.Transform.LocalPosition = new Vector3(digit.Min + digit.Size / 2, 0);
    }

    public void SetPriceText(string priceString)
    {
        SceneNodeView.SetActive(m_RegularPriceStrikeThrough, false);
        m_PriceLabel.Text = priceString;
    }

    /// <summary>Returns whether the package has a price that can be shown.</summary>
    public bool SetPackage(StorePackage? package)
    {
        // A free package yields an empty cost, which still counts as a price. A null cost makes
        // this return false, and the label then keeps its text.
        var cost = StorePackageUtils.IsFreePackage(package) ? [] : StorePackageUtils.GetCostComponents(package);
        if (cost is null)
            return false;
        SetItemQuantity(cost, Gap);
        return true;
    }

    /// <summary>Returns the first placement for this currency, or else the last one for all currencies.</summary>
    public IconUtils.IconPlacement? GetIconPlacement(ItemQuantity? itemQuantity) =>
        m_IconPlacements.Find(placement => itemQuantity is { type: AwardableItemType.Currency }
            && ((int)placement.m_CurrencyType == itemQuantity.refId
                || (placement.m_CurrencyType == StaticConfig.CurrencyType.kAnyEpisode
                    && itemQuantity.HasEpisodeCurrency())))
        ?? m_IconPlacements.FindLast(static placement => placement.m_CurrencyType == StaticConfig.CurrencyType.kAll);
}
