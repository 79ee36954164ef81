/*
 * Builds three scenes: the window with two tabs, the list of wheel cards, and the shop for sea
 * glass. The tabs only call handlers of GGWTabsView, and both lists take their area from Content
 * so that they fit inside the window's panel. AddCard makes a card for each wheel around AddSpins,
 * the control that sells or uses spins. AddShop prepares empty shelves and hands their container
 * the template from MakeSlot.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>List of the wheels, and list of goods for sea glass. Both use the same window with tabs.</summary>
internal sealed class WheelTabs(ContentBuild build, BundleDraft bundle)
{
    private const float Width = 1240, Height = 636;

    /// <summary>Size of a wheel's ticket and of a card in the shop, and the distance between them.</summary>
    private const float CardWidth = 368, CardHeight = 470, Gap = 30;

    /// <summary>Token id of sea glass on the server.</summary>
    private const int SeaGlass = 1;

    private readonly Artwork m_Art = build.Art("wheel");

    public void Add()
    {
        AddWindow();
        AddCards();
        AddShop();
    }

    /// <summary>
    /// Common area of both lists: 3 * 368 + 2 * 30 = 1164 wide, which leaves 38 on each side of the
    /// 1240 wide panel. Another card size or gap has to keep within that.
    /// </summary>
    private static Pane Content(Pane screen) => screen.Middle("Content", 3 * CardWidth + 2 * Gap, Height);

    private void AddWindow()
    {
        var screen = Pane.Screen(ScenePaths.kGGWTabsView.name!, build.Kit);
        // The scenes with the lists are above this one.
        screen.Object.AddComponent<AlwaysEnableRaycaster>();
        var view = screen.Object.AddComponent<GGWTabsView>();
        screen.Dim(0.55f);
        var panel = screen.Middle("Panel", Width, Height);
        var (group, _) = panel.TabbedCard(
            new Rect(0, 0, Width, Height), ("Wheels", "ggw:tabs:wheels"), ("Sea glass", "ggw:tabs:rewards"));
        // The code relies on the tabs being found in the order they were given above: index 0 is
        // for the wheels, index 1 for the sea glass.
        var tabs = group.SceneObject.FindAllBelow<UISingleTab>(withInactive: true);
        // The pages are scenes of their own.
        (tabs[0].m_SelectedContent, tabs[1].m_SelectedContent) = (null, null);
        group.m_AutoResetTabGroup = false;
        (view.m_Tabs, group.m_InitialSelectedTab, view.m_RewardsTab) = (group, tabs[0], tabs[1]);
        (tabs[0].m_Button, tabs[1].m_Button) =
            (tabs[0].SceneObject.GetComponent<Button>(), tabs[1].SceneObject.GetComponent<Button>());
        tabs[0].m_Button!.Clicked.Calls(view, v => v.OnCardsViewTabPressed);
        tabs[1].m_Button!.Clicked.Calls(view, v => v.OnRewardsViewTabPressed);
        // Ends the offers. Their time is only on them, because here it would seem to be that of the sea glass.
        view.m_Timer = panel.Timer(new Rect(0, 0, 160, 36));
        // Alpha 0 hides the timer but leaves its object active. Switching the object off instead
        // would also stop what runs on it.
        view.m_Timer.SceneObject.AddComponent<CanvasGroup>().Alpha = 0;
        panel.CloseButton().onTapped.Calls(view, v => v.OnCloseButtonClicked);
        screen.BackKey().Calls(view, v => v.OnCloseButtonClicked);
        bundle.AddScene(screen.Object.Name, screen.Object, WheelContent.MakeSoundLoader());
    }

    private void AddCards()
    {
        var screen = Pane.Screen(ScenePaths.kGGWCardsView.name!, build.Kit);
        var view = screen.Object.AddComponent<GGWCardsView>();
        // Beside the title of the wheel below.
        var money = screen.Part("Money", new Rect(0, 0, 240, 96));
        money.Hang(new Vector2(0, 1), new Vector2(120, 48));
        // Shows gems only. Unlike in the wheel scenes, the view gets no reference to the bar.
        new CurrencyBar(money, [StaticCurrencyHud.Gems]);
        var content = Content(screen);
        AddHeading(content, view);
        AddCard(content, GGWType.UncommonWheel, "uncommon", 0);
        AddCard(content, GGWType.RareWheel, "rare", 1);
        AddCard(content, GGWType.EpicWheel, "epic", 2);
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>Adds a question, and the button that can replace it.</summary>
    private static void AddHeading(Pane content, GGWCardsView view)
    {
        const float width = 500, height = 62;
        var line = content.Part("Heading", new Rect(0, 36, content.Size.X, height));
        // Title and button stand in the same row, and the view holds both, so it can show one in
        // place of the other.
        line.Line();
        view.m_Title = line.Write("Three wheels, ten prizes each", TextStyle.Headline with { Size = 34 });
        Pane.Localize(view.m_Title, "ggw:ggwcardsview:title");
        var go = line.TealButton("Win pearls at the club", new Rect(0, 0, width, height));
        // The row arranges its children by their preferred size, so the button states its own 500
        // by 62 here.
        go.SceneObject.AddComponent<LayoutInputs>().Preferred = go.Transform.SizeDelta;
        Pane.Localize(go, "ggw:ggwcardsview:go");
        go.onTapped.Calls(view, v => v.OnGoButtonClicked);
        view.m_GoButton = go;
    }

    private void AddCard(Pane content, GGWType type, string colour, int number)
    {
        // The upper 340 pixels of the card are one large button. The spin buttons start at 366,
        // below it, so a tap on them does not also hit the ticket.
        const float middle = CardWidth / 2, stub = 340;
        // The cards start at 0, 398 and 796, and the last one ends at 1164, exactly the width of
        // the content.
        var place = content.Part(
            $"Card {colour}", new Rect(number * (CardWidth + Gap), 118, CardWidth, CardHeight));
        place.With(m_Art).Picture($"wheel-card-{colour}", middle, CardHeight / 2);
        var ticket = place.Part($"Play {colour}", new Rect(0, 0, CardWidth, stub));
        var card = place.Object.AddComponent<GGWCard>();
        card.m_Type = type;
        ticket.AsButton().Clicked.Calls(card, c => c.OnGGWCardButtonPressed);
        Pane.Localize(
            place.Label(
                "Uncommon", TextStyle.TitleOn(Tone.Teal, 38) with { Contour = Palette.Ink },
                new Rect(24, 8, CardWidth - 48, 56)),
            $"ggw:{type}:title");
        place.RoundButton(Tone.Teal, "icon-info", 54, 403, 27).onTapped.Calls(card, c => c.OnGGWCardInfoButtonPressed);
        // Both areas end at 344, 24 from the right edge. The button starts at 98 to leave room for
        // the round info button, which reaches from 27 to 81 and shares its middle height of 403.
        var (count, button) = (new Rect(24, 296, CardWidth - 48, 40), new Rect(98, 366, 246, 74));
        var style = TextStyle.Number.In(Palette.White) with { Contour = Palette.Ink };
        // Has to be set before the special cases below, because both the label of the rare wheel
        // and the won spin use it.
        card.m_PurchaseSpinOrPlay = AddSpins(place, count, button, colour, style);
        if (type == GGWType.RareWheel)
        {
            // Takes the same area as the number of spins, so the two texts are meant to take
            // turns.
            var worth = card.m_PurchaseSpinOrPlay.m_WorthOfPrice = place.Label("Double prizes", style, count);
            Pane.Localize(worth, "ggw:ggwcardsview:rare");
        }
        if (type == GGWType.EpicWheel)
            AddWonSpin(place, button, card);
    }

    /// <summary>Adds what the others do not need, since they sell spins.</summary>
    private static void AddWonSpin(Pane place, Rect button, GGWCard card)
    {
        // The hint and the won spin lie in the area where AddSpins has already put its two
        // buttons. Four things share it, so their visibility must be kept in step.
        card.m_HowToWin = place.Label("…", TextStyle.Body, button);
        Pane.Localize(card.m_HowToWin, "ggw:ggwcardsview:epic");
        var spin = place.GreenButton("Spin!", button);
        spin.SceneObject.Name = "Won spin";
        Pane.Localize(spin, "ggw:spin:play");
        // Goes to the same handler as the ordinary free spin, so a won spin is played in the same
        // way; only the card's reference to the button is separate.
        spin.onTapped.Calls(card.m_PurchaseSpinOrPlay, s => s.OnFreeSpinButtonClicked);
        card.m_WonSpinButton = spin;
    }

    /// <summary>Shows the number of spins, and sells one when there is none.</summary>
    public static GGWPurchaseSpinOrPlay AddSpins(
        Pane pane, Rect count, Rect button, string name, TextStyle style, Tone? free = null)
    {
        // The component sits on the pane itself, so each pane should be passed here once. The
        // caller gets it back to add its own extras.
        var spins = pane.Object.AddComponent<GGWPurchaseSpinOrPlay>();
        spins.m_SpinCount = pane.Label("2 spins", style, count);
        var (buy, price) = pane.BuyButton(Tone.Honey, "Spin", "10", button);
        Pane.Localize(buy, "ggw:spin:buy");
        buy.SceneObject.Name = $"Buy {name}";
        buy.onTapped.Calls(spins, s => s.OnWheelSpinPurchasePressed);
        // Lies exactly on top of the buy button. GGWPurchaseSpinOrPlay gets both, so that it can
        // switch between buying and playing. Without a given tone it is green.
        var spin = pane.Button(free ?? Tone.Green, "Spin!", button);
        Pane.Localize(spin, "ggw:spin:play");
        spin.SceneObject.Name = $"Spin {name}";
        spin.onTapped.Calls(spins, s => s.OnFreeSpinButtonClicked);
        (spins.m_BuySpinButton, spins.m_FreeSpinButton) = (buy, spin);
        // The price display sits on the buy button and is given the label to write to; the "10"
        // above is only the text it starts with.
        spins.m_Price = buy.SceneObject.AddComponent<PriceDisplay>();
        spins.m_Price.m_PriceLabel = price;
        return spins;
    }

    private void AddShop()
    {
        const float top = 118;
        var screen = Pane.Screen(ScenePaths.kGGWRewardsView.name!, build.Kit);
        var view = screen.Object.AddComponent<GGWRewardsView>();
        var content = Content(screen);
        var page = content.Part("Shop", new Rect(0, top, content.Size.X, CardHeight));
        var container = page.Object.AddComponent<GGWRewardContainer>();
        // Ties the shelves to one kind of token. The number has to match the id in the server's
        // tables.
        container.rewardTypeId = SeaGlass;
        // The row holds a section for one card and one for two: 368 + 30 + 766 = 1164, which fills
        // the content exactly.
        page.Line(gap: Gap);
        var limited = page.Slot("For a while", CardWidth, CardHeight);
        (container.m_LimitedTimeSection, container.m_LimitedTimeSlots) = (limited.Object, AddShelf(limited));
        // Centred over the section, since 184 - 165 = 19 is left on both sides. Starting at -20
        // with a height of 40, it straddles the upper edge.
        container.m_Timer = limited.Timer(
            new Rect(CardWidth / 2 - 165, -20, 330, 40), "ggw:tabs:offerends", plate: "tag-coral",
            style: TextStyle.Count with { Size = 22 });
        container.m_OtherSlots = AddShelf(page.Slot("Always", 2 * CardWidth + Gap, CardHeight));
        // The shelves stay empty here. The container gets this template for the goods, which come
        // from the configuration.
        container.m_SlotTemplate = bundle.Add("GGWRewardSlot", MakeSlot());

        // The counter is the only tab, since there is only one kind of token.
        const float width = 190;
        // The counter takes the middle, from 487 to 677. The caption after it starts 20 further
        // right and runs to the edge of the content at 1164.
        var group = content.Part("Tokens", new Rect((content.Size.X - width) / 2, 40, width, 44));
        (view.m_Description, _) = group.CurrencyChip("icon-sea-glass", "25", 0, 0, width, canAdd: false);
        Pane.Localize(
            content.Label(
                "You win it at the wheels.", TextStyle.Caption.Left,
                new Rect((content.Size.X + width) / 2 + 20, 40, (content.Size.X - width) / 2 - 20, 44)),
            "ggw:tabs:source");
        // A layer over the whole counter serves as the tab. It is selected from the start and has
        // the shop page as its content, so the page belongs to it without a tap.
        var tab = group.Layer("Sea glass tokens");
        tab.AsButton();
        var single = tab.Object.AddComponent<UISingleTab>();
        single.m_SelectedContent = page.Object;
        view.m_Tabs = group.Object.AddComponent<UITabGroup>();
        (view.m_Tabs.m_AutoResetTabGroup, view.m_Tabs.m_InitialSelectedTab) = (false, single);
        view.m_Containers = [container];
        bundle.AddScene(screen.Object.Name, screen.Object);

        static SceneObject AddShelf(Pane section)
        {
            var shelf = section.Layer("Shelf");
            shelf.Line(gap: Gap);
            return shelf.Object;
        }
    }

    private SceneObject MakeSlot()
    {
        const float picture = 200, side = 34;
        var pane = Pane.Template("GGWRewardSlot", build.Kit, CardWidth, CardHeight);
        // The shelf places its cards by preferred size, so the template states its own, converted
        // from drawing pixels with Pane.Unit.
        pane.Object.AddComponent<LayoutInputs>().Preferred = pane.Size * Pane.Unit;
        pane.Fill("card");
        var slot = pane.Object.AddComponent<GGWRewardSlotUI>();
        // Added right after the plain card and before texts and picture, so it covers the card's
        // background but nothing that is written on it.
        var limited = pane.Layer("Limited");
        limited.Fill("card").Colour = Colour.Parse("#FFE79A");
        slot.m_LimitedTimeBG = limited.Object;
        slot.m_ItemName = pane.Label("3 boosts", TextStyle.Headline, new Rect(20, 26, CardWidth - 40, 60));
        slot.m_ItemDisplay = pane.ItemPicture(new Rect((CardWidth - picture) / 2, 104, picture, picture));
        // The number sits at the picture's right edge, x = (368 + 200) / 2 = 284, and 44 above its
        // lower edge.
        slot.m_ItemDisplay.m_QuantityLabel = pane.Pill("5", (CardWidth + picture) / 2, 104 + picture - 44, 26);
        // The plate is the parent of the label, so the two can be hidden together when there is no
        // number to show.
        slot.m_ItemDisplay.m_QuantityPlate = slot.m_ItemDisplay.m_QuantityLabel.SceneObject.Parent;
        slot.m_TokenProgress = pane.Meter(Tone.Honey, new Rect(side, 332, CardWidth - 2 * side, 24), hasNumber: false);
        slot.m_TokenIconId = "sea_glass";

        // The three buttons share this area, so the slot has to show one at a time: buy, too
        // expensive, or go.
        var place = new Rect(side, 370, CardWidth - 2 * side, 74);
        var buy = pane.HoneyButton("20", place);
        slot.m_BuyText = buy.SceneObject.FindBelow<Label>(withInactive: true)!;
        var poor = pane.GreyButton("20", place);
        slot.m_PoorText = poor.SceneObject.FindBelow<Label>(withInactive: true)!;
        var equip = pane.TealButton("Go", place);
        slot.m_EquipText = equip.SceneObject.FindBelow<Label>(withInactive: true)!;
        (slot.m_BuyButton, slot.m_PoorButton, slot.m_EquipButton) = (buy, poor, equip);
        (buy.SceneObject.Name, poor.SceneObject.Name, equip.SceneObject.Name) = ("Buy", "Too dear", "Put up");
        buy.onTapped.Calls(slot, s => s.OnPurchaseButtonClicked);
        // The grey button calls the same handler as the buy button, so that handler must also cope
        // with too few tokens.
        poor.onTapped.Calls(slot, s => s.OnPurchaseButtonClicked);
        equip.onTapped.Calls(slot, s => s.OnEquipButtonPressed);
        return pane.Object;
    }
}
