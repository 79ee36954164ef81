/*
 * Builds the store of the van as one scene with three pages in the same place: cards to buy,
 * stations and food. Add creates the window and the CookingStore component, then separate methods
 * add money, tabs, cards and the two upgrade lists, each linking its own component to the store.
 * The question before a purchase lies over the whole screen and is furnished by the same method as
 * the cards. AddPrice is also open to callers outside this class. Slots and dividers of the lists
 * are inactive templates.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Store of the van: three large cards, and lists of upgrades.</summary>
internal sealed class KitchenStoreScene(ContentBuild build, BundleDraft bundle)
{
    private const float Width = 1400, Height = 820, Top = 150;

    /// <summary>
    /// Area shared by all pages: 1320 wide and 820 - 150 - 40 = 630 high. The cards and lists take
    /// their sizes from it.
    /// </summary>
    private static readonly Rect s_Page = new(40, Top, Width - 80, Height - Top - 40);

    public void Add()
    {
        var path = ScenePaths.kCookingStore;
        var screen = Pane.Screen(path.name!, build.Kit);
        var panel = screen.OpenWindow(Width, Height);
        panel.FadeWhenCovered();
        panel.Awning();
        var store = screen.Object.AddComponent<CookingStore>();
        (store.m_Window, store.m_TitleLabel) = (panel.Behaviour, panel.Title("Store", width: 420));
        panel.CloseButton().onTapped.Calls(store, s => s.OnCloseButtonPressed);
        // Across the lower edge of the window.
        var leave = panel.GreenButton("Done", new Rect(Width / 2 - 150, Height - 42, 300, 80));
        Pane.Localize(leave, "cooking-store:done");
        leave.onTapped.Calls(store, s => s.OnCloseButtonPressed);
        AddMoney(panel);

        // The order buy, stations, food is repeated by the buttons in AddTabs, and pages and tabs
        // are matched by position. Change both or a tab opens the wrong page.
        var pages = new[] { panel.Part("Buy", s_Page), panel.Part("Stations", s_Page), panel.Part("Food", s_Page) };
        store.m_TabController = AddTabs(panel, pages);
        AddCards(screen, pages[0], store);
        store.m_StationBrowserTab = AddBrowser(pages[1], CookingStoreTab_UpgradesBrowser.ListType.Stations);
        store.m_SupplyBrowserTab = AddBrowser(pages[2], CookingStoreTab_UpgradesBrowser.ListType.Supplies);
        // The wheel is among the roots to disable when the store answers, while AddCards lists the
        // cards among those to enable, so the answer swaps one for the other.
        var wait = panel.Point("Loading", Width / 2, Height / 2 + 40);
        wait.NotchWheel();
        store.m_DisableRootsOnStoreReponse = [wait.Object];
        bundle.AddScene(path.name!, screen.Object);
    }

    /// <summary>Adds a price. The last page of a surprise box, which repeats the offer, uses it too.</summary>
    public static CookingStoreCostDisplay AddPrice(Pane pane, float y)
    {
        // Width of one amount. Two of them side by side fill 380 around the middle of the pane, so
        // the pane should not be narrower than that.
        const float width = 190;
        var middle = pane.Size.X / 2;
        var display = pane.Object.AddComponent<CookingStoreCostDisplay>();
        // Four lines form two layouts in the same place: First and Second are equals, Large and
        // Small a main amount with a lesser one. They overlap, so only one pair is meant to be
        // seen at a time.
        display.m_Quantity_1 = Add("First", middle - width, 56, TextStyle.Number);
        display.m_Quantity_2 = Add("Second", middle, 56, TextStyle.Number);
        // Starts at the left like First, at 30 in a pane 440 wide. For an amount that stands
        // alone, the centred X below adds half the width, 95, giving 125 to 315 around the middle
        // of 220. Positions on a transform need the factor Pane.Unit, unlike those in a Rect. The
        // adjustment per character is 0, so the length of the number doesn't move it.
        display.m_Quantity_Big = Add("Large", middle - width, 64, TextStyle.Headline);
        display.m_Quantity_Little = Add("Small", middle + 10, 48, TextStyle.Number);
        (display.m_QuantityBig_CenteredX, display.m_QuantityBig_CenteringAdjustPerCharX) =
            (display.m_Quantity_Big.m_Root.AnchoredPosition.X + width / 2 * Pane.Unit, 0);
        return display;

        // The icon is a square as high as the line allows and the text starts after it: a height
        // of 56 gives an icon of 48 and leaves 190 - 56 - 10 = 124 for the amount.
        CookingStoreCostDisplay.Line Add(string name, float x, float height, TextStyle style)
        {
            var line = pane.Part(name, new Rect(x, y, width, height));
            line.Fill("chip");
            return new CookingStoreCostDisplay.Line
            {
                m_Root = line.Transform,
                m_Icon = line.LatePicture(new Rect(8, 4, height - 8, height - 8)),
                m_Amount = line.Label("300", style, new Rect(height, 0, width - height - 10, height)),
            };
        }
    }

    private static void AddMoney(Pane panel)
    {
        // One component takes the taps on both plus buttons, each through its own handler.
        var hud = panel.Object.AddComponent<CookingCurrencyHud>();
        Add("icon-dollar", StaticConfig.CurrencyType.TruckBucks, 30, h => h.OnGetMoreTruckBucksButtonPressed);
        Add("icon-pearl", StaticConfig.CurrencyType.kGold, Width - 250, h => h.OnGetMoreGemsButtonPressed);

        void Add(string icon, StaticConfig.CurrencyType currency, float x, Func<CookingCurrencyHud, Action> more)
        {
            // The negative y puts the chips above the upper edge of the window. The plus can be
            // null when a chip is made without it; here it is expected, since canAdd is left at
            // its default.
            var (amount, plus) = panel.CurrencyChip(icon, "0", x, -60, 200);
            var counter = amount.SceneObject.AddComponent<CurrencyAutoUpdate>();
            (counter.m_CurrencyType, counter.m_CountText) = (currency, amount);
            plus!.Clicked.Calls(hud, more);
        }
    }

    private static CookingStoreTabController AddTabs(Pane panel, Pane[] pages)
    {
        const float width = 300, gap = 14;
        var tabs = panel.Object.AddComponent<CookingStoreTabController>();
        // Same order as the buttons below: content i belongs to button i.
        tabs.m_Contents = Array.ConvertAll(pages, page => page.Object);
        (string Text, string Id, Func<CookingStoreTabController, Action> Tapped)[] buttons =
        [
            ("Buy", "cooking-store:tab:buy", t => t.OnPurchaseUpgradesTabPressed),
            ("Kitchen", "cooking-store:tab:stations", t => t.OnStationUpgradesTabPressed),
            ("Food", "cooking-store:tab:food", t => t.OnFoodUpgradesTabPressed),
        ];
        // Centres the row: (1400 - 900 - 28) / 2 = 236, so the tabs start at 236, 550 and 864 and
        // the last ends at 1164. They end at 134 in height, above the pages at 150.
        var places = buttons.Select((_, i) =>
            new Rect((Width - 3 * width - 2 * gap) / 2 + i * (width + gap), 74, width, 60)).ToArray();
        // Each tab exists twice in the same place, cream when off and honey when on, and both
        // lists keep the order of the pages. Both looks get the same text and handler through
        // Make.
        tabs.m_Tabs_Off = [.. buttons.Select((button, i) => Make(panel.CreamButton(button.Text, places[i]), button))];
        tabs.m_Tabs_On = [.. buttons.Select((button, i) => Make(panel.HoneyButton(button.Text, places[i]), button))];
        // Only the kitchen and food tabs, at positions 1 and 2, have a mark for upgrades;
        // reordering the buttons means changing these indices.
        tabs.m_StationUpgradesCTA = AddMark(places[1]);
        tabs.m_SupplyUpgradesCTA = AddMark(places[2]);
        return tabs;

        SceneObject Make(ButtonAdv tab, (string Text, string Id, Func<CookingStoreTabController, Action> Tapped) button)
        {
            Pane.Localize(tab, button.Id);
            tab.onTapped.Calls(tabs, button.Tapped);
            return tab.SceneObject;
        }

        // Without a number, which would be taken for that of the new things on the page.
        SceneObject AddMark(Rect place)
        {
            // Sits on the upper right corner of the tab and juts out by 6 on both sides.
            var mark = panel.Part("New", new Rect(place.Max.X - 18, place.Y - 6, 24, 24));
            mark.Fill("badge");
            return mark.Object;
        }
    }

    private void AddCards(Pane screen, Pane page, CookingStore store)
    {
        // Three cards and two gaps fill the page exactly: 3 * 420 + 2 * 30 = 1320. Another width
        // needs another gap or a wider page.
        const float width = 420, gap = 30;
        // Added to the screen, not to its page: it handles the back key for all pages.
        var tab = store.m_PurchaseTab = screen.Object.AddComponent<CookingStoreTab_PurchaseUpgrades>();
        tab.m_ParentStore = store;
        var cards = page.Layer("Cards");
        // Only the cards wait for the answer of the store; the question, added to the screen
        // further down, is not among these roots.
        store.m_EnableRootsOnStoreReponse = [cards.Object];
        // ToArray builds the cards at once and only once; the slots are then given their meaning
        // by position: new dish, better dish, better station.
        var slots = Enumerable.Range(0, 3).Select(i =>
        {
            var card = cards.Card(new Rect(i * (width + gap), 32, width, s_Page.Height - 42));
            card.Object.Name = $"Card {i + 1}";
            var slot = card.Object.AddComponent<CookingStorePurchaseSlot>();
            slot.m_ParentTab = tab;
            // The buy button goes onto the layer that Furnish returns, so it disappears with the
            // price when the item is sold out or blocked. The info button is added to the card and
            // stays.
            var price = Furnish(card, slot);
            // The card as a whole and the button on it have different handlers: one for a tap on
            // the item, one for a tap on its price.
            card.AsButton().onTapped.Calls(slot, s => s.OnTapped);
            var buy = price.HoneyButton("300", new Rect(70, card.Size.Y - 92, width - 140, 76));
            buy.onTapped.Calls(slot, s => s.OnPricePressed);
            slot.m_BuyLook = buy.SceneObject.GetComponent<ButtonLook>()!;
            var info = card.RoundButton(Tone.Teal, "icon-info", width - 40, 44, 26);
            info.onTapped.Calls(slot, s => s.OnInfoButtonPressed);
            slot.m_InfoButton = info.SceneObject;
            return slot;
        }).ToArray();
        (tab.m_SupplyUnlockSlot, tab.m_SupplyUpgradeSlot, tab.m_StationUpgradeSlot) = (slots[0], slots[1], slots[2]);
        // A new dish is shown in the light of its kitchen.
        store.m_SupplyPurchaseBGTint = slots[0].SceneObject.FindChild("Light")!.FindBelow<Image>(withInactive: true)!;

        // Belongs to the screen and not to the page, so it dims the entire window, tabs included.
        // It is switched off at the end of this method, once all its parts are wired.
        var question = screen.Layer("Question");
        question.Dim(0.55f);
        var paper = question.Middle("Panel", 560, 780);
        paper.Fill("panel");
        Pane.Localize(paper.Title("Buy this?", Tone.Honey, 360), "PurchaseConfirmModal:DefaultTitle");
        var asked = paper.Part("Item", new Rect(60, 40, 440, 620));
        tab.m_ConfirmPurchaseItemSlot = asked.Object.AddComponent<CookingStoreItemSlot>();
        // Furnish returns the price layer here as well, but it gets a full price display instead
        // of a button; the buy button stands below, on the paper. With a height of 620 the price
        // starts at 524.
        tab.m_ConfirmPurchaseItemSlot.m_CostDisplay =
            AddPrice(Furnish(asked, tab.m_ConfirmPurchaseItemSlot), asked.Size.Y - 96);
        var buy = paper.HoneyButton("Buy", new Rect(130, 672, 300, 84));
        Pane.Localize(buy, "cooking-store:buy");
        buy.onTapped.Calls(tab, t => t.OnConfirmPurchaseButtonPressed);
        tab.m_ConfirmBuyLook = buy.SceneObject.GetComponent<ButtonLook>()!;
        paper.CloseButton().onTapped.Calls(tab, t => t.OnConfirmPurchaseCloseButtonPressed);
        (tab.m_ConfirmPurchaseRoot, question.Object.IsActive) = (question.Object, false);
    }

    /// <returns>Layer for the price.</returns>
    private static Pane Furnish(Pane card, CookingStoreItemSlot slot)
    {
        // Serves cards of two sizes. Title, picture and texts have fixed heights and end at 492,
        // while the price and the notes are measured from the lower edge: 588 - 92 = 496 on a
        // card, 620 - 92 = 528 in the question. A card lower than about 584 would make them
        // overlap.
        var (width, height) = (card.Size.X, card.Size.Y);
        slot.m_SlotTitle = card.Label("New recipe", TextStyle.Headline, new Rect(60, 18, width - 120, 56));
        card.Stage(new Rect(22, 84, width - 44, 300));
        card.Light(new Rect(width / 2 - 190, 80, 380, 300));
        slot.m_ItemImage = card.LatePicture(new Rect(width / 2 - 140, 94, 280, 272));
        // Two tiles, one below the other at the right edge, at 112 and 246; both start hidden.
        slot.m_Machines =
            [.. Enumerable.Range(0, 2).Select(i => AddMachine(card, new Rect(width - 150, 112 + 134 * i, 124, 124)))];
        slot.m_ItemName = card.Label("Cucumber", TextStyle.Headline.In(Palette.Plum), new Rect(20, 382, width - 40, 42));
        slot.m_ItemDesc = card.Label("You learn it for good.", TextStyle.Body, new Rect(24, 424, width - 48, 68));
        // The layers are nested: on sale or sold out, and within on sale either the price or the
        // note for later. Price and note therefore show only while the outer layer is active.
        var (some, none) = (card.Layer("On sale"), card.Layer("Sold out"));
        (slot.m_UpgradesAvailableRoot, slot.m_NoUpgradesAvailableRoot) = (some.Object, none.Object);
        Pane.Localize(
            none.Label("You have it all!", TextStyle.Caption.Centred, new Rect(20, height - 92, width - 40, 70)),
            "cooking-store:sold-out");
        var (price, later) = (some.Layer("Price"), some.Layer("Later"));
        (slot.m_UpgradePurchasableRoot, slot.m_UpgradeNotPurchasableRoot) = (price.Object, later.Object);
        Pane.Localize(
            later.Label("More with the next stage", TextStyle.Caption.Centred, new Rect(20, height - 92, width - 40, 70)),
            "cooking-store:blocked");
        return price;
    }

    /// <summary>
    /// Returns the picture, though it is the tile around it that is switched off. To show a
    /// machine, its parent tile must be activated, which brings the plus sign along.
    /// </summary>
    private static AsyncImageLAF AddMachine(Pane card, Rect place)
    {
        var tile = card.Part("Machine", place);
        tile.Fill("tile");
        var picture = tile.LatePicture(new Rect(10, 10, place.Width - 20, place.Height - 20));
        tile.Picture("icon-plus", 4, place.Height / 2, 1.9f);
        tile.Object.IsActive = false;
        return picture;
    }

    private CookingStoreTab_UpgradesBrowser AddBrowser(Pane page, CookingStoreTab_UpgradesBrowser.ListType type)
    {
        var browser = page.Object.AddComponent<CookingStoreTab_UpgradesBrowser>();
        browser.m_ListType = type;
        (var content, browser.m_ScrollView) =
            page.MakeView<ScrollView>("List", new Rect(0, 0, s_Page.Width, s_Page.Height), isRow: false);
        browser.m_ScrollViewContent = content.Transform;
        // Set directly on the component and not through a Rect, so it has to be converted with
        // Pane.Unit.
        browser.m_ScrollViewYPadding = 22 * Pane.Unit;
        // The templates hang on the page and not in the scrolled content, which stays free for the
        // real entries. Stations get wider slots than supplies.
        browser.m_SlotPrefab = Store(
            AddSlot(page, type == CookingStoreTab_UpgradesBrowser.ListType.Stations ? 300 : 240));
        var divider = page.Part("Divider", new Rect(0, 0, 700, 60));
        Pane.Localize(
            divider.Label("Not in use now", TextStyle.Caption.Centred), "cooking-store:upgrades-browser:inactive");
        browser.m_InactiveDividerPrefab = Store(divider);
        return browser;

        static SceneObject Store(Pane template)
        {
            // Pivot and both anchors go to the upper left corner, so copies can be placed by their
            // distance from the top left of the list.
            template.Transform.Pivot = template.Transform.AnchorMin = template.Transform.AnchorMax = new Vector2(0, 1);
            template.Object.IsActive = false;
            return template.Object;
        }
    }

    private Pane AddSlot(Pane page, float width)
    {
        // The gap between rows is part of the slot: the face is 292 - 24 = 268 high and the rest
        // stays empty. Taps and background belong to the face, so the gap doesn't react.
        const float height = 292, gap = 24;
        var card = page.Part("Slot", new Rect(0, 0, width, height));
        var view = card.Object.AddComponent<CookingStoreUpgradeBrowserSlot>();
        var body = card.Part("Face", new Rect(0, 0, width, height - gap));
        view.m_SlotBgImage = body.Fill("tile");
        view.m_SlotBg_Locked = build.Kit.SpriteOf("tile-locked");
        // Supply, station and highest level share one sprite; only locked slots look different,
        // besides the lock or star added below.
        view.m_SlotBg_Supply = view.m_SlotBg_Station = view.m_SlotBg_MaxLevel = build.Kit.SpriteOf("tile");
        view.m_ItemName = body.Label("Fried fish", TextStyle.Number, new Rect(12, 6, width - 24, 40));
        view.m_ItemImage = body.LatePicture(new Rect(width / 2 - 90, 46, 180, 152));
        view.m_ItemLevelLabels = [body.Label("Level 1", TextStyle.Caption.Centred, new Rect(20, 198, width - 40, 34))];
        view.m_LockedRoot = body.Picture("icon-lock", width - 16, 14).SceneObject;
        view.m_MaxLevelRoot = body.Picture("star-24", 30, 62).SceneObject;
        var fresh = body.Tag("tag-coral", width / 2, 258);
        Pane.Localize(fresh.Write("New", TextStyle.Count), "MapCatalogModal:New");
        view.m_NewlyUnlockedRoot = fresh.Object;
        body.AsButton().onTapped.Calls(view, v => v.OnTapped);
        // Comes last and works on the card, not on the face, but its row at 228 to 268 ends
        // exactly where the face does.
        AddBenefits(view, card);
        return card;
    }

    private static void AddBenefits(CookingStoreUpgradeBrowserSlot view, Pane card)
    {
        const float y = 228, step = 96;
        // Left edge of a gain in the middle, as each is 80 wide. In a slot of 300 that is 110,
        // with the pair at 62 and 158; in a slot of 240 it is 80, with the pair at 32 and 128.
        var middle = card.Size.X / 2 - 40;
        var gains = card.Layer("Benefits");
        view.m_BenefitsRoot = gains.Object;
        // The value overlaps the places left and right of it, and burns and taps share the right
        // one. The slot is expected to show the value alone or one pair, not all four.
        view.m_ValueDisplay = Add("Value", "icon-dollar", middle);
        view.m_SpeedDisplay = Add("Speed", "icon-clock", middle - step / 2);
        view.m_RuinTimeDisplay = Add("Burns", "icon-burn", middle + step / 2);
        // The wider text starts at 34 and runs past its place of 80, up to 128 + 34 + 70 = 232 in
        // the narrow slot, still within its 240.
        view.m_NumTapsDisplay = Add("Taps", "icon-next", middle + step / 2, width: 70);

        CookingStoreUpgradeBrowserSlot.Benefit Add(string name, string icon, float x, float width = 46)
        {
            var place = gains.Part(name, new Rect(x, y, 80, 40));
            place.Picture(icon, 16, 20, 0.7f);
            return new() { m_Root = place.Transform, m_Text = place.Label("3s", TextStyle.Caption, new Rect(34, 0, width, 40)) };
        }
    }
}
