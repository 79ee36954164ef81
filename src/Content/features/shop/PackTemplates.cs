using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Cards for the shelves of the shop. Their origin is the centre of the upper edge.</summary>
internal sealed class PackTemplates(Artwork art, Artwork kit)
{
    private const float Width = 244, Height = 227;

    private static readonly Colour s_Bought = Colour.Parse("#3C8748");

    /// <summary>Adds a place for the picture that a package provides under this tag.</summary>
    public static SceneObject AddGoods(Pane card, Rect place)
    {
        var goods = card.Part("large", place).Object;
        var image = goods.AddComponent<Image>();
        (image.KeepsAspect, image.TakesRays) = (true, false);
        return goods;
    }

    /// <summary>Adds the button that buys the offer.</summary>
    public static void AddPrice(Pane card, StoreOfferSlot offer, Rect place)
    {
        var button = card.HoneyButton("15", place);
        (button.SceneObject.Name, offer.m_PurchaseButton) = ("Buy", button);
        // A button without a price can still say why.
        var price = button.SceneObject.FindBelow<Label>(withInactive: true)!;
        offer.m_PriceDisplay = price.SceneObject.AddComponent<PriceDisplay>();
        offer.m_PriceDisplay.m_PriceLabel = price;
    }

    /// <summary>Card for a deal of the day.</summary>
    public SceneObject MakeDeal()
    {
        var (card, offer) = Make<DailyDealOffer>(344, 102);
        var active = card.Layer("Active");
        active.Fill("shop-card-paper");
        AddPrice(active.With(kit), offer, new Rect(196, 18, 136, 56));
        offer.m_FreeContainer = AddFreeLook(offer.m_PurchaseButton);
        // The gift that the shop's button in town has counted.
        var gift = active.With(kit).Point("Gift", 326, 22, 1.25f);
        gift.Badge("1");
        gift.Object.SetParent(offer.m_FreeContainer, keepWorld: true);
        var bought = card.Layer("Bought");
        bought.Fill("shop-card-lime");
        bought.With(kit).Picture("tick", 216, 46);
        Pane.Localize(
            bought.Label("Bought", TextStyle.Number.Left.In(s_Bought) with { Size = 22 }, new Rect(238, 24, 98, 44)),
            "GlobalStore:Bought");
        bought.Object.IsActive = false;
        (offer.m_ActiveContainer, offer.m_PurchasedContainer) = (active.Object, bought.Object);
        offer.m_SwappableAssets = [AddGoods(card, new Rect(10, 8, 82, 82))];
        offer.m_Items = [AddAmount(card, new Rect(100, 8, 94, 84), 32, isLeft: true)];
        Explain(card, offer, new Rect(8, 8, 184, 84));
        return card.Object.Parent!;
    }

    /// <param name="hasRays">
    /// Whether rays are shown, as for packages of money. Others have room for the number of boosts that the player owns.
    /// </param>
    public SceneObject MakePack<TOffer>(bool hasRays) where TOffer : StoreOfferSlot, new()
    {
        var (card, offer) = MakePack<TOffer>(hasRays ? "shop-rays-gold" : "shop-rays-white");
        offer.m_Items = [AddAmount(card, new Rect(136, hasRays ? 42 : 28, 98, 90), 34, isLeft: false)];
        if (!hasRays)
        {
            var owned = card.Label(
                "You have 2.", TextStyle.Number.In(Palette.Plum) with { Size = 21 }, new Rect(126, 118, 114, 28));
            var boosts = owned.SceneObject.AddComponent<OwnedBoosts>();
            (boosts.m_Label, offer.m_Items[0].GetComponent<ItemDisplay>()!.m_OwnedBoosts) = (owned, boosts);
        }
        Explain(card, offer, new Rect(10, 10, Width - 20, 132));
        return card.Object.Parent!;
    }

