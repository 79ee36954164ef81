/*
 * Builds the templates of the stalls and of the cards for sale, and stores them in bundles under
 * the names by which they are registered. MakeRoot makes the animated frame, MakeStall dresses it
 * with ground, walls, awning and sign, and the Add methods then fill it and hand its parts to the
 * fields of the slot or offer. The stall for chests calls MakeRoot itself, because it needs two
 * looks in one frame. Cards come from PackTemplates. Parts added later lie over earlier ones, so
 * the order of calls matters.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Stalls of the shop's row, and the cards on their shelves.</summary>
internal sealed class StallTemplates(ContentBuild build, Artwork art)
{
    /// <summary>
    /// The counter ends at 48 + 694 = 742, within this height; the shadow on the ground runs on to
    /// 774.
    /// </summary>
    private const float Height = 764;

    /// <summary>Distance from the top of a stall, with its sign, to the upper edge of the awning.</summary>
    private const float AwningTop = 48;

    /// <summary>Overhang of the awning on each side.</summary>
    private const float Overhang = 11;

    /// <summary>
    /// Comes to 158. A large card of height 474 placed here ends at 632, 14 units above the
    /// counter, which starts at 646.
    /// </summary>
    private const float FirstShelf = AwningTop + 110;

    /// <summary>Size and distance of the small cards below the deals.</summary>
    private const float WayWidth = 108, WayHeight = 146, WayGap = 10;

    /// <summary>
    /// WriteSign gives the layer this name and AddBank looks it up by it, so both must use the
    /// constant.
    /// </summary>
    private const string Sign = "Sign";

    private readonly BundleDraft m_Templates = build.Bundle("bundle_store_global_binding");

    public void Add()
    {
        m_Templates.Add("StallMotions", StallMotions.Data);
        AddDeals();
        // Most templates here come in two variants whose names differ by the suffix. The hamper
        // stall breaks the pattern: its plain variant is called BundleSlotNEW.
        foreach (var suffix in new[] { "", "IC" })
        {
            AddBank(suffix);
            AddBundle<BundleSlot>(suffix.Length == 0 ? "BundleSlotNEW" : "BundleSlotIC", StallLook.Hamper);
            AddChests("GachaSlot" + suffix);
        }
        AddBundle<SpecialBundleSlot>("SpecialBundleSlot", StallLook.Special);
        AddBundle<PrioritySlot>("SaturdayCatchSlot", StallLook.Hamper, hasCloseButton: true);
        AddDiscovery();
        AddCollection();
        AddAd();
        var cards = new PackTemplates(art, build.Kit);
        m_Templates.Add("DailyDealOffer", cards.MakeDeal());
        foreach (var suffix in new[] { "", "IC" })
        {
            m_Templates.Add("BankOffer" + suffix, cards.MakePack<GlobalStoreOfferSlot>(hasRays: true));
            m_Templates.Add("BankOfferNoSparkle" + suffix, cards.MakePack<GlobalStoreOfferSlot>(hasRays: false));
            m_Templates.Add("BankOfferDual" + suffix, cards.MakeDualPack());
        }
        m_Templates.Add("BankOfferICFree", cards.MakeWay<DailyDealOfferWall>("icon-board", "GlobalStore:OfferWall"));
        m_Templates.Add("BankOfferMoreIC", cards.MakeWay<BankMoreOffers>("icon-shop", "GlobalStore:MoreOffers"));
        // Goes into the bundle that also receives the shop's atlas in ShopContent.Add, not into
        // the one for the other templates.
        build.Bundle("bundle_store_global").Add("DiscoveryOffer", cards.MakePack<DiscoveryOffer>(hasRays: false));
    }

    /// <summary>
    /// The slot component sits on the root, so the asset takes the name that was passed to
    /// MakeStall or MakeRoot.
    /// </summary>
    private void Add(GlobalStoreSlot slot) => m_Templates.Add(slot.SceneObject.Name, slot.SceneObject);

    private void AddDeals()
    {
        var stall = MakeStall<DailyDealSlot>("DailyDealSlot", StallLook.Deals, StallLook.Usual, "storeTile:dailyDeals");
        var slot = stall.Behaviour;
        // Three shelves 108 apart start at 158, 266 and 374. The next step, 482, is where WayPlace
        // puts the row of small cards.
        slot.m_OfferContainers = Shelves(stall, 3, 108);
        // The row is built in two arrangements over the same area: clip and noticeboard as two
        // cards, or clip, notices and friends as three. The slot gets the parts of both, and only
        // one arrangement fits at a time.
        slot.m_AdOffer = AddClip(stall, WayPlace(stall, 0, 2));
        slot.m_SmallAdOffer = AddClip(stall, WayPlace(stall, 0, 3));
        slot.m_WallOffer = AddNoticeboard(stall);
        AddTwoWays(stall, slot);
        slot.m_ExpirationTimer = AddTimer(stall, "GlobalStore:NewDealsIn");
        // Shares the place of the countdown and starts hidden, so that the two texts don't
        // overlap.
        var refreshing = stall.Label(
            "New deals are coming", TextStyle.Number.In(Palette.White), TimerPlace(stall));
        Pane.Localize(refreshing, "GlobalStore:Refreshing");
        refreshing.SceneObject.IsActive = false;
        slot.m_RefreshingLabel = refreshing.SceneObject;
        Add(stall.Behaviour);
    }

    /// <summary>Adds a stall with two packages, one below the other.</summary>
    private void AddBank(string suffix)
    {
        var stall = MakeStall<BankSlot>("BankSlot" + suffix, StallLook.Bank, StallLook.Narrow, "storeTile:iapBank");
        stall.Behaviour.m_OfferContainers = Shelves(stall, 2, 243);
        // MakeStall has already written the sign, so the lookup finds it. An earlier lookup would
        // give null.
        stall.Behaviour.m_Sign = stall.Object.FindChild(Sign)!;
        AddCarving(stall);
        Add(stall.Behaviour);
    }

    private void AddDiscovery()
    {
        var stall = MakeStall<DiscoverySlot>(
            "DiscoverySlot", StallLook.Boosts, StallLook.Narrow, "storeTile:discovery");
        stall.Behaviour.m_OfferContainers = Shelves(stall, 2, 243);
        AddCarving(stall);
        Add(stall.Behaviour);
    }

    /// <summary>Adds a stall that is filled by one package, which also names it.</summary>
    private void AddBundle<TSlot>(string name, StallLook look, bool hasCloseButton = false)
        where TSlot : GlobalStoreSlot, new()
    {
        // Without a title MakeStall draws only the empty plate. The name label written below lies
        // on it and belongs to the offer, which can then change the text.
        var stall = MakeStall<TSlot>(name, look, StallLook.Usual, null);
        var middle = stall.Size.X / 2;
        var card = stall.Part("Offer", new Rect(middle - 172, FirstShelf, 344, 474));
        var offer = card.Object.AddComponent<BundleOffer>();
        stall.Behaviour.m_Offers = [offer];
        offer.m_NameLabel = Write(stall, look, "Market hamper");
        // Everything that belongs to an available offer goes below this layer, while the notes for
        // bought and expired are its siblings. Hiding the layer therefore leaves a note visible.
        var active = card.Layer("Active");
        offer.m_ActiveContainer = active.Object;
        active.Fill("shop-card-butter");
        active.Picture("shop-rays-gold", 172, 140, 1.1f);
        offer.m_SwappableAssets = [AddGoods(active, new Rect(62, 24, 220, 220))];
        new BundleLayouts(build.Kit).AddTo(active, offer, new Rect(14, 256, 316, 116));
        offer.m_originalPriceText = AddWorth(active, new Rect(12, 392, 74, 50));
        AddInfo(active, offer, 310, 38);
        AddPrice(active, offer, new Rect(98, 382, 148, 70));
        AddSaleBadge(active, offer);
        AddNew(stall, offer);
        offer.m_PurchasedContainer = AddNote(card, "shop-card-lime", "GlobalStore:Bought", isBought: true);
        offer.m_ExpiredContainer = AddNote(card, "shop-card-paper", "GlobalStore:Timer:Expired", isBought: false);
        // The ornament is centred at 704, inside the countdown's place from 682 to 728. The
        // countdown comes second and so lies over it.
        AddCarving(stall);
        offer.m_ItemExpiryTimer = AddTimer(stall, "GlobalStore:EndsIn");
        if (hasCloseButton)
        {
            // Centred 22 units beyond the right edge of the stall, at 422 + 22 = 444 for the usual
            // width.
            var close = stall.With(build.Kit).RoundButton(Tone.Coral, "icon-close", stall.Size.X + 22, 42, 30);
            close.onTapped.Calls(offer, o => o.OnCloseButtonPressed);
            offer.m_CloseButton = close;
        }
        Add(stall.Behaviour);
    }

    /// <summary>Total value of the contents, crossed out.</summary>
    private static Label AddWorth(Pane card, Rect place)
    {
        // For a place 74 wide the line is about 31 long and centred about 21 right of the middle,
        // so it covers only the right half, where the number stands.
        var worth = card.Label("21", TextStyle.Number with { Size = 24 }, place);
        // The icon before the number stays clear.
        Cross(worth, place.Width * 0.42f, place.Width * 0.28f);
        return worth;
    }

    /// <summary>Draws a line through a price, which stays legible.</summary>
    /// <param name="x">Position from the middle of the price.</param>
    public static void Cross(Label price, float width, float x = 0)
    {
        // A child of the price, so it moves and hides with it. It takes no rays and leaves taps to
        // what lies below.
        var line = SceneObject.Draft("Line", price.SceneObject, new CanvasTransform
        {
            SizeDelta = new Vector2(width, 4) * Pane.Unit, LocalAngles = new Vector3(0, 0, 16),
            AnchoredPosition = new Vector2(x, 0) * Pane.Unit,
        }).AddComponent<Image>();
        (line.Colour, line.TakesRays) = (Palette.Brick, false);
    }

    private static void AddSaleBadge(Pane card, BundleOffer offer)
    {
        // The part is as large as the frame of the seal, 104 by 104, and juts out over the upper
        // left corner of the card.
        var badge = card.Part("Sale", new Rect(-24, -22, 104, 104));
        badge.Fill("shop-seal");
        badge.Transform.LocalAngles = new Vector3(0, 0, 8);
        offer.m_SaleBadge = badge.Object;
        offer.m_SaleBannerText =
            badge.Label("40% more", TextStyle.On(Tone.Coral, 22), new Rect(12, 14, 80, 76));
    }

    /// <summary>Adds a stall with one chest, or two side by side.</summary>
    private void AddChests(string name)
    {
        const int width = StallLook.TwoChests;
        const float card = 372;
        var root = MakeRoot<GachaSlot>(name, width);
        var slot = root.Behaviour;
        // Ground, looks, sign and chests all lie below this layer, so moving it moves the whole
        // content without touching the animated parent.
        var shifted = root.Layer("Shifted");
        shifted.Transform.Pivot = new Vector2(0, 1);
        slot.m_ShiftContainer = shifted.Object;
        slot.m_Background = slot.m_SizeOfSlotImage = AddGround(shifted, width);
        // Both looks are centred in the frame for two chests, 831 + 22 = 853 wide. The narrow one
        // starts hidden, so the template shows the stall for two.
        slot.m_SingleLook = MakeLook(shifted, StallLook.Chests, StallLook.OneChest);
        slot.m_DualLook = MakeLook(shifted, StallLook.Chests, width);
        slot.m_SingleLook.IsActive = false;
        var middle = shifted.Size.X / 2;
        WriteSign(shifted, StallLook.Chests, "storeTile:gacha");
        AddCarving(shifted);
        shifted.Picture("shop-admiral", middle - 236, AwningTop + 4, 0.7f);
        // Containers and offers have points of their own. The two offers stand where the dual
        // containers are, 200 units to either side of the middle; cards 372 wide leave a gap of 28
        // between them.
        slot.m_SingleContainer = Shelf(shifted, middle, 0).Object;
        slot.m_DualContainers = [Shelf(shifted, middle - 200, 0).Object, Shelf(shifted, middle + 200, 0).Object];
        slot.m_Offers = [AddChest(-200, "sky"), AddChest(200, "lilac")];
        Add(slot);

        GachaOffer AddChest(float x, string paper)
        {
            var place = Shelf(shifted, middle + x, 0);
            var pane = place.Part("Chest", new Rect(-card / 2, 0, card, 474));
            var offer = place.Object.AddComponent<GachaOffer>();
            pane.Fill("shop-card-" + paper);
            pane.Picture("shop-rays-white", card / 2, 196, 1.2f);
            offer.m_NameLabel = pane.Label("Otis’s crate", TextStyle.Headline, new Rect(20, 14, card - 90, 44));
            offer.m_SwappableAssets = [AddGoods(pane, new Rect(76, 82, 220, 220))];
            offer.m_DescriptionLabel = pane.Label(
                "Whatever the kitchen can spare.", TextStyle.Body with { Size = 24 }, new Rect(16, 308, card - 32, 68));
            AddInfo(pane, offer, card - 38, 38);
            // Added before the price, unlike in AddBundle, so the price lies over this note.
            offer.m_PurchasedContainer = AddNote(pane, "shop-card-lime", "GlobalStore:BoughtToday", isBought: true);
            AddPrice(pane, offer, new Rect(86, 386, card - 172, 66));
            offer.m_AllPurchasedContainer = AddSoldOut(pane);
            return offer;
        }
    }

    /// <summary>Adds a stall for a collection, shown on the figure that wears it.</summary>
    private void AddCollection()
    {
        // The grape look lists the usual width beside its two chest widths, which is why a wall
        // and an awning exist for this stall.
        var stall = MakeStall<CollectionSlot>("CollectionSlot", StallLook.Chests, StallLook.Usual, null);
        var card = stall.Part("Offer", new Rect(stall.Size.X / 2 - 172, FirstShelf, 344, 474));
        var offer = card.Object.AddComponent<CollectionOffer>();
        stall.Behaviour.m_Offers = [offer];
        offer.m_NameLabel = Write(stall, StallLook.Chests, "Nell's regatta");
        card.Fill("shop-card-sky");
        card.Picture("shop-rays-white", 172, 190, 1.3f);
        CollectionLook.AddTo(build, card, offer, new Rect(22, 16, 300, 350));
        var counter = card.Part("Counter", new Rect(4, 246, 336, 96));
        // The heading is a child of the counter and disappears with it. Its offset of -210 puts it
        // at 246 - 210 = 36 on the card.
        counter.Fill("stall-counter");
        // Above the figures. Only collections for guests have a counter.
        Pane.Localize(
            counter.Label("For your guests", TextStyle.Headline, new Rect(12, -210, 312, 44)), "Collections:ForGuests");
        offer.m_Counter = counter.Object;
        // What the button leads to.
        card.With(build.Kit).Picture("icon-paper-fish", 292, 244, 0.46f);
        offer.m_PurchaseButton = card.With(build.Kit).HoneyButton("PLAY", new Rect(52, 382, 240, 70));
        // Depends on how the kit builds its buttons: a child named Face with an image at or below
        // it, and a label somewhere inside. If that changes, these lookups yield null.
        offer.m_ButtonImage = offer.m_PurchaseButton.SceneObject.FindChild("Face")!.FindBelow<Image>(withInactive: true)!;
        // The with expression makes a changed copy, so the label on the button keeps its own
        // outline.
        offer.m_FreeTrim = offer.m_PurchaseButton.SceneObject.FindBelow<Label>(withInactive: true)!.Block.Trim
            with { OutlineColour = Tone.Green.Contour };
        var gift = card.With(build.Kit).Point("Gift", 288, 388, 1.25f);
        gift.Badge("1");
        offer.m_FreeMark = gift.Object;
        var badge = card.With(build.Kit).Tag("tag-coral", 74, 10);
        offer.m_SaleBannerText = badge.Write("20% off", TextStyle.Count with { Size = 22 });
        offer.m_SaleBadge = badge.Object;
        AddNew(stall, offer);
        AddCarving(stall);
        offer.m_ItemExpiryTimer = AddTimer(stall, "GlobalStore:EndsIn");
        Add(stall.Behaviour);
    }

    private void AddAd()
    {
        var stall = MakeStall<AdRewardSlot>("AdReward", StallLook.Deals, StallLook.Usual, "GlobalStore:ForClip");
        var card = stall.Part("Gift", new Rect(stall.Size.X / 2 - 172, FirstShelf, 344, 474));
        card.Fill("shop-card-lilac");
        card.Picture("shop-rays-white", 172, 160, 1.1f);
        var item = card.Object.AddComponent<RevealLootItem>();
        item.m_Image = card.With(build.Art("icons")).Picture(IconContent.Energy, 172, 160, 2.6f);
        item.m_QuantityTextLabel = card.Label("+5", TextStyle.Number with { Size = 44 }, new Rect(40, 270, 264, 60));
        var watch = card.With(build.Kit).GrapeButton("Watch", new Rect(52, 372, 240, 70));
        Pane.Localize(watch, "GlobalStore:Watch");
        watch.onTapped.Calls(stall.Behaviour, s => s.OnWatchButtonPressed);
        // Takes the same row as the button, and the slot receives both so that it can show the one
        // that applies.
        var tomorrow = card.Label("Again tomorrow", TextStyle.Number.Centred, new Rect(22, 372, 300, 70));
        Pane.Localize(tomorrow, "GlobalStore:WatchTomorrow");
        (stall.Behaviour.rewardItem, stall.Behaviour.m_WatchButton) = (item, watch);
        stall.Behaviour.m_Tomorrow = tomorrow.SceneObject;
        AddCarving(stall);
        Add(stall.Behaviour);
    }

    /// <summary>
    /// The returned pane is the animated child, not the root, so whatever callers add moves with
    /// the animation. The width must be one that the look lists, since walls and awnings are drawn
    /// for those alone.
    /// </summary>
    private Pane<TSlot> MakeStall<TSlot>(string name, StallLook look, int width, string? title)
        where TSlot : GlobalStoreSlot, new()
    {
        var root = MakeRoot<TSlot>(name, width);
        root.Behaviour.m_SizeOfSlotImage = AddGround(root, width);
        MakeLook(root, look, width);
        AddMark(root, width);
        WriteSign(root, look, title);
        return root;
    }

    /// <summary>Highlights the goods that the player was sent to.</summary>
    private static void AddMark(Pane stall, int width)
    {
        // Extends 11 units beyond a large card on each side. At the usual width it spans 28 to
        // 394, around a card from 39 to 383, and it lies under the card because callers add that
        // later.
        var mark = stall.Part("Mark", new Rect((stall.Size.X - width) / 2 + 17, FirstShelf - 11, width - 34, 496));
        var highlight = mark.Object.AddComponent<GlobalStoreSlotHighlight>();
        highlight.m_Image = mark.Fill("shop-card-butter");
        highlight.m_Image.Colour = Palette.Butter;
    }

    /// <summary>Its origin is the upper left corner.</summary>
    private Pane<TSlot> MakeRoot<TSlot>(string name, int width) where TSlot : GlobalStoreSlot, new()
    {
        // The width includes the overhang on both sides, 422 for a usual stall, so awnings of
        // neighbours meet without overlapping.
        var root = Pane.Template(name, art, width + 2 * Overhang, Height);
        root.Transform.AnchorMin = root.Transform.AnchorMax = root.Transform.Pivot = new Vector2(0, 1);
        var slot = root.Object.AddComponent<TSlot>();
        slot.m_Animator = root.Object.AddComponent<Animator>();
        slot.m_Animator.Data = StallMotions.Data;
        // The name and the canvas group must match the draft in StallMotions, whose clips move and
        // fade this child. The root stays free for the row to position.
        var stall = root.Layer(StallMotions.Part);
        stall.Transform.Pivot = new Vector2(0, 1);
        stall.Object.AddComponent<CanvasGroup>();
        return new Pane<TSlot>(stall, slot);
    }

    private static Image AddGround(Pane stall, int width)
    {
        var full = width + 2 * Overhang;
        // Spans the full width with overhangs, which makes it fit to serve as the slot's size
        // image too.
        return stall.Part("Ground", new Rect(0, AwningTop + 674, full, 52)).Fill("stall-shadow");
    }

    private static SceneObject MakeLook(Pane stall, StallLook look, int width)
    {
        // Centring leaves (422 - 400) / 2 = 11 on each side for the awning, and 144.5 for the
        // narrow look in the wide frame of the chests.
        var made = stall.Part(look.Name, new Rect((stall.Size.X - width) / 2, AwningTop, width, 694));
        // Parts go from back to front: the wall, the posts at its edges, the counter across their
        // feet, and last the awning, which hides the upper ends. The names must equal the ids that
        // ShopDrawings writes.
        Add($"wall-{look.Name}-{width}", new Rect(10, 60, width - 20, 560));
        Add("stall-post", new Rect(3, 50, 16, 576));
        Add("stall-post", new Rect(width - 19, 50, 16, 576));
        Add("stall-counter", new Rect(-9, 598, width + 18, 96));
        Add($"awning-{look.Name}-{width}", new Rect(0, 0, width, 70));
        return made.Object;

        void Add(string drawing, Rect place) => made.Part(drawing, place).Fill(drawing);
    }

    /// <param name="title">Text id; null when the offer sets the title.</param>
    private void WriteSign(Pane stall, StallLook look, string? title)
    {
        var place = SignPlace(stall);
        var sign = stall.Layer(Sign);
        var plate = sign.With(build.Kit).Part("Plate", new Rect(place.X, 10, place.Width, 52));
        plate.Fill($"plate-{look.Tone.Name}");
        if (title is not null)
            Pane.Localize(Write(sign, look, title), title);
    }

    private static Label Write(Pane stall, StallLook look, string title)
    {
        const float air = 18;
        var place = SignPlace(stall);
        return stall.Label(
            title, TextStyle.TitleOn(look.Tone, 32), place with { X = place.X + air, Width = place.Width - 2 * air });
    }

    private static Rect SignPlace(Pane stall)
    {
        // Wide stalls get a sign of 300. A narrow one has 298 + 22 = 320, so its sign is 260 wide
        // and starts at 30.
        var width = Math.Min(stall.Size.X - 60, 300);
        return new Rect((stall.Size.X - width) / 2, 10, width, 50);
    }

    private static SceneObject[] Shelves(Pane stall, int count, float distance) =>
        [.. Enumerable.Range(0, count).Select(i => Shelf(stall, stall.Size.X / 2, i * distance).Object)];

    private static Pane Shelf(Pane stall, float x, float y) => stall.Point("Shelf", x, FirstShelf + y);

    private static Rect TimerPlace(Pane stall) => new(stall.Size.X / 2 - 170, AwningTop + 634, 340, 46);

    private MarrowickUITimer AddTimer(Pane stall, string id) => stall.With(build.Kit)
        .Timer(TimerPlace(stall), id, TextStyle.Count with { Size = 22, Contour = Palette.Ink }, "trough");

    /// <summary>Adds an ornament in place of a countdown.</summary>
    private static void AddCarving(Pane stall) => stall.Picture("stall-anchor", stall.Size.X / 2, AwningTop + 656);

    /// <summary>Adds a place for the picture that the package provides.</summary>
    private static SceneObject AddGoods(Pane card, Rect place) => PackTemplates.AddGoods(card, place);

    private void AddPrice(Pane card, StoreOfferSlot offer, Rect place) =>
        PackTemplates.AddPrice(card.With(build.Kit), offer, place);

    private void AddInfo(Pane card, StoreOfferSlot offer, float x, float y) =>
        offer.m_InfoButton = card.With(build.Kit).RoundButton(Tone.Teal, "icon-info", x, y, 24);

    /// <summary>Adds a tag on the corner of the sign, above its text.</summary>
    private void AddNew(Pane stall, StoreOfferSlot offer)
    {
        var tag = stall.With(build.Kit).Tag("tag-coral", SignPlace(stall).X, -2);
        Pane.Localize(tag.Write("New", TextStyle.On(Tone.Coral, 20)), "GlobalStore:New");
        offer.m_NewBadgeContainer = tag.Object;
    }

    private SceneObject AddNote(Pane card, string paper, string id, bool isBought)
    {
        // Covers the whole card and starts hidden; the offer gets the object and can show it.
        var note = card.Layer(isBought ? "Bought" : "Expired");
        note.Fill(paper);
        note.With(build.Kit).Picture(isBought ? "tick" : "icon-clock", card.Size.X / 2, card.Size.Y / 2 - 50, 2);
        Pane.Localize(note.Label(id, TextStyle.Headline, new Rect(20, card.Size.Y / 2, card.Size.X - 40, 90)), id);
        note.Object.IsActive = false;
        return note.Object;
    }

    /// <summary>Replaces the price when the last chest has been sold.</summary>
    private static SceneObject AddSoldOut(Pane card)
    {
        // The same corner and width as the price in AddChest, 86, 386 and the card's width less
        // 172, so both must be moved together.
        var note = card.Part("Sold out", new Rect(86, 386, card.Size.X - 172, 60));
        Pane.Localize(
            note.Label("All bought", TextStyle.On(Tone.Grey, 26), new Rect(12, 0, note.Size.X - 24, 60)),
            "GlobalStore:Gacha:AllPurchased:Title");
        note.Object.IsActive = false;
        return note.Object;
    }

    /// <summary>The place of the noticeboard is shared with friend invitations, once these are unlocked.</summary>
    private void AddTwoWays(Pane stall, DailyDealSlot slot)
    {
        // Covers the second and third places of three: 2 * 108 + 10 = 226 wide. One offer
        // component serves both halves, which is why AddNotices takes the card and the offer
        // separately.
        var both = stall.Part("Notices and friends", WayPlace(stall, 1, 3) with { Width = 2 * WayWidth + WayGap });
        var offer = slot.m_SmallWallOffer = both.Object.AddComponent<DailyDealOfferWall>();
        AddNotices(both.Part("Notices", new Rect(0, 0, WayWidth, WayHeight)), offer);

        var friends = both.Part("Friends", new Rect(WayWidth + WayGap, 0, WayWidth, WayHeight)).HoverHint("Hint:ShopFriends");
        friends.Fill("shop-card-lilac");
        friends.With(build.Kit).Label(
            "+<sprite name=\"gems\">", TextStyle.Number, new Rect(6, 14, WayWidth - 12, 48));
        var invite = AddWayButton(friends, "Invite", "GlobalStore:Friends");
        invite.onTapped.Calls(slot, s => s.OnIAFShortcutButtonTapped);
        // One button fills a field of the offer and one of the slot, while the tap goes to the
        // slot.
        offer.m_InviteButton = slot.m_IAFShortcutButton = invite;
    }

    /// <summary>Adds the reward for a clip and a button for it, which a note replaces until the next day.</summary>
    private (Label Reward, ButtonAdv Button, Pane Tomorrow) AddFilm(Pane card, string reward)
    {
        card.Fill("shop-card-lilac");
        var label = card.Label(reward, TextStyle.Number, new Rect(6, 14, card.Size.X - 12, 48));
        var tomorrow = card.Layer("Tomorrow");
        Pane.Localize(
            tomorrow.Label("Again tomorrow", TextStyle.Caption.Centred, new Rect(4, 72, card.Size.X - 8, 62)),
            "GlobalStore:WatchTomorrow");
        // The note and the button overlap in the lower part of the card. What a tap on the note
        // does is left to the callers, which turn the returned layer into a button.
        return (label, AddWayButton(card, "Film", "GlobalStore:Board"), tomorrow);
    }

    private ButtonAdv AddWayButton(Pane card, string text, string id)
    {
        var button = card.With(build.Kit).TealButton(text, new Rect(4, 76, card.Size.X - 8, 56));
        Pane.Localize(button, id);
        return button;
    }

    /// <summary>Place of a small card in the row below the deals.</summary>
    /// <param name="count">Number of cards in the row, at most three.</param>
    private static Rect WayPlace(Pane stall, int index, int count)
    {
        const float row = 3 * WayWidth + 2 * WayGap;
        // The row is 344 wide, as wide as a large card. Two cards get 354 / 2 - 10 = 167 each, and
        // three get 354 / 3 - 10 = 108, which is WayWidth.
        var width = (row + WayGap) / count - WayGap;
        return new Rect((stall.Size.X - row) / 2 + index * (width + WayGap), FirstShelf + 324, width, WayHeight);
    }

    private DailyDealOfferAd AddClip(Pane stall, Rect place)
    {
        var card = stall.Part("Clip", place);
        var offer = card.Object.AddComponent<DailyDealOfferAd>();
        (_, offer.m_PurchaseButton, var tomorrow) = AddFilm(card, "+<sprite name=\"gems\">1");
        tomorrow.AsButton().onTapped.Calls(offer, o => o.OnTomorrowPressed);
        offer.m_Tomorrow = tomorrow.Object;
        return offer;
    }

    private DailyDealOfferWall AddNoticeboard(Pane stall)
    {
        var card = stall.Part("Notices", WayPlace(stall, 1, 2));
        var offer = card.Object.AddComponent<DailyDealOfferWall>();
        AddNotices(card, offer);
        return offer;
    }

    private void AddNotices(Pane card, DailyDealOfferWall offer)
    {
        card.HoverHint("Hint:ShopBoard");
        (offer.m_RewardLabel, offer.m_PurchaseButton, var tomorrow) = AddFilm(card, "+<sprite name=\"coins\">");
        // A tap on the note runs the offer's purchase handler, whereas the note in AddClip has a
        // handler of its own.
        tomorrow.AsButton().onTapped.Calls(offer, o => o.OnPurchaseButtonPressed);
        offer.m_Tomorrow = tomorrow.Object;
    }
}
