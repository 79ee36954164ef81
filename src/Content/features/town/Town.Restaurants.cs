using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed partial class Town
{
    private const float SignHeight = 60;

    /// <summary>Height of a sign with a row for the stars below the name.</summary>
    private const float TallSignHeight = 88;

    /// <summary>Width of a sign with nothing but a lock: a tap tells the rest.</summary>
    private const float LockWidth = 56;

    private const float PriceWidth = 206;

    /// <summary>Smallest X of a sign with a name, so that the buttons at the edge do not hide it.</summary>
    private const float MinNameX = 272;

    /// <summary>Distance from the centre of such a sign down to the stars.</summary>
    private const float StarRow = 15;

    private static readonly SortingLayer s_Signs = SortingLayer.Named("World UI");

    private readonly List<StringSetterCmd> m_Texts = [];

    private void AddRestaurants()
    {
        AddDiner();
        AddLater(2, "pizzeria-rundown", 246, 810, 1.16f, signOffset: 44);
        AddLater(3, "lighthouse-rundown", 240, 456, 1.08f, signOffset: 20);
        AddLater(11, "bakery-rundown", 976, 500, 0.98f);
        Root.AddComponent<StringSetter>().m_SetCommands = m_Texts;
    }

    private void AddDiner()
    {
        var glow = Put("diner-glow", 776, 796, 1.1f, s_Flat);
        glow.SortingOrder = 1;
        var diner = AddRestaurant(1, "diner", 762, 796, 1.32f).SceneObject;
        for (var i = 0; i < 4; i++)
            Drift(Attach(diner, "steam", i % 2 * 22 - 7, -222, 0.8f), 0, -26, 2.6f, i * 0.25f).m_Growth = 0.3f;

        AddName(1, 780, 838);
    }

    /// <summary>
    /// Adds the name of an open restaurant, and the player's number of stars there. A gift says that rewards wait in its
    /// store, also while the player works elsewhere.
    /// </summary>
    private SceneObject AddName(int venueId, float x, float y)
    {
        var sign = AddSign(venueId, "plate", x, y + 10, 244, TallSignHeight);
        Translate(Write(sign, TextStyle.Number, 0, 222, -16), $"venue:{venueId}:name");
        var isBought = IsBought(venueId);
        // Bought restaurants have goals of their own and give no stars.
        Attach(sign, isBought ? "goal-mark" : "star-17", 20, StarRow, isBought ? 0.62f : 0.8f);
        var stars = sign.AddComponent<MapVenueStars>();
        (stars.m_VenueId, stars.m_Label) = (venueId, Write(sign, TextStyle.Caption.Centred, 72, 68, StarRow));
        AddStarMeter(sign, venueId);
        (stars.m_Gift, stars.m_GiftCount, var button) = AddGifts(sign, 118, -34);
        button.onTap.Calls(stars, s => s.OnGiftTapped);
        Explain(sign, "Hint:Restaurant");
        return sign;
    }

    /// <summary>
    /// Adds a gift with the number of rewards that wait. It leads to them; the rest of the sign opens something else.
    /// </summary>
    private (SceneObject Gift, WorldLabel Count, MapGenericButton Button) AddGifts(SceneObject sign, float x, float y)
    {
        const float scale = 0.7f, touch = 76, badgeX = 26, badgeY = -24, badgeRadius = 14 / scale;
        var drawing = Attach(sign, "icon-gift", x, y, scale);
        var gift = drawing.SceneObject;
        gift.AddComponent<SortingGroup>().SortingOrder = drawing.SortingOrder;
        drawing.SortingOrder = 0;
        Attach(gift, "badge", badgeX - badgeRadius, badgeY - badgeRadius, 1 / scale);
        var count = Write(gift, TextStyle.Count with { Size = 18 / scale }, badgeX, 36, badgeY);
        gift.AddComponent<BoxCollider>().Size = new Vector2(touch / scale / Artwork.PixelsPerUnit);
        var button = gift.AddComponent<MapGenericButton>();
        (button.mapTapPriority, button.inputType, button.punchRoot) =
            (SignPriority + 1, MapInputFilterType.WorldUIButton, gift);
        Explain(gift, "Hint:Gifts");
        return (gift, count, button);
    }

    private bool IsBought(int venueId) => m_Build.Tables.RowsOf("venues")
        .Any(venue => (int)venue!["id"]! == venueId && venue["restaurantRow"] is not null);

    /// <summary>
    /// Adds a restaurant that is not open yet. A tap shakes the house and its sign and tells when it opens, or on some
    /// signs shows a window.
    /// </summary>
    /// <param name="signOffset">Moves the sign to the right, where a HUD button would cover it.</param>
    private void AddLater(int venueId, string drawing, float x, float y, float size, float signOffset = 0)
    {
        var house = AddRestaurant(venueId, drawing, x, y, size);
        // On the door, where it does not cover the heads of those who pass.
        var sign = AddSign(venueId, "plate-closed", x + signOffset, y - 26, IsBought(venueId) ? PriceWidth : LockWidth);
        if (IsBought(venueId))
            AddOffer(sign, venueId);
        else
            AddLock(sign);
        var (rockHouse, rockSign) = (LetGive(house.SceneObject, ""), LetGive(sign, ""));
        (rockHouse.chainedTapReaction, rockSign.chainedTapReaction) = (rockSign, rockHouse);
        foreach (var thing in new[] { house.SceneObject, sign })
        {
            thing.GetComponent<MapTapReactionButton>()!.mapTapPriority = GroundPriority;
            thing.AddComponent<TapReactionOpening>().venueId = venueId;
        }

        if (m_Build.Tables.RowsOf("venueModalTeasers").Any(teaser => (int)teaser!["id"]! == venueId))
        {
            var teaser = sign.AddComponent<MapContentTeaserButton>();
            (teaser.venueId, teaser.mapTapPriority) = (venueId, RestaurantPriority);
        }

        if (m_Build.Venues.FirstOrDefault(venue => venue.Id == venueId) is not { } venue)
            return;
        var opening = house.SceneObject.AddComponent<MapVenueOpening>();
        (opening.m_VenueId, opening.m_House, opening.m_ClosedSign) = (venueId, house, sign);
        (opening.m_Open, opening.m_OpenSign) = (m_Art.SpriteOf(venue.Name), AddName(venueId, Math.Max(x + signOffset, MinNameX), y + 5));
        opening.m_OpenSign.IsActive = false;
    }

    private void AddLock(SceneObject sign) => Attach(sign, "icon-lock", 0, 1, 0.62f);

    /// <summary>Adds the price, which takes the place of the lock once the restaurant is for sale.</summary>
    private void AddOffer(SceneObject sign, int venueId)
    {
        var (later, sale) = (Spot("Later", sign, 0, 0), Spot("For sale", sign, 0, 0));
        AddLock(later);
        var plate = sign.GetComponent<SpriteRenderer>()!;
        Attach(sale, "plate-closed", 0, 0).Size = plate.Size;
        var affordable = Attach(sale, "plate-affordable", 0, 0);
        affordable.Size = plate.Size;
        plate.Size = new Vector2(LockWidth + 12, SignHeight) / Artwork.PixelsPerUnit;
        Attach(sale, "icon-coin", -76, 1, 0.5f);
        var state = sign.AddComponent<VenueOpenClosedSelector>();
        (state.venueId, state.closedNotPurchasable, state.closedPurchasable) = (venueId, later, sale);
        state.m_Price = Write(sale, TextStyle.Caption.Centred, 16, 140);
        state.m_AffordablePlate = affordable.SceneObject;
        sale.IsActive = false;
    }

    private SpriteRenderer AddRestaurant(int venueId, string drawing, float x, float y, float size)
    {
        var house = Put(drawing, x, y, size);
        house.SceneObject.Name = $"Venue {venueId}";
        Outline(house.SceneObject, house.Sprite!);
        AddButton(house.SceneObject, venueId);
        return house;
    }

    /// <summary>A tap on the sign counts as one on the house.</summary>
    private SceneObject AddSign(int venueId, string drawing, float x, float y, float width, float height = SignHeight)
    {
        var sign = AddPlate($"Venue {venueId} sign", Root, drawing, x, y, width, height);
        AddButton(sign, venueId);
        return sign;
    }

    /// <summary>Adds a name plate that can be tapped. It is hidden during cutscenes.</summary>
    private SceneObject AddPlate(
        string name, SceneObject parent, string drawing, float x, float y, float width, float height)
    {
        var sign = Spot(name, parent, x, y);
        var plate = sign.AddComponent<SpriteRenderer>();
        plate.Sprite = m_Art.SpriteOf(drawing);
        sign.AddComponent<SortingGroup>().SortingLayer = s_Signs;
        plate.Size = sign.AddComponent<BoxCollider>().Size =
            new Vector2(width + 12, height) / Artwork.PixelsPerUnit;
        sign.AddComponent<StoryFader>();
        return sign;
    }

    private void AddButton(SceneObject thing, int venueId)
    {
        var house = Root.FindChild($"Venue {venueId}")!;
        var button = thing.AddComponent<MapVenueButton>();
        (button.venueId, button.punchRoot, button.mapTapPriority) = (venueId, house, RestaurantPriority);
        // Moves the camera to the first view, which shows all three restaurants.
        (button.zoomToCenter, button.zoomToOrthoSize) = (FirstPlace, FirstZoom);
    }

    private static WorldLabel Write(SceneObject sign, TextStyle style, float x, float width, float y = 0)
    {
        const float unit = 1 / Artwork.PixelsPerUnit;
        var label = Spot("Words", sign, x, y).AddComponent<WorldLabel>();
        (label.Size, label.Colour) = (new Vector2(width, 36) * unit, style.Colour);
        label.SortingOrder = sign.Children.Count;
        style.ApplyTo(label.Block, unit);
        (label.Block.Vertical, label.Block.Wraps, label.Block.FitsArea) = (VerticalAlignment.Middle, false, true);
        (label.Block.SmallestSize, label.Block.LargestSize) = (TextStyle.Small.Size * unit, style.Size * unit);
        return label;
    }

    private void Translate(WorldLabel label, string id) =>
        m_Texts.Add(new StringSetterCmd { gameObject = label.SceneObject, stringLocId = id });
}
