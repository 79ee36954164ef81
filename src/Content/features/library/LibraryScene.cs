/*
 * Builds the library's scene and stores its parts in the fields of one NewCharacterLibrary on the
 * root. Add goes from back to front: the room, then stage, book and row, then the counters, and
 * last the layers that cover everything else. The order also matters for the fields, since AddBook
 * and the clips read what AddStage has stored. Slots, tabs and journal lines are only templates
 * here, put into the bundle for the game to copy. One animator on the root plays the clips for the
 * whole screen.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>A guest on the stage with a journal beside it, and all other guests in a row below.</summary>
internal sealed class LibraryScene(ContentBuild build, LibraryParts parts)
{
    /// <summary>
    /// The area that the positions in this class refer to. It stays centred, so whatever should
    /// reach the edge of a wider screen has to extend past it.
    /// </summary>
    private const float Width = 1600, Height = 1000;

    /// <summary>Distance between guests in the row.</summary>
    private const float SlotWidth = 144;

    /// <summary>
    /// A slot of 144 by 214 becomes 252 by 374.5 in the overview.
    /// </summary>
    private const float OverviewScale = 1.75f;

    /// <summary>
    /// General drawings such as buttons and badges. Drawings made for the library come from the
    /// parts' artwork instead, which is why panes switch between the two.
    /// </summary>
    private readonly Artwork m_Kit = build.Kit;

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kCharacterLibrary.name!, m_Kit);
        var library = screen.Object.AddComponent<NewCharacterLibrary>();
        AddRoom(screen);
        var all = screen.Middle("All", Width, Height);
        all.Object.AddComponent<CanvasGroup>();
        // Has to run before AddBook, which takes the skins group from the library, and before the
        // clips below, which need the level badge.
        AddStage(all, library);
        AddBook(all, library);
        AddRow(all, library);

        var sign = all.Part("Sign", new Rect(606, 46, 220, 10));
        Pane.Localize(sign.Title("Guests", Tone.Teal, 220), "CharacterLibrary:Title");
        // Gifts bring their own counters to this place.
        sign.FadeWhenCovered();
        // Sits on the screen and not in the centred area, so that the counters keep to the
        // screen's corner. The offset of 320 and 50 is half the size of this part.
        var top = screen.Part("Top", new Rect(0, 0, 640, 100));
        top.Hang(Vector2.One, new Vector2(-320, 50));
        var counters = new CurrencyBar(top, [StaticCurrencyHud.Coins, StaticCurrencyHud.Gems], leadsToShop: true);
        counters.AddCloseButton().onTapped.Calls(library, l => l.OnCloseButtonPressed);

        // The covering layers come after everything they have to hide, and the flourish comes last
        // of them because it is shown in front of the others.
        var overview = AddOverview(screen, library);
        library.m_LoyaltyCardParent = new LoyaltyCardPane(parts).Add(screen, isInStore: false);
        var tips = AddTips(screen, library);
        library.m_LevelUpFlourishObject = new LevelUpFlourishPane(parts).Add(screen);
        screen.BubblePool(build.Get<KitContent>().Bubble);
        library.m_CanvasAnimator = screen.Object.AddComponent<Animator>();
        // Each clip is drafted from the screen's root, where the animator sits, so the parts it
        // moves must stay below that root. The intro fades only the centred area: room and
        // counters are there at once.
        library.m_CanvasAnimator.Data = parts.Bundle.Add("library_clips", new AnimatorData()
            .AddState("intro", new ClipDraft(screen.Object).Fade(all.Object, (0, 0), (200, 1)).Finish())
            .AddState("view_all_intro", Pop(overview))
            .AddState("loyalty_tips", Pop(tips))
            .AddState("level_up_display_text", new ClipDraft(screen.Object)
                .Scale(library.m_CharacterView.m_LevelBadge!, (0, 1), (120, 1.4f), (320, 1)).Finish()));
        screen.Object.AddComponent<MarrowickEntitasController>();
        parts.Bundle.AddScene(screen.Object.Name, screen.Object, WindowCamera.Make());

        // Grows a panel from 0.8 past its full size to 1.03, then back to 1 at 220. It takes the
        // panel and not its layer, so that the dimmed background doesn't grow along. This is why
        // AddOverview and AddTips return their panels.
        AnimationClip Pop(Pane panel) =>
            new ClipDraft(screen.Object).Scale(panel.Object, (0, 0.8f), (140, 1.03f), (220, 1)).Finish();
    }

    /// <summary>Extends beyond the picture, for screens with another aspect ratio.</summary>
    private void AddRoom(Pane screen)
    {
        // Size of one piece of shelf. The loops below repeat it in eight rows and five columns.
        const float shelf = 604, row = 180;
        var room = screen.Layer("Room").With(parts.Art);
        room.Layer("Wall").Object.AddComponent<Image>().Colour = Colour.Parse("#9E2B3C");
        for (var i = 0; i < 8; i++)
        {
            for (var j = -2; j < 3; j++)
            {
                // Each piece hangs on its own point in the middle of the screen, so the wall keeps
                // its place at any screen size.
                var place = room.Middle("Shelf", 0, 0);
                // Every second row is shifted 120 to the left, so that the joints don't line up.
                // In even rows x runs from -2008 to 408, and y runs from -962 in the first row to
                // 298 in the last.
                place.Picture("books", -240 - 560 + j * shelf - (i % 2 * 120), -836 + i * row - 126);
            }
        }
    }

    /// <summary>
    /// Fills the left side: the stage with its curtain, the guest, the name ribbon, the countdown
    /// and the outfits. It sets the character view and the skins group, on which later steps rely.
    /// </summary>
    private void AddStage(Pane all, NewCharacterLibrary library)
    {
        var stage = all.Layer("Stage").With(parts.Art);
        library.m_characterBackgroundNormal = stage.Picture("stage", 286, 672).SceneObject;
        // The same drawing once more in the same place, tinted for the other kind of guest. It
        // starts hidden, and the library holds both so that it can swap them.
        var evening = stage.Picture("stage", 286, 672);
        evening.Colour = Colour.Parse("#D6C4F4");
        library.m_characterBackgroundGoon = evening.SceneObject;
        evening.SceneObject.IsActive = false;
        stage.Picture("valance", 286, -16);
        // Posts of 18 with their middles at -5 and 577, which puts 286, the middle of stage, guest
        // and valance, halfway between them.
        foreach (var x in new[] { -14, 568 })
            stage.With(m_Kit).Shade(new Rect(x, -400, 18, 1300), Palette.Oak);
        // Goes into the whole area and not into the stage's layer, so the guest stands in front of
        // both backgrounds.
        var view = library.m_CharacterView = parts.Stage(all, new Vector2(286, 646), 1.6f);

        var name = all.Part("Name", new Rect(112, 44, 348, 96));
        name.With(parts.Art).Picture("name-ribbon", 174, 48);
        name.MoveSkip(-177, -20);
        // Starts at 106 to clear the heart at the ribbon's left end. The text for animals, who
        // have no such heart to clear, is centred on the ribbon instead: 60 + 228 / 2 = 174.
        library.m_SelectedCharacterName = name.Label("Milo", TextStyle.TitleOn(Tone.Teal, 42), new Rect(106, 4, 190, 70));
        library.m_AnimalBannerText = name.Label("", TextStyle.TitleOn(Tone.Teal, 44), new Rect(60, 4, 228, 70));
        view.m_CharacterLevelText = parts.Level(name, 64, 48, 0.92f);
        // The heart serves two fields: as the parent that belongs to the level, and as the badge
        // that the clip "level_up_display_text" enlarges.
        view.m_CharacterLevelParent = view.m_LevelBadge = view.m_CharacterLevelText.SceneObject.Parent;
        // Nested, because the game positions the countdown relative to its parent.
        var time = all.Part("Offer", new Rect(186, 164, 200, 40)).Middle("Countdown", 200, 40);
        view.m_LimitedTimeCountdownParent = time.Object;
        view.m_LimitedTimeCountdownTimer = time.Timer(new Rect(0, 0, 200, 40), plate: "hint");

        var skins = all.Point("Skins", 286, 756);
        var group = library.m_SkinsGroup = all.Object.AddComponent<NewCharacterLibrarySkinsGroup>();
        // The tabs' group sits on an empty point below the stage. No tab is added here: the skins
        // group gets one template for outfits the guest has and one for locked ones.
        group.characterSkinsTabGroup = skins.Object.AddComponent<UITabGroup>();
        group.characterSkinsTabGroup.m_AutoResetTabGroup = false;
        group.m_SkinSlotNormalPrefab = MakeSkin("SkinSlot", isLocked: false);
        group.m_SkinSlotLockedPrefab = MakeSkin("SkinSlotLocked", isLocked: true);
    }

    /// <summary>Template of the tab for an outfit, centred on its origin.</summary>
    private SceneObject MakeSkin(string name, bool isLocked)
    {
        const float width = 110, height = 96;
        var slot = Pane.Template(name, m_Kit, width, height);
        var skin = slot.Object.AddComponent<CharacterLibrarySkinSlot>();
        skin.m_Locked = isLocked;
        var tab = slot.Object.AddComponent<UISingleTab>();
        // Two complete looks of the tab lie on top of each other, and the tab component gets one
        // for each state. What should appear only while selected belongs in the second layer.
        var normal = slot.Layer("Normal");
        normal.With(parts.Art).Picture(isLocked ? "skin-lock" : "skin-own", width / 2, height / 2);
        var selected = slot.Layer("Selected");
        selected.With(parts.Art).Picture("skin-on", width / 2, height / 2, 1.08f);
        (tab.m_NormalState, tab.m_SelectedState) = (normal.Object, selected.Object);
        skin.m_UnselectedImage = normal.LatePicture(new Rect(17, 6, 76, 80));
        skin.m_SelectedImage = selected.LatePicture(new Rect(14, 2, 82, 86));
        // Only a locked outfit gets a lock and the level that opens it, both in the upper right
        // corner. An outfit that isn't locked leaves those fields unset and shows a tick there
        // while it is selected.
        if (isLocked)
        {
            skin.m_LockImage = slot.Picture("icon-lock", width - 18, 14, 0.66f).SceneObject;
            skin.m_LevelText = parts.Level(slot, width - 18, 16, 0.48f);
            skin.m_LevelImage = skin.m_LevelText.SceneObject.Parent!;
        }
        else
            selected.Picture("tick", width - 14, 12);
        skin.m_NIPProjectPointImage = slot.LatePicture(new Rect(0, 0, 34, 34));
        skin.m_NotificationBadge = Badge(slot, 18, 14);
        // Added after the pictures, and to the root of the slot, so that the tap works in both
        // looks.
        slot.AsButton().Clicked.Calls(skin, s => s.OnButtonPressed);
        return parts.Bundle.Add(name, slot.Object);
    }

    /// <summary>
    /// Adds a mark with its middle on the given point: drawing and text both start at -14, which is
    /// half of 28.
    /// </summary>
    private static SceneObject Badge(Pane pane, float x, float y)
    {
        var badge = pane.Point("New", x, y);
        badge.Picture("badge", -14, -14);
        badge.Label("!", TextStyle.Count, new Rect(-14, -14, 28, 28));
        return badge.Object;
    }

    /// <summary>
    /// Draws the open book and fills its left page with the description and the way to the next
    /// level. The right page is left to AddRightPage.
    /// </summary>
    private void AddBook(Pane all, NewCharacterLibrary library)
    {
        var book = all.Layer("Book");
        var art = book.With(parts.Art);
        art.Picture("book-cover", 1090, 150);
        var pages = book.Layer("Pages");
        pages.With(parts.Art).Picture("book-pages", 1090, 150);

        // Set by AddStage. The texts about the guest belong to this group because they change with
        // the chosen outfit's collection.
        var group = library.m_SkinsGroup;
        var usual = pages.Layer("About");
        group.m_CollectionUnavailableGroup = usual.Object;
        group.m_CharacterDescriptionLong =
            usual.Label("He is always on the run.", TextStyle.Body.Left with { Size = 27 }, new Rect(658, 178, 372, 196));
        // Alternative to the layer above, with a shorter description. That one ends at 176 + 126 =
        // 302, just before the button at 308.
        var inCollection = pages.Layer("In a collection");
        group.m_CollectionAvailableGroup = inCollection.Object;
        group.m_CharacterDescriptionShort =
            inCollection.Label("He is always on the run.", TextStyle.Body.Left, new Rect(658, 176, 372, 126));
        var collections = inCollection.TealButton("In a collection", new Rect(700, 308, 290, 56));
        Pane.Localize(collections, "CharacterLibrary:InCollection");
        collections.Clicked.Calls(group, g => g.OnViewCollectionsButtonPressed);
        pages.With(parts.Art).Picture("wave", 658, 384);
        // The group is 398 by 334, so it ends at 1050, 736 and stays on the left page. Its inner
        // parts are complete on return, which the next setting needs.
        library.m_levelUpGroup = parts.LevelUpGroup(pages, 652, 402);
        // The bar of the next level, which follows here, begins with the surplus.
        library.m_levelUpGroup.m_CharacterLevelUp.m_HeartProgressMeter.showsSurplus = true;
        AddRightPage(pages, library);
    }

    /// <summary>
    /// Adds two lists in the same place, loyalty cards and journal, and the tabs that switch
    /// between them. The pages are made before the tabs, since each tab needs the page it shows.
    /// </summary>
    private void AddRightPage(Pane pages, NewCharacterLibrary library)
    {
        var tabs = pages.Layer("Tabs");
        var both = library.m_LoyaltyAndJournal = tabs.Object.AddComponent<NewCharacterLibraryLoyaltyAndJournal>();
        both.m_RegularCharacterTabs = tabs.Object;
        both.m_TabGroup = tabs.Object.AddComponent<UITabGroup>();
        both.m_TabGroup.m_AutoResetTabGroup = false;
        // Exactly the distance between the tabs, 1444 - 1228 = 216, to the left. With it the
        // journal's tab moves to the place of the loyalty tab when that one is missing. Change it
        // together with the tabs' positions.
        both.m_NoLoyaltyJournalTabOffset = new Vector3(-216 * Pane.Unit, 0, 0);

        var loyalty = pages.Layer("Loyalty page");
        var (cards, _) = loyalty.MakeView<ScrollView>("Cards", new Rect(1110, 176, 440, 600), isRow: false);
        library.m_LoyaltyScroller = loyalty.Object.AddComponent<NewCharacterLibraryLoyaltyScroller>();
        library.m_LoyaltyScroller.m_Content = cards.Transform;
        library.m_LoyaltyScroller.m_VenueLoyaltySlotPrefab = new LoyaltySlotTemplate(parts).Make();

        var journal = pages.Layer("Journal page");
        var (lines, _) = journal.MakeView<ScrollView>("Lines", new Rect(1110, 176, 440, 600), isRow: false);
        library.m_JournalScroller = journal.Object.AddComponent<CharacterJournalScroller>();
        library.m_JournalScroller.m_Content = lines.Transform;
        // The two templates for journal lines differ only in the mark at their corner and its
        // size.
        library.m_JournalScroller.m_JournalSlotPrefab = MakeJournalLine("JournalSlot", "heart-large", 0.34f);
        library.m_JournalScroller.m_JournalSlotGoonPrefab = MakeJournalLine("JournalSlotRough", "stamp-done", 0.7f);

        both.m_LoyaltyTab = AddTab(tabs, "LoyaltyTab", 1228, "CharacterLibrary:Loyalty", loyalty);
        both.m_JournalTab = AddTab(tabs, "JournalTab", 1444, "CharacterLibrary:Journal", journal);
        var badge = both.m_JournalTab.SceneObject;
        var news = tabs.Point("News", 1542, 116);
        // Hung on the journal's tab, so that the count moves and disappears together with it. The
        // tab must exist by then.
        news.Object.SetParent(badge);
        news.Picture("badge", -14, -14);
        both.m_JournalBadge = news.Label("1", TextStyle.Count, new Rect(-14, -14, 28, 28));
    }

    /// <summary>
    /// Adds one tab with a closed and an open look, and ties it to the page that is shown while it
    /// is selected. Its x is the middle of the tab.
    /// </summary>
    private UISingleTab AddTab(Pane tabs, string name, float x, string text, Pane page)
    {
        var tab = tabs.Layer(name);
        var single = tab.Object.AddComponent<UISingleTab>();
        var closed = tab.Layer("Closed");
        // The page's edge falls towards both sides of its middle.
        var isRight = x > 1336;
        closed.With(parts.Art).Picture("book-tab", x, 130).Transform.LocalScale = new Vector3(isRight ? 1 : -1, 1, 1);
        Pane.Localize(closed.Label("", TextStyle.Number.In(Palette.Bark), new Rect(x - 86, 104, 172, 44)), text);
        var open = tab.Layer("Open");
        // Mirrored the opposite way to the closed tab, as the two drawings lean to different
        // sides. Only the picture is flipped: the words are separate labels and stay readable.
        open.With(parts.Art).Picture("book-tab-open", x, 124).Transform.LocalScale = new Vector3(isRight ? -1 : 1, 1, 1);
        Pane.Localize(open.Label("", TextStyle.Number with { Size = 28 }, new Rect(x - 86, 100, 172, 48)), text);
        (single.m_NormalState, single.m_SelectedState, single.m_SelectedContent) =
            (closed.Object, open.Object, page.Object);
        // Lies outside both looks, so it still takes taps when they are swapped. At 200 wide, the
        // areas of the two tabs stay 16 apart.
        single.m_Button = tab.Part("Touch", new Rect(x - 100, 94, 200, 62)).AsButton();
        return single;
    }

    /// <summary>Its origin is the upper left corner.</summary>
    private SceneObject MakeJournalLine(string name, string mark, float scale)
    {
        const float width = 420, height = 170;
        var line = Pane.Template(name, m_Kit, width, height);
        // Changes the centred pivot of a template to the upper left corner. The card's margins of
        // 12 and 4 are measured from there.
        line.Transform.Pivot = new Vector2(0, 1);
        var slot = line.Object.AddComponent<CharacterJournalSlot>();
        slot.m_CanvasGroup = line.Object.AddComponent<CanvasGroup>();
        var card = line.Card(new Rect(12, 4, width - 24, height - 16));
        card.With(parts.Art).Picture(mark, 34, 34, scale);
        // The longest line fits at this size, so that all look alike.
        slot.m_DescriptionText = card.Label(
            "He came for a cup.", TextStyle.Body.Left with { Size = 21 }, new Rect(62, 12, 322, 130));
        return parts.Bundle.Add(name, line.Object);
    }

    /// <summary>
    /// Adds the row of guests at the bottom with the button for the overview, and the count of
    /// guests next to the title.
    /// </summary>
    private void AddRow(Pane all, NewCharacterLibrary library)
    {
        var foot = all.Layer("Foot");
        // Pieces at every 400 from -800 to 2000, so that the foot goes on past both sides of the
        // area on wide screens.
        for (var i = -2; i < 6; i++)
            foot.With(parts.Art).Picture("foot", i * 400, 820);
        var overview = foot.RoundButton(Tone.Teal, "icon-book", 76, 896, 42);
        overview.SceneObject.Name = "All guests";
        overview.Clicked.Calls(library, l => l.OnViewAllCharactersButtonPressed);
        foot.AddName(
            overview, "All", TextStyle.Number.In(Palette.White) with { Size = 22 }, new Rect(6, 946, 140, 40),
            "CharacterLibrary:All");

        // Starts right of the overview's button and ends at 146 + 1454 = 1600. About ten slots of
        // 144 fit into it.
        var (content, view) = foot.MakeView<ScrollView>("Guests", new Rect(146, 828, 1454, 172), isRow: true);
        // This scroller sits on the library's own object, unlike the one in the overview, which
        // sits on its page.
        var scroller = library.SceneObject.AddComponent<NewCharacterLibraryScrollerHorizontal>();
        (scroller.m_ScrollViewContent, scroller.m_ScrollRect) = (content.Transform, view);
        scroller.m_CharacterSlotPrefab = MakeSlot("LibrarySlot", hasHearts: false);
        var count = all.Part("Count", new Rect(802, 40, 100, 30));
        scroller.m_CharacterCountText = count.Pill("7/9", 90, 0);
        count.FadeWhenCovered();
        library.m_CheatsButton = all.GreyButton("Tools", new Rect(24, 160, 110, 56)).SceneObject;
        library.m_CheatsButton.GetComponent<ButtonAdv>()!.Clicked.Calls(library, l => l.OnCharacterCheatsButtonPressed);
    }

    /// <summary>Template of a slot in the row of guests, centred on its origin.</summary>
    private SceneObject MakeSlot(string name, bool hasHearts)
    {
        // Middle of the guest's picture. Frame, icon, name and marks are placed relative to it, so
        // they move together.
        const float x = SlotWidth / 2, y = 80;
        // Slots with hearts are shown in the overview, which has room for larger ones.
        var (height, scale) = hasHearts ? (214, OverviewScale) : (164, 1);
        // The root has the final size, which lists need for spacing. The part inside keeps the
        // unscaled size and is enlarged as a whole, so the positions below hold for both kinds of
        // slot.
        var root = Pane.Template(name, m_Kit, SlotWidth * scale, height * scale);
        var all = root.Middle("All", SlotWidth, height);
        all.Transform.LocalScale = new Vector3(scale, scale, 1);
        var slot = root.Object.AddComponent<NewCharacterLibrarySlot>();
        if (hasHearts)
            slot.m_Tray = all.Part("Card", new Rect(8, 46, 128, 164)).Fill("tray").SceneObject;
        var art = all.With(parts.Art);
        slot.m_SelectedFrame = hasHearts
            ? all.Part("Chosen", new Rect(5, 13, 134, 190)).Fill("tile-selected").SceneObject
            : art.Picture("chosen", x, y).SceneObject;
        // All frames lie in the same place, and the slot gets a separate object for each kind of
        // guest. Gold is therefore drawn twice, once for the plain frame and once for animals.
        // They come before the icon, which has to lie on top.
        slot.m_Frames = new CharacterColourFrames
        {
            m_FrameRed = Frame("red"), m_FrameBlue = Frame("blue"), m_FrameGreen = Frame("green"),
            m_FrameGoon = Frame("grape"), m_FramePlain = Frame("gold"),
        };
        slot.m_FrameAnimal = Frame("gold");
        slot.m_FrameLocked = Frame("grey");
        slot.m_CharacterIcon = LibraryParts.Picture(all, new Rect(x - 48, y - 52, 96, 104));
        var plate = all.Part("Name", new Rect(x - 66, y + 47, 132, 30));
        plate.With(m_Kit).Fill("pill-26").Colour = Palette.Ink;
        slot.m_NameText = plate.Label("Odette", TextStyle.Count, new Rect(4, 0, 124, 30));
        slot.m_CharacterLevelText = parts.Level(all, x - 48, y - 52, 0.48f);
        slot.m_LevelBadge = slot.m_CharacterLevelText.SceneObject.Parent!;
        // The badge is placed by its corner: 31 + 14 * 1.35 is about 50, and -71 + 18.9 about -52.
        // Its middle is thus where the upgrade icon sits.
        slot.m_NewLevelUpMark = all.Picture("badge", x + 31, y - 71, 1.35f).SceneObject;
        slot.m_NewLevelUpMark.Name = "New level";
        slot.m_LevelUpImage = all.Picture("icon-upgrade", x + 50, y - 52, 0.7f).SceneObject;
        slot.m_NotificationBadge = Badge(all, x + 52, y - 24);
        // In the overview it is in place of the hearts.
        slot.m_LockedElements =
            (hasHearts ? all.Picture("icon-lock", x, y + 106, 0.8f) : all.Picture("icon-lock", x + 46, y - 48, 0.64f)).SceneObject;
        if (hasHearts)
        {
            // Bar and words share one place, with the middle of both at 181, so that the words can
            // stand in for a full bar. A slot in the row has neither, and both fields stay unset
            // there.
            slot.m_HeartMeter = all.Meter(Tone.Coral, new Rect(x - 56, y + 86, 112, 30));
            var words = all.Label(
                "Max", TextStyle.Number.In(Palette.Brick) with { Size = 19 }, new Rect(x - 56, y + 84, 112, 34));
            Pane.Localize(words, "CharacterLibrary:BestFriends");
            slot.m_MaxLevelText = words.SceneObject;
        }
        // Covers picture and name, from 6, 14 to 138, 164 before scaling, and lies above them
        // because it is added later.
        slot.m_Button = all.Part("Touch", new Rect(x - 66, y - 66, 132, 150)).AsButton();
        slot.m_Button.Clicked.Calls(slot, s => s.OnSlotButtonPressed);
        slot.m_Animator = root.Object.AddComponent<Animator>();
        // MakeSlot runs once for each kind of slot, so the slot's name keeps the two sets of clips
        // apart. After its shake "locked" goes back to "rest", which holds the slot upright.
        slot.m_Animator.Data = parts.Bundle.Add($"{name}_clips", new AnimatorData()
            .AddState("rest", new ClipDraft(root.Object).Turn(all.Object, (0, 0)).Finish(100))
            .AddState("locked", new ClipDraft(root.Object)
                .Turn(all.Object, (0, 0), (60, 5), (140, -5), (220, 3), (300, 0)).Finish())
            .AtEnd("locked", "rest"));
        return parts.Bundle.Add(name, root.Object);

        // Adds one frame, centred like the icon. It uses the library's drawings, where each colour
        // has its own.
        SceneObject Frame(string colour) => art.Picture($"frame-{colour}", x, y).SceneObject;
    }

    /// <summary>Adds the page with all guests, and a tab with their collections.</summary>
    private Pane AddOverview(Pane screen, NewCharacterLibrary library)
    {
        var all = screen.Layer("Overview");
        // Shelves of its own, since the names of the guests below the page would peep out.
        AddRoom(all);
        all.Dim(0.3f);
        library.m_ViewAllCharactersParent = all.Object;
        var behaviour = all.Object.AddComponent<NewCharacterLibraryViewAll>();
        const float width = 1440, height = 890;
        // Used for both pages, so guests and collections fill the same area. Its width of 1320 has
        // room for five slots of 252.
        var list = new Rect(60, 34, width - 120, height - 110);
        var panel = all.Middle("Panel", width, height);
        // The pages come back in the order of the tabs named here: 0 holds the guests and 1 the
        // collections.
        var (_, pages) = panel.TabbedCard(
            new Rect(0, 60, width, height - 60), ("CharactersTab", "CharacterLibrary:Guests"),
            ("CollectionsTab", "CharacterLibrary:Collections"));
        var (content, _) = pages[0].MakeView<ScrollView>("Guests", list, isRow: false);
        var grid = pages[0].Object.AddComponent<NewCharacterLibraryScrollerVertical>();
        (grid.m_ScrollViewContent, grid.m_CharacterSlotPrefab) =
            (content.Transform, MakeSlot("LibraryGridSlot", hasHearts: true));
        new GuestCollectionCards(build).AddTo(pages[1], list);
        var close = panel.RoundButton(Tone.Coral, "icon-close", width - 4, 64, 28);
        close.SceneObject.Name = "Close overview";
        close.Clicked.Calls(behaviour, b => b.OnCloseButtonPressed);
        // Hidden until the library shows it. Only the layer is switched off, so that the panel and
        // its contents are ready.
        all.Object.IsActive = false;
        return panel;
    }

    /// <summary>
    /// Adds the hidden window that explains hearts and stamps. The library gets the whole layer for
    /// showing it, while the caller gets the panel for the clip.
    /// </summary>
    private Pane AddTips(Pane screen, NewCharacterLibrary library)
    {
        var all = screen.Layer("Tips");
        all.Dim(0.55f);
        library.m_LoyaltyTipsObject = all.Object;
        var panel = all.Middle("Panel", 620, 520);
        panel.Fill("panel");
        Pane.Localize(panel.Title("", Tone.Coral, 360), "CharacterLibrary:Loyalty");
        panel.With(parts.Art).Picture("heart-large", 92, 150, 1.3f);
        Pane.Localize(
            panel.Label("", TextStyle.Body.Left, new Rect(170, 70, 410, 160)), "CharacterLibrary:Tips:Hearts");
        panel.With(parts.Art).Picture("stamp-done", 92, 316, 2);
        Pane.Localize(
            panel.Label("", TextStyle.Body.Left, new Rect(170, 236, 410, 160)), "CharacterLibrary:Tips:Stamps");
        // Lock and text have a layer of their own, so the library can hide both at once when there
        // is no condition to show.
        var condition = panel.Layer("Condition");
        library.m_LoyaltyConditionParent = condition.Object;
        condition.Picture("icon-lock", 92, 440, 1.2f);
        // Unlike the two texts above it has no key, as the library holds the label and the
        // condition depends on the case.
        library.m_LoyaltyCondition = condition.Label("", TextStyle.Body.Left, new Rect(170, 390, 410, 100));
        var close = panel.CloseButton();
        close.SceneObject.Name = "Close tips";
        close.Clicked.Calls(library, l => l.OnLoyaltyTipsCloseButtonPressed);
        all.Object.IsActive = false;
        return panel;
    }
}
