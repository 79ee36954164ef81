using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>List of the wheels, and list of goods for sea glass. Both use the same window with tabs.</summary>
internal sealed class WheelTabs(ContentBuild build, BundleDraft bundle)
{
    private const float Width = 1240, Height = 620;

    /// <summary>Token id of sea glass on the server.</summary>
    private const int SeaGlass = 1;

    private readonly Artwork m_Art = build.Art("wheel");

    public void Add()
    {
        AddWindow();
        AddCards();
        AddShop();
    }

    private static Pane Content(Pane screen) => screen.Middle("Content", Width - 60, Height - 110);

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
        var tabs = group.SceneObject.FindAllBelow<UISingleTab>(withInactive: true);
        group.m_AutoResetTabGroup = false;
        (view.m_Tabs, group.m_InitialSelectedTab, view.m_RewardsTab) = (group, tabs[0], tabs[1]);
        (tabs[0].m_Button, tabs[1].m_Button) =
            (tabs[0].SceneObject.GetComponent<Button>(), tabs[1].SceneObject.GetComponent<Button>());
        tabs[0].m_Button!.Clicked.Calls(view, v => v.OnCardsViewTabPressed);
        tabs[1].m_Button!.Clicked.Calls(view, v => v.OnRewardsViewTabPressed);
        view.m_Timer = panel.Timer(new Rect(Width - 250, 34, 190, 44), plate: "tag-coral", style: TextStyle.Count with { Size = 24 });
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
        new CurrencyBar(money, [StaticCurrencyHud.Gems]);
        var content = Content(screen);
        view.m_Title = content.Label("Three wheels, ten prizes each", TextStyle.Headline, new Rect(0, 40, content.Size.X, 60));
        AddCard(content, GGWType.UncommonWheel, "uncommon", 0);
        AddCard(content, GGWType.RareWheel, "rare", 1);
        AddCard(content, GGWType.EpicWheel, "epic", 2);
        var go = content.TealButton("To the supper club", new Rect(content.Size.X / 2 - 210, 434, 420, 74));
        Pane.Localize(go, "ggw:ggwcardsview:go");
        go.onTapped.Calls(view, v => v.OnGoButtonClicked);
        view.m_GoButton = go;
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private void AddCard(Pane content, GGWType type, string colour, int number)
    {
        const float width = 346, height = 236, scale = 1.08f;
        var step = content.Size.X / 3;
        var place = content.Point($"Card {colour}", step * (number + 0.5f), 288, scale);
        place.With(m_Art).Picture($"wheel-card-{colour}", 0, 0);
        var ticket = place.Part($"Play {colour}", new Rect(-width / 2, -height / 2, width, 150));
        var card = place.Object.AddComponent<GGWCard>();
        card.m_Type = type;
        ticket.AsButton().Clicked.Calls(card, c => c.OnGGWCardButtonPressed);
        Pane.Localize(
            place.Label("Uncommon", TextStyle.TitleOn(Tone.Teal, 32) with { Contour = Palette.Ink }, new Rect(-34, -86, 196, 56)),
            $"ggw:{type}:title");
        place.RoundButton(Tone.Teal, "icon-info", -122, 65, 25).onTapped.Calls(card, c => c.OnGGWCardInfoButtonPressed);
        card.m_PurchaseSpinOrPlay = AddSpins(
            place, new Rect(-34, -24, 196, 40), new Rect(-82, 34, 236, 62), colour,
            TextStyle.Number.In(Palette.White) with { Contour = Palette.Ink, ContourWidth = 3 });
        if (type == GGWType.EpicWheel)
            Pane.Localize(
                place.Label("…", TextStyle.Small.Centred, new Rect(-82, 34, 236, 66)), "ggw:ggwcardsview:epic");
    }

    /// <summary>Shows the number of spins, and sells one when there is none.</summary>
    public static GGWPurchaseSpinOrPlay AddSpins(Pane pane, Rect count, Rect button, string name, TextStyle style)
    {
        var spins = pane.Object.AddComponent<GGWPurchaseSpinOrPlay>();
        spins.m_SpinCount = pane.Label("2 spins", style, count);
        var (buy, price) = pane.BuyButton(Tone.Honey, "Spin", "10", button);
        Pane.Localize(buy, "ggw:spin:buy");
        buy.SceneObject.Name = $"Buy {name}";
        buy.onTapped.Calls(spins, s => s.OnWheelSpinPurchasePressed);
        var free = pane.GreenButton("Spin!", button);
        Pane.Localize(free, "ggw:spin:play");
        free.SceneObject.Name = $"Spin {name}";
        free.onTapped.Calls(spins, s => s.OnFreeSpinButtonClicked);
        (spins.m_BuySpinButton, spins.m_FreeSpinButton) = (buy, free);
        spins.m_Price = buy.SceneObject.AddComponent<PriceDisplay>();
        spins.m_Price.m_PriceLabel = price;
        return spins;
    }

