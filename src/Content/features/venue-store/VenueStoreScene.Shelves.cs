/*
 * Builds the goods of the venue store: a row of large recommended cards on a shelf and a scrolling
 * list of small cards below. AddShelves creates the view and gives it two card templates, one from
 * AddLargeCard and one from AddSmallCard, along with the anchors and distances for placing copies
 * of them. The templates are put into the bundle last, when their parts and animations are
 * complete. Small helpers at the end build the pictures, number plates and level bars that the
 * upgrade card uses too. Places handed to a Pane are in drawing units, whereas values set directly
 * on a transform, text block or view are multiplied by Pane.Unit.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Goods: large cards on the shelf, small ones in the list below it.</summary>
internal sealed partial class VenueStoreScene
{
    /// <summary>
    /// LargeWay is the step from card to card, so the gap between large cards is 384 - 364 = 20.
    /// </summary>
    private const float LargeWidth = 364, LargeHeight = 290, LargeWay = 384;
    private const float SmallWidth = 250, SmallHeight = 98;

    /// <summary>Distance between small cards.</summary>
    private static readonly Vector2 s_SmallWay = new(262, 108);

    /// <summary>
    /// Place of the list panel on the screen. AddList and AddToaster derive their sizes from it.
    /// </summary>
    private static readonly Rect s_List = new(424, 500, 1156, 352);

    private VenueStoreUpgradesView AddShelves(Pane shelves)
    {
        var view = shelves.Object.AddComponent<VenueStoreUpgradesView>();
        view.m_Shelf = shelves.With(store).Picture("shelf", 424, 464).SceneObject;
        view.m_ShelfHeight = 350 * Pane.Unit;
        // Top left corner of the first large card. Its lower edge comes to 170 + 290 = 460, just
        // above the shelf picture at 464, and a third card would end at 436 + 2 * 384 + 364 =
        // 1568, still within the list's right edge at 1580.
        var recommended = shelves.Point("Recommended", 436, 170);
        view.recommendedUpgradesRootAnchor = recommended.Object;
        view.recommendedUpgradeCellPrefab = AddLargeCard();
        view.kRecommendedCellWidth = LargeWay * Pane.Unit;
        AddList(shelves, view);
        return view;
    }

    private void AddList(Pane shelves, VenueStoreUpgradesView view)
    {
        // Start of the first small card. Its pivot is at the middle of its left edge, so top is 12
        // + 98 / 2 = 61 for a margin of 12. The 94 on the left leaves room for the category signs,
        // and a fourth card in a row would end at 94 + 3 * 262 + 250 = 1130 of the 1140 available.
        const float top = 12 + SmallHeight / 2, left = 94;
        var panel = shelves.Panel(s_List);
        view.m_ListPanel = panel.Transform;
        var list = panel.Part("List", new Rect(8, 8, s_List.Width - 16, s_List.Height - 20));
        list.Stretch();
        (list.Transform.OffsetMin, list.Transform.OffsetMax) = (new Vector2(8, 12) * Pane.Unit, new Vector2(-8) * Pane.Unit);
        list.Object.AddComponent<TouchArea>();
        list.Object.AddComponent<ClipRectangle>();
        var content = list.Part("Content", new Rect(0, 0, list.Size.X, 12));
        // With the pivot in the top left corner, a change of height moves the lower edge while the
        // first row stays put. The height of 12 is merely a start.
        content.Transform.Pivot = new Vector2(0, 1);
        content.Transform.AnchoredPosition = Vector2.Zero;
        var scroll = list.Object.AddComponent<PooledScrollRect>();
        (scroll.Content, scroll.MovesVertically) = (content.Transform, true);
        (view.pooledScrollRect, view.scrollerContent) = (scroll, content.Transform);

        // Cards and divider are measured from this point, so moving it moves both. The divider
        // starts 80 to its left, under the signs.
        var start = content.Point("Start", left, top);
        view.chapterUpgradesPosition = start.Transform;
        var divider = start.With(store).Part("Divider", new Rect(-80, 0, s_List.Width - 40, 6));
        divider.Fill("divider");
        view.categoryDivider = divider.Transform;
        view.m_CategorySigns =
        [
            AddSign(content, store, "icon_coin_category", 0.62f, "VenueStore:Coins"),
            AddSign(content, store, "icon_efficiency_category", 0.62f, "VenueStore:Speed"),
            AddSign(content, build.Get<LibraryContent>().Parts.Art, "stamp-done", 1, "VenueStore:Stamps", height: 56),
        ];
        view.pooledCellsRoot = content.Layer("Cells").Object;
        view.cellPrefab = AddSmallCard();
        (view.kCellWidth, view.kCellHeight) = (s_SmallWay.X * Pane.Unit, s_SmallWay.Y * Pane.Unit);
        view.kDistanceBetweenCellCategories = 0;

        var chapter = panel.Tag("tag-paper", s_List.Width - 210, 0);
        view.chapterTextTMP = chapter.Write("Chapter 1", TextStyle.Caption.In(Palette.Ink));
        // Between the gifts below, whose places differ between restaurants: it must not seem to point at one.
        var more = panel.Part("More", new Rect(0, 0, 72, 64));
        more.Hang(Vector2.UnitX, new Vector2(-328, 6));
        more.Picture("icon-next", 36, 32, 1.1f, 90);
        more.AsButton().Clicked.Calls(view, v => v.OnMoreBelowPressed);
        view.m_MoreBelow = more.Object;
        view.displayToasterRect = list.Part("Passing", new Rect(0, 212, list.Size.X, 4)).Transform;
        view.toasterMessage = AddToaster(panel);
    }

    private CanvasTransform AddSign(Pane content, Artwork art, string icon, float scale, string text, float height = 30)
    {
        var sign = content.Part(icon, new Rect(4, 0, 84, SmallHeight));
        sign.With(art).Picture(icon, 42, 36, scale);
        // Every sign is created with the same word; the key given to Translate is what tells them
        // apart.
        Translate(
            sign.Label("Coins", TextStyle.Caption.Centred with { Size = 20 }, new Rect(-4, 64, 92, height)), text);
        return sign.Transform;
    }

    private ToasterMessage AddToaster(Pane panel)
    {
        // On the upper edge, where it covers no cards.
        var place = panel.Part("Toaster", new Rect(s_List.Width / 2 - 220, -42, 440, 52));
        var words = place.Layer("Words");
        words.Fill("chip");
        var toaster = place.Object.AddComponent<ToasterMessage>();
        toaster.m_MessageText = words.Label("", TextStyle.Body, new Rect(20, 0, 400, 52));
        toaster.m_Animator = place.Object.AddComponent<Animator>();
        // A message runs by itself once showToast starts: it pops up slightly too large, settles
        // at 220, stays until 1800, holds for another 1400 in toastShown, shrinks within 140 and
        // returns to default, where a scale of 0 hides it. The clips scale the words and not the
        // object that carries the animator.
        toaster.m_Animator.Data = bundle.Add("toaster_clips", new AnimatorData()
            .AddState("default", new ClipDraft(place.Object).Scale(words.Object, (0, 0)).Finish(100))
            .AddState("showToast", new ClipDraft(place.Object)
                .Scale(words.Object, (0, 0), (150, 1.06f), (220, 1), (1800, 1)).Finish())
            .AddState("toastShown", new ClipDraft(place.Object).Scale(words.Object, (0, 1)).Finish(1400))
            .AddState("hideToast", new ClipDraft(place.Object).Scale(words.Object, (0, 1), (140, 0)).Finish())
            .AtEnd("showToast", "toastShown")
            .AtEnd("toastShown", "hideToast")
            .AtEnd("hideToast", "default"));
        return toaster;
    }

    /// <summary>
    /// Builds the template of a recommended card, with the picture on the left and a text column on
    /// the right. Several parts share a place because they are alternatives: title and guest name,
    /// price button and chest button, item picture and package. The cell has a field for each, so
    /// they can be switched one by one.
    /// </summary>
    private SceneObject AddLargeCard()
    {
        // Left edge and width of the text column. Parts widen it by a few units on both sides: the
        // button runs from 186 to 354 on a card 364 wide.
        const float side = 188, width = 164;
        var card = Pane.Template("VenueStoreRecommendedCell", m_Kit, LargeWidth, LargeHeight);
        card.Transform.Pivot = new Vector2(0, 1);
        var cell = card.Object.AddComponent<VenueStoreRecommendedCell>();
        cell.button = card.AsButton();
        cell.button.Clicked.Calls(cell, c => c.OnButtonPressed);
        // Holds what the shrink animation scales. The card itself keeps its size, and so does the
        // place of the bubble, which hangs on the card.
        var all = card.Layer("All");
        cell.backgroundImage = all.With(store).Picture("card-large-coin", 0, 0);
        cell.backgroundSpriteCoin = store.SpriteOf("card-large-coin");
        cell.backgroundSpriteMisc = store.SpriteOf("card-large-misc");
        cell.backgroundSpriteSpeed = store.SpriteOf("card-large-speed");
        // Heart and happiness share one drawing, so a new one must suit both.
        cell.backgroundSpriteHeart = cell.backgroundSpriteHappiness = store.SpriteOf("card-large-heart");
        cell.imageItem = AddImage(all, new Rect(14, 50, 150, 180));
        var title = TextStyle.Caption.Centred.In(Palette.Ink) with { Size = 27 };
        cell.titleTMP = all.Label("Coffee", title, new Rect(side - 4, 12, width + 8, 72));
        var guest = all.Layer("Guest");
        cell.m_GuestTitle = guest.Object;
        cell.m_GuestName = guest.Label("Milo", title, new Rect(side - 4, 12, width + 8, 36));
        cell.m_GuestCard = guest.Label(
            "Loyalty card\nfor the diner", TextStyle.Caption.Centred with { Size = 20 }, new Rect(side - 4, 48, width + 8, 52));
        cell.descriptionTMP = all.Label("", TextStyle.Body with { Size = 21 }, new Rect(side - 4, 84, width + 8, 112));
        cell.upgradeProgressText = AddNumbers(all, new Rect(side - 2, 104, width + 4, 84));
        // AddNumbers returns the label alone. The plate is its parent, and is needed to hide the
        // background along with the number.
        cell.m_UpgradeProgressPlate = cell.upgradeProgressText.SceneObject.Parent;
        cell.upgradeProgressFrame = AddLevels(all, new Rect(26, 246, 128, 22));
        AddPackage(all, cell);

        var buy = all.HoneyButton("More coins", new Rect(side - 2, 202, width + 4, 66));
        buy.Clicked.Calls(cell, c => c.OnPricePressed);
        cell.m_PriceButton = buy;
        cell.priceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        cell.priceDisplay.m_PriceLabel = buy.SceneObject.GetComponent<ButtonLook>()!.m_Text!;
        AddLook(all, cell, new Rect(side - 2, 202, width + 4, 66));
        cell.m_StateLabel = all.Label(
            "Bought!", TextStyle.Caption.Centred.In(Palette.Ink) with { Size = 27 }, new Rect(side - 2, 104, width + 4, 124));
        cell.burstCelebrateParticles = AddBurst(all, 89, 140);
        // A bubble with two lines fits between the card and the counters at the top of the screen.
        cell.messageBubbleAttachPoint = card.Point("Bubble", LargeWidth / 2 + 26, 46).Object;

        cell.m_Animator = card.Object.AddComponent<Animator>();
        // Starts at 0.6 of the size, overshoots to 1.05 at 180 and settles at 1 by 300. The
        // default state then holds full size.
        cell.m_Animator.Data = bundle.Add("recommended_clips", new AnimatorData()
            .AddState("default", new ClipDraft(card.Object).Scale(all.Object, (0, 1)).Finish(100))
            .AddState("recommendedCellShrink", new ClipDraft(card.Object)
                .Scale(all.Object, (0, 0.6f), (180, 1.05f), (300, 1)).Finish())
            .AtEnd("recommendedCellShrink", "default"));
        return bundle.Add(card.Object.Name, card.Object);
    }

    /// <summary>Adds the button of a chest, which leads to what it may contain, and the price, which does not buy.</summary>
    private static void AddLook(Pane all, VenueStoreRecommendedCell cell, Rect place)
    {
        var look = all.TealButton("What is inside?", place);
        var text = look.SceneObject.GetComponent<ButtonLook>()!.m_Text!;
        Pane.Localize(text, "Collections:Odds");
        (text.Block.Wraps, text.Block.LargestSize) = (true, 25 * Pane.Unit);
        // Calls the same handler as a tap on the card, unlike the price button, which calls
        // OnPricePressed.
        look.Clicked.Calls(cell, c => c.OnButtonPressed);
        look.SceneObject.Name = "Look inside";
        var price = all.Label("100", TextStyle.Number.Centred.In(Palette.Ink), new Rect(14, 228, 150, 40));
        cell.m_ChestPrice = price.SceneObject.AddComponent<PriceDisplay>();
        cell.m_ChestPrice.m_PriceLabel = price;
        cell.m_LookButton = look.SceneObject;
    }

    /// <summary>Adds the parts for a package, which is not an upgrade.</summary>
    private static void AddPackage(Pane all, AVenueStoreUpgradeCell cell)
    {
        // Covers the same area as the item picture of the large card. Places inside start again at
        // 0, as they count from the package's own corner.
        var package = all.Part("Package", new Rect(14, 50, 150, 180));
        cell.itemDisplay = package.Object.AddComponent<ItemDisplay>();
        cell.itemDisplay.m_AssetInfoTag = "venue_store";
        cell.itemDisplay.m_ItemIcon = AddImage(package, new Rect(0, 0, 150, 180));
        cell.badgeText = all.Pill("3", 168, 214);
        cell.badgeFrame = cell.badgeText.SceneObject.Parent;
    }

    private SceneObject AddSmallCard()
    {
        var card = Pane.Template("VenueStoreRegularCell", m_Kit, SmallWidth, SmallHeight);
        // Must agree with the start point in AddList, which marks the middle of a row's left edge;
        // a pivot at the top would shift the cards down by 49.
        card.Transform.Pivot = new Vector2(0, 0.5f);
        var cell = card.Object.AddComponent<VenueStoreRegularCell>();
        cell.button = card.AsButton();
        cell.button.Clicked.Calls(cell, c => c.OnButtonPressed);
        var art = card.With(store);
        cell.selectedBackgroundImage = art.Picture("card-selected", 0, 0);
        // One drawing serves each selected state, so selection does not show the category by
        // colour.
        cell.backgroundSpriteCoinSelected = cell.backgroundSpriteSpeedSelected = cell.backgroundSpriteHeartSelected =
            cell.backgroundSpriteHappinessSelected = store.SpriteOf("card-selected");
        cell.backgroundImage = art.Picture("card-coin", 0, 0);
        // Goods without a category look like coin goods here, whereas the large card has a drawing
        // of its own for them.
        cell.backgroundSpriteCoin = cell.backgroundSpriteMisc = store.SpriteOf("card-coin");
        cell.backgroundSpriteSpeed = store.SpriteOf("card-speed");
        cell.backgroundSpriteHeart = cell.backgroundSpriteHappiness = store.SpriteOf("card-heart");
        cell.imageItem = AddImage(card, new Rect(10, 6, 78, 66));
        var locked = card.Layer("Locked");
        locked.With(store).Picture("veil", 0, 0);
        cell.lockedFrame = locked.Object;

        var words = card.Layer("Words");
        // Lets the clips of AddSmallButtons fade the name, levels and signs with a single value.
        words.Object.AddComponent<CanvasGroup>();
        cell.titleTMP = words.Label(
            "Coffee", TextStyle.Caption.In(Palette.Ink) with { Size = 20 }, new Rect(104, 3, 142, 52));
        cell.upgradeProgressFrame = AddLevels(words, new Rect(8, 70, 82, 20));
        // One place says what is possible: an upgrade now, one later, or nothing before the thing itself is there.
        cell.m_UpgradeArrow = words.With(store).Picture("arrow-up", 124, 75, 0.42f).SceneObject;
        cell.m_StampSign = words.With(build.Get<LibraryContent>().Parts.Art)
            .Picture("stamp-done", 162, 73, 0.62f).SceneObject;
        cell.m_UnlockLabel = words.Layer("Unlock").Label(
            "Level 6", TextStyle.Caption.In(Palette.Ink) with { Size = 20 }, new Rect(98, 56, 148, 34));
        AddLoyalty(words, cell);
        // Hangs on the card and not on the words, so the timer stays visible when the words fade.
        AddTimer(card, cell);
        AddSmallButtons(card, cell, words.Object);
        cell.burstCelebrateParticles = AddBurst(card, 49, 49);
        cell.messageBubbleAttachPoint = card.Point("Bubble", SmallWidth / 2, 10).Object;
        return bundle.Add(card.Object.Name, card.Object);
    }

    /// <summary>
    /// Adds the view and buy buttons and the clips that reveal them. It reads the cell's selected
    /// background, so AddSmallCard has to set that first.
    /// </summary>
    private void AddSmallButtons(Pane card, VenueStoreRegularCell cell, SceneObject words)
    {
        var buttons = card.Layer("Buttons");
        var see = buttons.RoundButton(Tone.Teal, "icon-view", 122, 48, 27);
        see.Clicked.Calls(cell, c => c.OnViewButtonPressed);
        (see.SceneObject.Name, see.m_UniqueGlobalInput) = ("View", true);
        var buy = buttons.HoneyButton("90", new Rect(154, 20, 90, 56));
        buy.Clicked.Calls(cell, c => c.OnPriceButtonPressed);
        cell.dropdownUpgradeButton = buy;
        cell.m_Price = buy.SceneObject.AddComponent<PriceDisplay>();
        cell.m_Price.m_PriceLabel = buy.SceneObject.GetComponent<ButtonLook>()!.m_Text!;

        var selected = cell.selectedBackgroundImage.SceneObject;
        cell.m_Animator = card.Object.AddComponent<Animator>();
        // Tapping open runs buttonDropdown and then rests in buttonDown; closing runs a reverse
        // clip back to default. The resting states buttonDown and buttonPartialDown have no
        // follow-up, so something else must start the next state. The names are strings here and
        // in AtEnd, and have to be changed together.
        cell.m_Animator.Data = bundle.Add("regular_clips", new AnimatorData()
            .AddState("default", Clip(0, look: (0, 0), price: (0, 0)))
            .AddState("buttonDropdown", Clip(220, look: (0, 1), price: (0, 1)))
            .AddState("buttonDown", Clip(0, look: (1, 1), price: (1, 1)))
            .AddState("buttonsDropdownReverse", Clip(140, look: (1, 0), price: (1, 0)))
            // With nothing left to buy, the name and the levels come back.
            .AddState("buttonPartialDown", Clip(0, look: (0, 0), price: (0, 0)))
            .AddState("buttonsPartialDropdownReverse", Clip(0, look: (0, 0), price: (0, 0)))
            .AddState("transitionDownToPartialDown", Clip(140, look: (1, 0), price: (1, 0)))
            .AtEnd("buttonDropdown", "buttonDown")
            .AtEnd("buttonsDropdownReverse", "default")
            .AtEnd("buttonsPartialDropdownReverse", "default")
            .AtEnd("transitionDownToPartialDown", "buttonPartialDown"));

        // Animates the visible share of the buttons; the text makes room for them.
        AnimationClip Clip(float length, (float From, float To) look, (float From, float To) price)
        {
            // A length of 0 would put both keys of a track at time 0; with at least 1 they stay
            // apart, so a resting state has a start and an end.
            var end = Math.Max(length, 1);
            return new ClipDraft(card.Object)
                .Fade(selected, (0, look.From), (end, look.To))
                .Fade(words, (0, 1 - look.From), (end, 1 - look.To))
                .Scale(see.SceneObject, (0, look.From), (end, look.To))
                .Scale(buy.SceneObject, (0, price.From), (end, price.To))
                .Finish();
        }
    }

    /// <summary>
    /// Adds the loyalty card of a guest who still has to leave hearts here. Its stamp fills with colour.
    /// </summary>
    private void AddLoyalty(Pane words, VenueStoreRegularCell cell)
    {
        // As high as the drawing, so that half a stamp means half of the hearts.
        const float size = 38;
        var frame = words.Part("Hearts", new Rect(100, 49, 150, size));
        var stamps = build.Get<LibraryContent>().Parts.Art;
        frame.With(stamps).Picture("stamp-empty", size / 2, size / 2, 0.7f);
        var mask = frame.Part("Mask", new Rect(0, 0, size, size));
        // A pivot at the lower left makes the mask grow upwards. The position of -38 puts its
        // lower edge at the foot of the frame, so a height of 19 uncovers the lower half of the
        // stamp.
        mask.Transform.Pivot = default;
        mask.Transform.AnchoredPosition = new Vector2(0, -size) * Pane.Unit;
        mask.Object.AddComponent<ClipRectangle>();
        var fill = mask.Part("Fill", new Rect(0, 0, size, size));
        (fill.Transform.AnchorMin, fill.Transform.AnchorMax, fill.Transform.Pivot) = (default, default, default);
        fill.Transform.AnchoredPosition = default;
        // Pale, as most of a circle would otherwise look like a whole one.
        fill.With(stamps).Picture("stamp-done", size / 2, size / 2, 0.7f).Colour = Palette.White.WithAlpha(0.5f);
        (cell.m_CharacterLoyaltyMeterMask, cell.m_CharacterLoyaltyMeterFill) = (mask.Transform, fill.Transform);
        cell.m_MissingHearts = frame.Label(
            "37 to go", TextStyle.Caption.In(Palette.Ink) with { Size = 20, BlankWidth = 0.6f },
            new Rect(size, 7, 100, 34));
        cell.m_CharacterLoyaltyLockedFrame = frame.Object;
        cell.m_VenueIconsConfig = build.Get<LevelsContent>().Icons;
        // Hidden until the cell has a guest's hearts to show, since most of its place is shared
        // with the unlock label.
        frame.Object.IsActive = false;
    }

    /// <summary>Adds a countdown for limited-time goods.</summary>
    private void AddTimer(Pane card, AVenueStoreUpgradeCell cell)
    {
        cell.limitedTimeTimer = card.Timer(new Rect(-6, 60, 120, 34), style: TextStyle.Small);
        cell.limitedTimeIcon = AddImage(card, new Rect(204, 48, 36, 36));
        cell.limitedTimeIcon.SceneObject.IsActive = false;
        // Has to be set before the scene is built, as the cell receives it here.
        cell.limitedTimeIconConfig = LimitedTimeMarks;
    }

    private static Image AddImage(Pane pane, Rect place)
    {
        var image = pane.Part("Picture", place).Object.AddComponent<Image>();
        (image.KeepsAspect, image.TakesRays) = (true, false);
        return image;
    }

    /// <summary>Adds the effect of an upgrade in numbers.</summary>
    private Label AddNumbers(Pane pane, Rect place)
    {
        var plate = pane.With(store).Part("Numbers", place);
        plate.Fill("numbers");
        // Leaves 9 free on each side, so a plate 440 wide has 422 for its text.
        var numbers =
            plate.Label("6", TextStyle.Number.In(Palette.White) with { Size = 38 }, new Rect(9, 0, place.Width - 18, place.Height));
        // Two percentages with an icon and an arrow stay in one line.
        numbers.Block.SmallestSize = 14 * Pane.Unit;
        return numbers;
    }

    /// <summary>
    /// Builds a bar for up to five levels: a trough, two fillings, the lines between levels and a
    /// tick to the right of it. The bar component gets the fillings and lines to adjust them to the
    /// actual level.
    /// </summary>
    private RecommendedUpgradeProgressBar AddLevels(Pane pane, Rect place)
    {
        const float edge = 3;
        const int mostLevels = 5;
        var trough = pane.With(store).Part("Levels", place);
        trough.Fill("level-trough");
        // The fillings stay 3 inside the trough's rim: a bar of 148 by 22 leaves 142 by 16.
        var room = trough.Part("Room", new Rect(edge, edge, place.Width - 2 * edge, place.Height - 2 * edge));
        var bar = trough.Object.AddComponent<RecommendedUpgradeProgressBar>();
        bar.rectTransform = room.Transform;
        (bar.nextMask, bar.filledMask) = (AddFilling("level-next"), AddFilling("level-done"));
        // Five levels need four lines. In a room 142 wide they stand at 28.4, 56.8, 85.2 and
        // 113.6.
        bar.m_Lines = [.. Enumerable.Range(1, mostLevels - 1).Select(i =>
        {
            var line = room.Picture("level-line", i * room.Size.X / mostLevels, -1).Transform;
            // Puts the middle of the line, not its edge, on the border between two levels.
            line.Pivot = line.Pivot with { X = 0.5f };
            return line;
        })];
        bar.maxText = trough.With(m_Kit).Picture("tick", place.Width + 18, place.Height / 2, 0.9f).SceneObject;
        return bar;

        CanvasTransform AddFilling(string drawing)
        {
            var filling = room.Part(drawing, new Rect(0, 0, room.Size.X, room.Size.Y));
            filling.Fill(drawing);
            // Keeps the left end fixed, so that a change of width moves just the right end.
            filling.Transform.Pivot = new Vector2(0, 1);
            filling.Transform.AnchoredPosition = Vector2.Zero;
            return filling.Transform;
        }
    }
}
