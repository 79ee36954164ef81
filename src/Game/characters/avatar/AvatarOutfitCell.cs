/*
 * Fills a list cell with an item's picture and its formatted count.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Item of a reward with its quantity.</summary>
public sealed class AvatarOutfitCell : WrappedScrollRectListItem
{
    [Authored] internal Image image = null!;
    [Authored] internal Label quantityText = null!;

    public void SetData(ItemQuantity loot)
    {
        // A lone item needs no number: 1 hides the label, 2 shows it.
        quantityText.SceneObject.IsActive = loot.quantity > 1;
        quantityText.Text = StringUtils.FormatNumber(loot.quantity);
        IconUtils.ShowWhenLoaded(image, loot.GetIcon());
    }
}