    private void AddShop()
    {
        const float slotWidth = 340, gap = 24, top = 70, height = 440;
        var screen = Pane.Screen(ScenePaths.kGGWRewardsView.name!, build.Kit);
        var view = screen.Object.AddComponent<GGWRewardsView>();
        var content = Content(screen);
        view.m_Description = content.Label("Sea glass: 25", TextStyle.Headline, new Rect(60, 10, content.Size.X - 60, 60));
        var page = content.Part("Shop", new Rect(0, top, content.Size.X, height));
        var container = page.Object.AddComponent<GGWRewardContainer>();
        container.rewardTypeId = SeaGlass;
        page.Line(gap: gap);

        var limited = page.Slot("For a while", slotWidth, height);
        container.m_Timer = limited.Timer(new Rect(70, 0, 200, 40));
        var shelf = limited.Part("Shelf", new Rect(0, 44, slotWidth, height - 44));
        shelf.Line(gap: gap);
        (container.m_LimitedTimeSection, container.m_LimitedTimeSlots) = (limited.Object, shelf.Object);
        var others = page.Slot("Always", 2 * slotWidth + gap, height);
        var otherShelf = others.Part("Shelf", new Rect(0, 44, 2 * slotWidth + gap, height - 44));
        otherShelf.Line(gap: gap);
        container.m_OtherSlots = otherShelf.Object;
        container.m_SlotTemplate = bundle.Add("GGWRewardSlot", MakeSlot(slotWidth, height - 60));

        // There is only one kind of token.
        var group = content.Part("Tokens", new Rect(0, 10, 60, 60));
        var tab = group.Part("Sea glass tokens", new Rect(0, 0, 60, 60));
        tab.AsButton();
        tab.With(build.Art("wheel/icons")).Picture("icon-currency-sea-glass", 30, 30);
        var single = tab.Object.AddComponent<UISingleTab>();
        (single.m_NormalState, single.m_SelectedState, single.m_SelectedContent) =
            (tab.Layer("Closed").Object, tab.Layer("Open").Object, page.Object);
        view.m_Tabs = group.Object.AddComponent<UITabGroup>();
        (view.m_Tabs.m_AutoResetTabGroup, view.m_Tabs.m_InitialSelectedTab) = (false, single);
        view.m_Containers = [container];
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private SceneObject MakeSlot(float width, float height)
    {
        var pane = Pane.Template("GGWRewardSlot", build.Kit, width, height);
        pane.Object.AddComponent<LayoutInputs>().Preferred = pane.Size * Pane.Unit;
        pane.Fill("card");
        var slot = pane.Object.AddComponent<GGWRewardSlotUI>();
        var limited = pane.Layer("Limited");
        limited.Fill("card").Colour = Palette.Lilac;
        slot.m_LimitedTimeBG = limited.Object;
        slot.m_ItemName = pane.Label("3 boosts", TextStyle.Headline with { Size = 27 }, new Rect(14, 14, width - 28, 62));
        slot.m_ItemDisplay = pane.RewardTile(new Rect(width / 2 - 74, 86, 148, 148)).Behaviour;
        slot.m_TokenProgress = pane.Meter(Tone.Honey, new Rect(62, 250, width - 90, 36));
        slot.m_TokenIcon = pane.LatePicture(new Rect(20, 242, 52, 52));

        var place = new Rect(36, height - 88, width - 72, 74);
        var buy = pane.GreenButton("20", place);
        slot.m_BuyText = buy.SceneObject.FindBelow<Label>(withInactive: true)!;
        var poor = pane.GreyButton("20", place);
        slot.m_PoorText = poor.SceneObject.FindBelow<Label>(withInactive: true)!;
        var equip = pane.TealButton("Go", place);
        slot.m_EquipText = equip.SceneObject.FindBelow<Label>(withInactive: true)!;
        (slot.m_BuyButton, slot.m_PoorButton, slot.m_EquipButton) = (buy, poor, equip);
        (buy.SceneObject.Name, poor.SceneObject.Name, equip.SceneObject.Name) = ("Buy", "Too dear", "Put up");
        buy.onTapped.Calls(slot, s => s.OnPurchaseButtonClicked);
        poor.onTapped.Calls(slot, s => s.OnPurchaseButtonClicked);
        equip.onTapped.Calls(slot, s => s.OnEquipButtonPressed);
        return pane.Object;
    }
}
