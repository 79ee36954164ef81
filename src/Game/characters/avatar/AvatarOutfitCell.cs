using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>One thing of a reward, with how many there are.</summary>
public sealed class AvatarOutfitCell : WrappedScrollRectListItem
{
    [Authored] internal Image image = null!;
    [Authored] internal Label quantityText = null!;

    public void SetData(ItemQuantity loot)
    {
        quantityText.SceneObject.IsActive = loot.quantity > 1;
        quantityText.Text = $"{loot.quantity}";
        IconUtils.ShowWhenLoaded(image, loot.GetIcon());
    }
}
