/*
 * Checks the markup that prices are written with, the stroke through an old price, and the loading
 * of icons. The components under test are added to objects of the running town, which supplies
 * their labels and images. The shared quantities serve as price lines.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class PriceTests : PlayTest
{
    private static readonly ItemQuantity s_Coins = new(AwardableItemType.Currency, 1, 1250);
    private static readonly ItemQuantity s_Gems = new(AwardableItemType.Currency, 2, 50);
    private static readonly ItemQuantity s_Nothing = new(AwardableItemType.Currency, 0, 0);

    [Fact]
    public void A_price_shows_each_line_with_its_icon_as_that_is_placed()
    {
        Run.StartInTown();
        var label = Run.Await("coins/Label").GetComponent<Label>()!;
        var price = label.SceneObject.AddComponent<PriceDisplay>();
        price.m_PriceLabel = label;

        // The separator follows each line, the last one included.
        Assert.Equal("<sprite name=\"coins\">1,250, <sprite name=\"gems\">50, ", Write([s_Coins, s_Gems]));
        Assert.Equal("Free", Write([]));
        // A line of nothing reads "Free" even among others, and an item without an icon gets a
        // question mark.
        Assert.Equal("Free, ? 2, ", Write([s_Nothing, new(AwardableItemType.Boost, 1, 2)]));
        // The entry for all currencies stands first, yet the gems take the one for gold: the
        // closer match wins over the order. Energy has no entry of its own and falls back to the
        // first.
        price.m_IconPlacements =
        [
            new() { m_CurrencyType = StaticConfig.CurrencyType.kAll, m_IconSize = -4, m_IconVOffset = -0.1f },
            new() { m_CurrencyType = StaticConfig.CurrencyType.kGold, m_IconSize = 12, m_IconVOffset = 0.25f },
        ];
        Assert.Equal("<size=+12><voffset=+0.25em><sprite name=\"gems\"></voffset></size>50, ", Write([s_Gems]));
        Assert.StartsWith(
            "<size=-4><voffset=-0.1em><sprite name=\"energy\">", Write([new(AwardableItemType.Energy, 2, 5)]));

        string Write(ItemQuantity[] lines)
        {
            price.SetItemQuantity(lines, ", ");
            return label.Text;
        }
    }

    [Fact]
    public void A_sale_strikes_out_the_first_digit_of_the_old_price_until_another_price_is_written()
    {
        Run.StartInTown();
        var label = Run.Await("coins/Label").GetComponent<Label>()!;
        var stroke = SceneObject.Create("Stroke", label.SceneObject, new CanvasTransform()).AddComponent<Image>();
        var price = label.SceneObject.AddComponent<PriceDisplay>();
        (price.m_PriceLabel, price.m_RegularPriceStrikeThrough) = (label, stroke);

        price.SetSaleItemQuantity(s_Gems, new(AwardableItemType.Currency, 2, 7));
        // The label is laid out in a step of the game, and the boxes of its letters are read
        // below.
        Run.Step();
        Assert.Equal(("<sprite name=\"gems\"> 50  7", 7), (label.Text, label.Block.LetterCount));
        Assert.True(stroke.SceneObject.IsActive);
        // The icon counts as one letter and the space as the next, so index 2 is the 5 of the old
        // price 50.
        Assert.True(label.Block.LetterAt(2).Box.Contains(stroke.Transform.LocalPosition.AsVector2()));

        price.SetItemQuantity(s_Gems);
        Assert.False(stroke.SceneObject.IsActive);
    }

    [Fact]
    public void An_image_shows_the_picture_that_was_asked_for_last()
    {
        Run.StartInTown();
        var slot = Run.Await("coins/icon-coin").GetComponent<Image>()!;
        // The component needs its image when it is created, which waits for its object to be active.
        slot.SceneObject.IsActive = false;
        var image = slot.SceneObject.AddComponent<AsyncImageLAF>();
        (image.m_NewImageSlot, image.m_LoadImmediate, image.MaxNativeSizeOnLoad) = (slot, false, new(20));
        slot.SceneObject.IsActive = true;
        var done = 0;

        image.SetSpriteAsync(s_Coins.GetIcon(), () => done++);
        image.SetSpriteAsync(s_Gems.GetIcon(), () => done++);
        // Both requests report back, the overtaken one too, so a caller may count on its callback.
        // Whichever picture arrives last, the gems must be shown.
        Run.Until(() => done == 2);

        Assert.Equal("gems", slot.Sprite!.Name);
        // The limit holds for the longer side.
        Assert.Equal(20, Math.Max(slot.Transform.Size.X, slot.Transform.Size.Y), tolerance: 0.01f);
        image.SetSpriteAsync(new AssetPath("bundle_icons", AssetPath.kInvalidName), () => done++);
        // An invalid name is answered within the call, with no wait: the callback has run and the
        // image is switched off instead of keeping the old picture.
        Assert.Equal((3, false), (done, slot.IsEnabled));
    }
}
