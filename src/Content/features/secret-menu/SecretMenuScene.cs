/*
 * Builds the scene of the lantern board and connects it to SecretMenuModal, which receives the
 * parts in its fields and the taps in its handlers. Add works from back to front: backdrop and
 * board, sign and counters, the scrolling rows, the strip with the next prize, and finally the
 * passes. The rows start without lanterns: AddRows gives SecretMenuScroller the templates from
 * SecretMenuSlots, along with the ways that show progress. Parts that depend on the state of the
 * player overlap and start inactive, so code that shows one must hide its rivals.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Board at night on which all rewards of the episode hang.</summary>
internal sealed class SecretMenuScene(ContentBuild build, Artwork art, Artwork signs, SecretMenuSlots slots)
{
    /// <summary>
    /// Size of the page in its own units. The positions below are plain numbers made for it, so it
    /// can't be changed alone.
    /// </summary>
    private const float Width = 1600, Height = 1000;

    /// <summary>Scale of the rows: the game spaces rewards too widely for the board.</summary>
    private const float Scale = 0.75f;

    /// <summary>Distance of the last column from the right edge, after scrolling to the end.</summary>
    private const float LastToEdge = 98 / Pane.Unit;

    /// <summary>Space above and below the rows.</summary>
    private const float Air = 56;

    /// <summary>Visible area of the rows. The six columns of the season fit.</summary>
    private static readonly Rect s_View = new(222, 262, 1328, 604);

    /// <summary>Colour of the board behind the upper row.</summary>
    private static readonly Colour s_ClosedRow = Colour.Parse("#7A2648").WithAlpha(0.6f);

    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kSecretMenuModal.bundle!);

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kSecretMenuModal.name!, build.Kit);
        var menu = screen.Object.AddComponent<SecretMenuModal>();
        // Lies behind the page and takes the taps beside it, which would otherwise reach the
        // screen below.
        screen.Layer("Sky").Object.AddComponent<TouchArea>();
        var page = screen.Middle("Page", Width, Height);
        // The picture extends to the right from its origin. Flipped at 0 it therefore covers -1600
        // to 0, and flipped at 3200 it covers 1600 to 3200, so the copies below meet this one
        // without a gap.
        page.With(art).Picture("secret-backdrop", 0, 0);
        // On wide screens the town continues mirrored.
        foreach (var x in new[] { 0, 2 * Width })
            page.With(art).Picture("secret-backdrop", x, 0).Transform.LocalScale = new Vector3(-1, 1, 1);
        page.With(art).Picture("secret-board", 800, 600);
        AddSign(page, menu);
        AddCovers(page);
        AddRows(page, menu);
        AddNext(page.Part("Next", new Rect(60, 880, 1480, 66)), menu);
        // Comes after the rows, because the shade of the closed row and the button for the pass
        // have to lie on top of the lanterns.
        AddPasses(page, menu);
        menu.m_Celebration = screen.ConfettiRain(m_Bundle);
        var top = screen.Part("Top", new Rect(0, 0, 560, 100));
        // Hangs from the upper right corner of the screen and not of the page, so it stays there
        // on wide screens. The offset is half of its size, 560 by 100.
        top.Hang(Vector2.One, new Vector2(-280, 50));
        var counters = new CurrencyBar(top, [StaticCurrencyHud.Gems], leadsToShop: true);
        counters.AddCloseButton().onTapped.Calls(menu, m => m.OnCloseButtonPressed);
        // Added after the other parts, so that tips appear above them.
        screen.TooltipLayer();
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private void AddSign(Pane page, SecretMenuModal menu)
    {
        var sign = page.Layer("Sign");
        // Coins that the player collects are counted there.
        sign.FadeWhenCovered();
        sign.With(art).Picture("secret-sign", 750, 92);
        Pane.Localize(
            sign.Label("Lantern prizes", TextStyle.TitleOn(Tone.Honey, 52), new Rect(520, 54, 460, 84)), "SecretMenu:Name");
        // Both timers and the counter belong to the page and not to the sign, so they stay visible
        // when the sign fades.
        menu.m_ExpirationTimer = page.Timer(
            new Rect(620, 162, 270, 46), "nip:ends", plate: "chip");
        var count = page.Part("Lanterns", new Rect(36, 30, 190, 62));
        count.MoveSkip(right: 152, down: 0);
        count.Fill("chip");
        count.CounterHint(
            AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kGenericEpisodeCurrency, new Rect(0, 0, 190, 62));
        menu.m_DoublerTimer = page.Timer(new Rect(36, 102, 250, 46), "SecretMenu:Doubled", plate: "chip");
        menu.m_CurrencyCount = count.Label("240", TextStyle.Number, new Rect(64, 2, 112, 58));
        AddCurrencyIcon(count, new Rect(10, 5, 52, 52), menu);
        AddOffers(page.Part("Outside offers", new Rect(236, 30, 62, 62)));
    }

    /// <summary>
    /// Called for the counter and for the meter of the next prize. The icon gets no picture here,
    /// and is appended to m_CurrencyIcons so that the menu can reach both. That array must not be
    /// null beforehand.
    /// </summary>
    private static void AddCurrencyIcon(Pane pane, Rect place, SecretMenuModal menu)
    {
        var icon = pane.Part("Icon", place).Object.AddComponent<Image>();
        (icon.KeepsAspect, icon.TakesRays) = (true, false);
        menu.m_CurrencyIcons = [.. menu.m_CurrencyIcons, icon];
    }

    /// <summary>Offers more lanterns from an external partner.</summary>
    private static void AddOffers(Pane button)
    {
        button.Fill("chip");
        var offers = button.Object.AddComponent<EpisodeCurencyOfferwall>();
        offers.icon = button.LatePicture(new Rect(8, 8, 40, 40));
        button.Picture("plus", 46, 44);
        button.AsButton().onTapped.Calls(offers, o => o.OnOfferwallButtonPressed);
    }

    private void AddCovers(Pane page)
    {
        // The two heights follow the rows of lanterns: the row of the pass is the upper one, and
        // the free row is the lower one.
        AddCover("secret-cover-pass", 406, signs, "icon-secret-menu", "SecretMenu:WithPass");
        AddCover("secret-cover-free", 714, build.Art("episode"), "hud-episode", "SecretMenu:Free");

        // The emblem sits 46 above the given height and the text begins 14 below it, so y alone
        // moves a cover as a whole.
        void AddCover(string cover, float y, Artwork drawings, string sign, string id)
        {
            page.With(art).Picture(cover, 138, y);
            page.With(drawings).Picture(sign, 146, y - 46);
            Pane.Localize(
                page.Label("Pass", TextStyle.TitleOn(Tone.Honey, 34), new Rect(76, y + 14, 124, 54)), id);
        }
    }

    private void AddRows(Pane page, SecretMenuModal menu)
    {
        var board = page.Part("Board", s_View);
        board.Transform.LocalScale = new Vector3(Scale, Scale, 1);
        // The board is shrunk to 0.75, so its inside must be larger to fill the same area: 1328 by
        // 604 becomes about 1771 by 805. Positions inside the board are in these larger units.
        var size = s_View.Size / Scale;
        board.Transform.SizeDelta = size * Pane.Unit;
        var (content, view) = board.MakeView<ScrollView>("List", new Rect(0, 0, size.X, size.Y), isRow: true);
        (content.Transform.AnchoredPosition, content.Transform.SizeDelta) =
            (new Vector2(0, -Air) * Pane.Unit, new Vector2(size.X, size.Y - 2 * Air) * Pane.Unit);
        // The game measures positions from the left edge.
        var window = view.Viewport = (CanvasTransform)view.SceneObject.Transform;
        (window.Pivot, window.AnchoredPosition) = (new Vector2(0, 0.5f), new Vector2(0, -size.Y / 2) * Pane.Unit);
        // One step of the wheel moves by one column. A column is 293 wide, or 219.75 after
        // scaling, so six take 1318.5 of the 1328 that are visible.
        view.WheelStep = SecretMenuSlots.Pitch * Pane.Unit;
        // The names on the first lantern reach almost to the edge.
        view.Fade = 8 * Pane.Unit;
        var scroller = menu.m_Scroller = board.Object.AddComponent<SecretMenuScroller>();
        (scroller.m_ScrollViewContent, scroller.m_ContentTransform, scroller.m_ScrollRect) =
            (content.Object, content.Transform, view);
        menu.m_ScrollerViewport = view.Viewport;
        // The anchors are on the board and not in the content, so they mark the visible edges and
        // stay in place during scrolling.
        menu.m_LeftAnchor = board.Point("Left", 0, 0).Transform;
        menu.m_RightAnchor = board.Point("Right", size.X, 0).Transform;
        // The templates go into the bundle that SecretMenuSlots writes to, and not into that of
        // the scene. They differ in the drawing of the closed lantern or of the best prize; the
        // passive one has a layout of its own.
        scroller.m_SlotPrefab = slots.Add("SecretMenuSlot");
        scroller.m_SlotPrefab_Tall = slots.Add("SecretMenuSlotTall", prize: "secret-pinned-pass");
        scroller.m_SlotPrefab_PaidPassive = slots.AddPassive();
        scroller.m_SlotPrefab_PaidRepeating = slots.Add("SecretMenuSlotRepeating");
        scroller.m_smp_SlotPrefab = slots.Add("SecretMenuSlotPremium", lantern: "secret-slot-premium");
        scroller.m_smp_SlotPrefab_Tall = slots.Add("SecretMenuSlotPremiumTall", lantern: "secret-slot-premium");

        // Progress path of the player, between the rows.
        scroller.m_MainProgressBarRoot = AddWay(content, "Way", scroller, isMain: true);
        scroller.m_RepeatibleProgressBarRoot = AddWay(content, "Way on", scroller, isMain: false);
        // The second way starts hidden. It has neither a backing nor a button for the price, since
        // AddWay gives these to the main one.
        scroller.m_RepeatibleProgressBarRoot.IsActive = false;

        // Level with the way: the content starts at Air, and the way runs at 340 within it.
        var more = board.RoundButton(Tone.Honey, "icon-next", size.X - 44, Air + 340);
        more.onTapped.Calls(scroller, s => s.OnMorePressed);
        scroller.m_MoreButton = more.SceneObject;
        // Fixed to the right edge of the board, so what is pinned there doesn't scroll along. The
        // free prize hangs one row lower than that of the pass.
        var edge = board.Point("Edge", size.X, Air);
        scroller.m_PaidChaseItemParent = edge.Point("Pass", -LastToEdge, 0).Object;
        scroller.m_FreeChaseItemParent = edge.Point("Free", -LastToEdge, SecretMenuSlots.RowHeight).Object;
    }

    private SceneObject AddWay(Pane content, string name, SecretMenuScroller scroller, bool isMain)
    {
        // The marks in SecretMenuSlots also sit at 340, so that the way runs through them. Change
        // both together.
        const float left = 20 / Pane.Unit, y = 340, thickness = 18;
        var way = content.Part(name, new Rect(0, y - thickness / 2, 10, thickness));
        // With the pivot at the left edge, a change of width extends the way to the right and
        // leaves its start in place.
        way.Transform.Pivot = new Vector2(0, 0.5f);
        var bar = way.Object.AddComponent<SecretMenuCurrencyProgressBar>();
        bar.m_ParentScroller = scroller;
        if (isMain)
            bar.m_BackingImage = AddLine("Backing", Palette.Ink);
        bar.m_FillImage = AddLine("Filling", Palette.Butter);
        if (isMain)
            scroller.m_PriceOfRest = AddMissing(content, way, bar);
        return way.Object;

        Image AddLine(string line, Colour colour)
        {
            // Starts with no width, so nothing is drawn until the progress bar sets one.
            var image = way.Part(line, new Rect(left, 0, 0, thickness)).Object.AddComponent<Image>();
            (image.Colour, image.TakesRays) = (colour, false);
            image.Transform.Pivot = new Vector2(0, 0.5f);
            // The position refers to the pivot, which has just moved to the middle of the left
            // edge. It is set anew for that reason: y goes half the thickness down, to -9.
            image.Transform.AnchoredPosition = new Vector2(left, -thickness / 2) * Pane.Unit;
            return image;
        }
    }

    /// <summary>Button on the next lantern, which opens it for pearls.</summary>
    private CanvasGroup AddMissing(Pane content, Pane way, SecretMenuCurrencyProgressBar bar)
    {
        // This is the centre of the buttons in the lower row, 377 + 270 = 647, so the price
        // appears where "Collect" would be.
        const float y = SecretMenuSlots.RowHeight + SecretMenuSlots.Button;
        var missing = bar.m_PremiumMtx = way.Object.AddComponent<SecretMenuPremiumMTX>();
        (missing.m_MtxButtonOffsetPercentage, missing.m_MtxButtonFirstSlotOffsetPercentage) = (0.5f, 0.5f);
        // The rows are created later, and must not cover it.
        var front = content.Part("Front", new Rect(0, y, 10, 10));
        front.Transform.Pivot = new Vector2(0, 0.5f);
        // The light belongs to the way and the button to Front, so hiding one doesn't hide the
        // other.
        missing.m_PurchaseSparkle = way.Light(new Rect(0, -60, 240, 140)).Object;
        missing.m_PurchaseSparkle.IsActive = false;
        var buy = front.CreamButton("Open 6", new Rect(-100, -38, 200, 66));
        buy.SceneObject.Name = "Buy the rest";
        buy.onTapped.Calls(missing, m => m.OnPurchaseButtonPressed);
        (missing.m_MtxButton, missing.m_MtxPriceText) = (buy, buy.SceneObject.FindBelow<Label>(withInactive: true)!);
        missing.m_MtxPriceText.Block.Size = 30 * Pane.Unit;
        missing.m_PurchaseConfirmPrefab = build.Get<ShopContent>().PurchaseConfirm;
        // The group is on the button itself, so the scroller, which gets it as m_PriceOfRest, can
        // fade the button without the way.
        return buy.SceneObject.AddComponent<CanvasGroup>();
    }

    private static void AddNext(Pane strip, SecretMenuModal menu)
    {
        // Stays outside the layer "Way" that is created next, because it replaces that layer as a
        // whole once all prizes are reached.
        var all = strip.Label(
            "You’ve reached all free prizes. The basic pass has more.", TextStyle.Number.Left with { Size = 26 },
            new Rect(4, 0, 1000, 66));
        Pane.Localize(all, "SecretMenu:AllFree");
        // From here on, strip means the inner layer, so whatever is added below disappears
        // together with it.
        strip = strip.Layer("Way");
        var name = strip.Layer("Next");
        Pane.Localize(
            name.Label("Toward prize", TextStyle.Number.Right with { Size = 26 }, new Rect(4, 12, 160, 42)), "SecretMenu:Next");
        // Takes the place of the layer "Next", which holds the words and the number. Just one of
        // the two may be active, and it starts with "Next".
        var last = strip.Label("Last free prize", TextStyle.Number.Right with { Size = 26 }, new Rect(4, 12, 206, 42));
        Pane.Localize(last, "SecretMenu:Last");
        var next = strip.Part("SecretMenuMeter", new Rect(220, 12, 310, 42));
        next.Object.AddComponent<TutorialInteractible>();
        var meter = menu.m_NextMilestoneMeter = next.Object.AddComponent<SecretMenuNextMilestoneMeter>();
        (meter.m_Way, meter.m_AllReached, all.SceneObject.IsActive) = (strip.Object, all.SceneObject, false);
        (meter.m_Next, meter.m_Last, last.SceneObject.IsActive) = (name.Object, last.SceneObject, false);
        // Part of "Next" and not of the strip, so the number goes away with its words when the
        // last prize is ahead.
        meter.m_MilestoneLabel = name.Label("3", TextStyle.Number.Left with { Size = 26 }, new Rect(172, 12, 42, 42));
        meter.m_Filling = next.ProgressBar(Tone.Honey, new Rect(0, 4, 310, 34), 0);
        meter.m_CurrencyCountLabel = next.Label("40/100", TextStyle.Count with { Size = 22, Contour = Palette.Ink });
        AddCurrencyIcon(next, new Rect(-2, -4, 50, 50), menu);

        var place = new Rect(570, -4, 430, 72);
        (menu.m_PlayButton, menu.m_QuietPlayButton) =
            (AddPlay(strip.GreenButton("Get lanterns", place)), AddPlay(strip.TealButton("Get lanterns", place)));

        // The green and the teal button share place, text and handler, so the menu can choose how
        // much they stand out by showing one of them.
        SceneObject AddPlay(ButtonAdv play)
        {
            Pane.Localize(play, "SecretMenu:GetLanterns");
            play.SceneObject.Name = "Get lanterns";
            play.onTapped.Calls(menu, m => m.OnPlayPressed);
            return play.SceneObject;
        }
    }

    private void AddPasses(Pane page, SecretMenuModal menu)
    {
        // Hangs over the cords of the upper row, which it opens.
        var place = new Rect(s_View.X + s_View.Width / 2 - 175, 258, 350, 66);
        // Holds what is visible without the pass. Its counterpart is "Pass owned"; both end up
        // inactive here, so the menu has to activate one.
        var offer = page.Layer("Pass on offer");
        menu.m_SecretMenuPurchaseRoot = offer.Object;
        // One lock for the whole row, on what opens it. The lanterns fade into the board; their prices are the same for the
        // free row.
        offer.Shade(new Rect(212, 254, 1338, 282), s_ClosedRow);
        var buy = offer.HoneyButton("Get the pass", place);
        // The label inside the button shows the price, so the text given above is replaced.
        // Inactive objects are searched too.
        menu.m_PassPrice = buy.SceneObject.FindBelow<Label>(withInactive: true)!;
        buy.SceneObject.Name = "Get the pass";
        buy.onTapped.Calls(menu, m => m.OnPurchaseButtonPressed);
        offer.With(signs).Picture("secret-lock", place.X - 10, place.Y + place.Height / 2, 1.3f);
        var discount = offer.Tag("tag-coral", place.X + 60, place.Y - 8);
        Pane.Localize(discount.Write("Offer", TextStyle.On(Tone.Coral, 20)), "Map:Shop:Offer");
        (menu.m_SMPDiscountContainer, discount.Object.IsActive) = (discount.Object, false);
        // Begins 16 to the right of the play button, which ends at 60 + 570 + 430 = 1060. Both
        // captions can use it, as they are in layers that exclude each other.
        var besidePlay = new Rect(1076, 876, 444, 72);
        menu.m_AboutLanterns = offer.Label("Lanterns open the free prizes.", TextStyle.Caption, besidePlay);
        Pane.Localize(menu.m_AboutLanterns, "SecretMenu:Lanterns");
        offer.Object.IsActive = false;

        var owned = page.Layer("Pass owned");
        menu.m_SecretMenuPurchasedRoot = owned.Object;
        owned.With(signs).Picture("secret-tick", 196, 286);
        menu.m_WayOn = owned.Label("From 750 on: a surprise for every 100", TextStyle.Caption, besidePlay);
        Pane.Localize(menu.m_WayOn, "SecretMenu:WayOn");
        // Belongs to the page, so it can appear with and without the pass. It overlaps the place
        // of the captions.
        var all = page.GreenButton("Collect all", new Rect(1130, 876, 340, 72));
        menu.m_CollectAllText = all.SceneObject.FindBelow<Label>(withInactive: true)!;
        all.SceneObject.Name = "Collect all";
        all.onTapped.Calls(menu, m => m.OnCollectAllPressed);
        (menu.m_CollectAllButton, all.SceneObject.IsActive) = (all.SceneObject, false);
        // Lies within the layer of the owned pass, so the premium pass is offered after the first
        // one and its button can use the same place.
        var premium = owned.Layer("Premium pass");
        var more = AddCrownButton(premium, "Premium pass", place);
        menu.m_PremiumPrice = more.SceneObject.FindBelow<Label>(withInactive: true)!;
        more.SceneObject.Name = "Get the premium pass";
        // The same handler as for the first pass. The tap doesn't tell which one is meant, so the
        // menu must know that from its own state.
        more.onTapped.Calls(menu, m => m.OnPurchaseButtonPressed);
        menu.m_PremiumOffer = premium.Object;
        var complete = owned.Layer("Premium pass owned");
        menu.m_SMPurchasedTitle = complete.Pill("Premium pass", 1486, 141, size: 21, icon: "tick");
        (menu.m_PremiumOwned, complete.Object.IsActive) = (complete.Object, false);
        owned.Object.IsActive = false;

        var games = page.Part("Mini-games", new Rect(1090, 190, 240, 40));
        menu.m_SMP_MGDiscountText = games.Label("", TextStyle.Caption.In(Palette.White));
        (menu.m_SMP_MGDiscountContainer, games.Object.IsActive) = (games.Object, false);
        var info = page.RoundButton(Tone.Teal, "icon-info", 1530, 154, 30);
        info.onTapped.Calls(menu, m => m.OnInfoPressed);
    }

    /// <summary>
    /// The crown is in the artwork of the signs and not in the common kit, so that is passed as the
    /// source of icons.
    /// </summary>
    private ButtonAdv AddCrownButton(Pane layer, string text, Rect place) =>
        layer.Part(text, place).IconButton(text, "secret-crown", tone: Tone.Honey, icons: signs);
}
