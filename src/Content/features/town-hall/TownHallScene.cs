/*
 * Assembles the screen of the town hall and adds it to its bundle as a scene. The constructor
 * opens the bundle and makes the shared details card; Add then builds the panel on the right, the
 * book with its tabs, the filter and the bar with currencies, and connects each to TownHallModal.
 * AddTab makes a tab with its page and calls one of AddMementos, AddLooks, AddSets or AddVenues to
 * fill it. These add a list and have the prefab for its rows made by the other methods of the
 * class. Calls are attached to buttons while building, and the components act on them later in the
 * game.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Book with four tabs, beside which the hall is visible in town.</summary>
internal sealed partial class TownHallScene
{
    /// <summary>
    /// Measures of the book in layout units; Pane.Unit converts them where a transform is set
    /// directly. The page is centred across the book, 30 + 808 + 30 = 868.
    /// </summary>
    private const float Width = 868, Height = 872;

    /// <summary>Size of a page.</summary>
    private const float PageWidth = 808, PageHeight = 722;

    /// <summary>
    /// The list ends 14 above the lower edge of the page: 722 - 90 - 14 = 618. ListWidth is also
    /// the width of the rows, so every row changes with it.
    /// </summary>
    private const float ListTop = 90, ListWidth = 776, ListHeight = PageHeight - ListTop - 14;
    private const float ChoiceWidth = 118, ChoiceHeight = 54;

    private readonly ContentBuild m_Build;
    private readonly Artwork m_Art;
    private readonly BundleDraft m_Bundle;
    /// <summary>
    /// One prefab for all memento tiles. It has to be set before the first call of AddMemento,
    /// which copies it into the tile's field.
    /// </summary>
    private readonly SceneObject m_Details;

    public TownHallScene(ContentBuild build, Artwork art)
    {
        (m_Build, m_Art, m_Bundle) = (build, art, build.Bundle(ScenePaths.kTownHall.bundle!));
        // Needs m_Build and m_Bundle, so it has to follow the assignment above.
        m_Details = MakeDetails();
    }

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kTownHall.name!, m_Build.Kit);
        screen.Object.AddComponent<MementoDetailsParent>();
        var hall = screen.Object.AddComponent<TownHallModal>();
        hall.m_TownHallMapGroupIds = [1, 2, 3, 4];
        hall.m_PurchaseConfirmPrefab = m_Build.Get<ShopContent>().PurchaseConfirm;
        AddRightPanel(screen, hall);

        var place = screen.Part("Book", new Rect(0, 0, Width, Height));
        // Hung from the middle of the left edge by its centre: 868 / 2 + 20 = 454 leaves 20 free
        // on the left.
        place.Hang(new Vector2(0, 0.5f), new Vector2(Width / 2 + 20, 38));
        var book = place.Layer("Panel");
        book.ComesIn(ScreenTransitionAnimator.SequenceType.SlideLeft);
        book.Fill("panel");
        hall.m_TitleLabel = book.Title("Keepsakes", Tone.Teal, 420);
        // The number given to AddTab only sets the position of the tab. The order in this array is
        // separate and has to agree with it.
        hall.m_Tabs =
        [
            AddTab(book, hall, 0, "Mementos", AddMementos), AddTab(book, hall, 1, "Looks", AddLooks),
            AddTab(book, hall, 2, "Sets", AddSets), AddTab(book, hall, 3, "Venues", AddVenues),
        ];
        // Part of the book and not of a page, so hiding a page does not hide it. The hall has to
        // switch it through m_Filter.
        AddFilter(book, hall);

        var above = screen.Layer("Bar");
        above.Transform.OffsetMin = new Vector2(Width + 10, 0) * Pane.Unit;
        var bar = new CurrencyBar(above, [StaticCurrencyHud.Coins, StaticCurrencyHud.Gems, StaticCurrencyHud.Stars]);
        bar.AddCloseButton();
        hall.m_CurrencyHud = bar.Hud;
        var film = screen.Part("Film of the hall", new Rect(0, 0, 256, 256));
        var renderer = film.Object.AddComponent<OffscreenRenderToTexture>();
        (renderer.isMapItem, renderer.scaleToFit) = (true, false);
        // Comes last, when the whole tree below the screen is complete.
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>Adds the total number, and a switch that shows only earned mementos.</summary>
    private static void AddFilter(Pane book, TownHallModal hall)
    {
        // On the same line as the choices of a page, whose y of 20 is 118 + 20 = 138 in the book.
        // The choices end at 30 + 522 = 552, and this starts at 572.
        var line = book.Part("Filter", new Rect(30 + PageWidth - 266, 138, 254, ChoiceHeight));
        hall.m_Filter = line.Object;
        hall.m_ProgressCounter = line.Label("3/18", TextStyle.Number, new Rect(0, 0, 92, ChoiceHeight));
        var toggle = line.Part("Only mine", new Rect(96, 0, 158, ChoiceHeight));
        (hall.m_ToggleOffContainer, hall.m_ToggleOnContainer) = (AddState("Off", "box"), AddState("On", "box-checked"));
        Pane.Localize(
            toggle.Label("Only mine", TextStyle.Small, new Rect(46, 0, 112, ChoiceHeight)), "TownHall:OnlyMine");
        var button = toggle.AsButton();
        button.Clicked.Calls(hall, h => h.ToggleButtonTapped);
        hall.m_ToggleButton = button;

        SceneObject AddState(string name, string drawing)
        {
            var state = toggle.Layer(name);
            state.Part("Box", new Rect(2, 9, 36, 36)).Fill(drawing);
            return state.Object;
        }
    }

    private TownHallTab AddTab(
        Pane book, TownHallModal hall, int number, string name, Func<Pane, TownHallModal, TownHallTabContents> addPage)
    {
        const float start = 42, width = 192, gap = 4, height = 62;
        // The name does more than label the tab: the text id, the name of the icon, such as
        // "hall-tab-sets", and the test for the badge depend on it. Renaming a tab means changing
        // those too.
        var id = $"TownHall:Tab:{name}";
        var page = book.Part($"{name} page", new Rect(30, 118, PageWidth, PageHeight));
        page.Fill("card");
        // Stands on the upper edge of the page: 118 - 62 = 56. Tabs are 196 apart, so the last one
        // spans 630 to 822 and still fits the page, which ends at 838.
        var place = book.Part($"{name} tab", new Rect(start + number * (width + gap), 118 - height, width, height));
        var tab = place.Object.AddComponent<TownHallTab>();
        (tab.m_TabOff, tab.m_TabOn) = (AddLook("Closed", 8, "tab", TextStyle.Body), AddLook("Open", 0, "tab-open", TextStyle.Number));
        var button = place.AsButton();
        button.Clicked.Calls(tab, t => t.TabButtonPressed);
        tab.m_TabButton = button;
        tab.m_Contents = addPage(page, hall);
        // Counts the rewards for whole sets. On the other pages nothing has to be done.
        if (name == "Sets")
        {
            // The pill yields its label, so the parent is the whole badge with its paper. Hiding
            // the label alone would leave the paper visible.
            tab.m_Badge = place.Pill("1", width - 12, -6).SceneObject.Parent!;
            tab.m_Badge.Name = "Badge";
            place.HoverHint("TownHall:Sets:Count");
        }
        // All pages lie in the same place and start hidden, after they have been filled. Which one
        // opens is up to the tabs.
        page.Object.IsActive = false;
        return tab;

        // A closed tab is sunk by 8 and shorter by as much, so both looks end at the page and the
        // open one stands out.
        SceneObject AddLook(string state, float sink, string drawing, TextStyle style)
        {
            var look = place.Part(state, new Rect(0, sink, width, height - sink));
            look.Fill(drawing);
            Pane.Localize(
                look.TextWithIcon(
                    name, style with { Size = 20 }, new Rect(12, 0, width - 24, height - sink), m_Art,
                    $"hall-tab-{name.ToLowerInvariant()}", 0.86f),
                id);
            return look.Object;
        }
    }

    private TownHallMementoTab AddMementos(Pane page, TownHallModal hall)
    {
        var tab = page.Object.AddComponent<TownHallMementoTab>();
        tab.m_GradeButtons = AddChoices(page, ["TownHall:All", "TownHall:Grade1", "TownHall:Grade2", "TownHall:Grade3"]);
        // Buttons count from 0 and the methods from 1, and the first choice is "All". Button 1,
        // for the first grade, therefore calls GradeButton2Tapped.
        tab.m_GradeButtons[0].Clicked.Calls(tab, t => t.GradeButton1Tapped);
        tab.m_GradeButtons[1].Clicked.Calls(tab, t => t.GradeButton2Tapped);
        tab.m_GradeButtons[2].Clicked.Calls(tab, t => t.GradeButton3Tapped);
        tab.m_GradeButtons[3].Clicked.Calls(tab, t => t.GradeButton4Tapped);
        const float height = 28;
        tab.m_Use = page.Label(
            "Keepsakes unlock the “Sweet hall”. It costs stars.", TextStyle.Small.Centred,
            new Rect(20, ListTop - 10, PageWidth - 40, height));
        // Makes room for the line above: the list starts at 90 + 28 = 118 and is 618 - 28 = 590
        // high, so its lower end stays at 708.
        tab.m_ScrollRect = AddList(page, heightAbove: height);
        tab.m_SlotPrefab = MakeShelf();
        return tab;
    }

    private TownHallCustomizeTab AddLooks(Pane page, TownHallModal hall)
    {
        var tab = page.Object.AddComponent<TownHallCustomizeTab>();
        tab.m_CategoryButtons = AddChoices(page, ["TownHall:Base", "TownHall:Middle", "TownHall:Top", "TownHall:Yard"]);
        tab.m_CategoryButtons[0].Clicked.Calls(tab, t => t.CategoryButton1Tapped);
        tab.m_CategoryButtons[1].Clicked.Calls(tab, t => t.CategoryButton2Tapped);
        tab.m_CategoryButtons[2].Clicked.Calls(tab, t => t.CategoryButton3Tapped);
        tab.m_CategoryButtons[3].Clicked.Calls(tab, t => t.CategoryButton4Tapped);
        tab.m_ScrollRect = AddList(page);
        tab.m_SlotPrefab = MakeLook();
        return tab;
    }

    private TownHallSetsTab AddSets(Pane page, TownHallModal hall)
    {
        var tab = page.Object.AddComponent<TownHallSetsTab>();
        tab.m_ScrollRect = AddList(page);
        tab.m_SetItemPrefab = MakeSetItem();
        // Takes the item prefab, so it has to follow the line above. The tab and the slot then
        // share the same prefab.
        tab.m_SlotPrefab = MakeSet(tab.m_SetItemPrefab);
        return tab;
    }

    private TownHallVenueTab AddVenues(Pane page, TownHallModal hall)
    {
        var tab = page.Object.AddComponent<TownHallVenueTab>();
        var (_, list) = page.MakeView<ScrollView>(
            "List", new Rect(16, 14, ListWidth, ListHeight), isRow: false);
        // Rows are measured with the shadow of their paper, which may lie under the next one.
        (tab.m_ScrollRect, tab.m_SlotGap, tab.m_SlotPrefab) = (list, -12 * Pane.Unit, MakeVenue());
        // Starts at 722 - 80 = 642, just below the list, which ends at 14 + 618 = 632. The four
        // rows need 4 * 146 - 3 * 12 = 548 and so fit without scrolling.
        var go = page.GreenButton("Go", new Rect((PageWidth - 220) / 2, PageHeight - 80, 220, 62));
        Pane.Localize(go, "TownHall:Go");
        go.Clicked.Calls(tab, t => t.OnGoButtonTapped);
        tab.m_GoButton = go.SceneObject;
        return tab;
    }

    /// <summary>Adds a row of buttons. The selected one is hidden, which reveals a tile behind it.</summary>
    private static Button[] AddChoices(Pane page, string[] ids) =>
    [
        .. ids.Select((id, i) =>
        {
            var place = page.Part($"Choice {i + 1}", new Rect(20 + i * (ChoiceWidth + 10), 20, ChoiceWidth, ChoiceHeight));
            // Visible while this is the selected one, whose button is hidden. It must not stick out behind a button.
            place.Fill("choice").Colour = Palette.Butter;
            var face = place.Layer("Button");
            face.Fill("choice");
            // The label belongs to the place and not to the button, so it stays readable when the
            // button is hidden. It is added after the button to lie on top of it.
            Pane.Localize(place.Label(id, TextStyle.Small.Centred with { Size = 20 }), id);
            return (Button)face.AsButton();
        }),
    ];

    /// <param name="heightAbove">Height of something above the list.</param>
    private static PooledScrollRect AddList(Pane page, float heightAbove = 0)
    {
        // What is added above is taken from the height, so the lower edge stays put. The hint for
        // more rows gets the same rectangle and follows the list.
        var place = new Rect(16, ListTop + heightAbove, ListWidth, ListHeight - heightAbove);
        var list = page.MakeView<PooledScrollRect>("List", place, isRow: false).View;
        page.MoreBelow(list, place);
        return list;
    }
}