    /// <summary>Card for two offers, one below the other.</summary>
    public SceneObject MakeDualPack()
    {
        var (card, offer) = MakePack<GlobalStoreOfferSlot>("shop-rays-white");
        offer.m_Items =
        [
            AddAmount(card, new Rect(130, 4, 108, 68), 27, isLeft: false),
            AddAmount(card, new Rect(130, 69, 108, 68), 27, isLeft: false),
        ];
        return card.Object.Parent!;
    }

    /// <summary>Card that leads to another screen instead of selling a package.</summary>
    public SceneObject MakeWay<TOffer>(string icon, string id) where TOffer : StoreOfferSlot, new()
    {
        var (card, offer) = Make<TOffer>(Width, Height);
        card.Fill("shop-card-lilac");
        card.Picture("shop-rays-white", Width / 2, 80, 0.6f);
        card.With(kit).Picture(icon, Width / 2, 80, 2.2f);
        var button = card.With(kit).TealButton("More", new Rect(27, 148, Width - 54, 56));
        Pane.Localize(button, id);
        offer.m_PurchaseButton = button;
        return card.Object.Parent!;
    }

    private (Pane Card, TOffer Offer) MakePack<TOffer>(string rays) where TOffer : StoreOfferSlot, new()
    {
        var (card, offer) = Make<TOffer>(Width, Height);
        card.Fill("shop-card-paper");
        card.Picture(rays, 72, 78, 0.6f);
        offer.m_SwappableAssets = [AddGoods(card, new Rect(10, 16, 124, 124))];
        AddPrice(card.With(kit), offer, new Rect(27, 150, Width - 54, 56));
        return (card, offer);
    }

    private (Pane Card, TOffer Offer) Make<TOffer>(float width, float height) where TOffer : StoreOfferSlot, new()
    {
        var root = Pane.Template(typeof(TOffer).Name, art, 0, 0);
        return (root.Part("Card", new Rect(-width / 2, 0, width, height)), root.Object.AddComponent<TOffer>());
    }

    /// <summary>Green background below the button's text.</summary>
    private SceneObject AddFreeLook(Button button)
    {
        var look = button.SceneObject.GetComponent<ButtonLook>()!;
        var (paint, place) = (look.m_Paint, look.m_Paint.Transform);
        var made = SceneObject.Draft("Free", look.m_Face.SceneObject, new CanvasTransform
        {
            AnchorMin = place.AnchorMin,
            AnchorMax = place.AnchorMax,
            AnchoredPosition = place.AnchoredPosition,
            SizeDelta = place.SizeDelta,
        });
        made.SiblingIndex = paint.SceneObject.SiblingIndex + 1;
        var green = made.AddComponent<Image>();
        green.Sprite = kit.SpriteOf(paint.Sprite!.Name.Replace(Tone.Honey.Name, Tone.Green.Name));
        (green.Mode, green.TakesRays) = (paint.Mode, false);
        return made;
    }

    /// <param name="place">Area with the picture and the name of the only item.</param>
    private void Explain(Pane card, StoreOfferSlot offer, Rect place) =>
        card.With(kit).Part("Explained", place).ExplainItem(offer.m_Items[0].GetComponent<ItemDisplay>()!, 14, 14);

    /// <summary>Adds amount and name of an item.</summary>
    private static SceneObject AddAmount(Pane card, Rect place, float size, bool isLeft)
    {
        var item = card.Part("Item", place);
        var display = item.Object.AddComponent<ItemDisplay>();
        // Height from which a long name may take two lines.
        const float twoLines = 58;
        var below = place.Height > 80 ? twoLines : place.Height / 2 - 4;
        var middle = place.Height - below;
        var (number, name) = (TextStyle.Number with { Size = size }, TextStyle.Number.In(Palette.Plum) with { Size = 23 });
        display.m_QuantityLabel =
            item.Label("2", isLeft ? number.Left : number, new Rect(0, 0, place.Width, middle));
        // Left-aligned when a price is on the right.
        display.m_NameLabel = isLeft
            ? item.Label("pearls", name.Left, new Rect(0, middle, place.Width - 5, below))
            : item.Label("pearls", name, new Rect(0, middle, place.Width, below));
        return item.Object;
    }
}
