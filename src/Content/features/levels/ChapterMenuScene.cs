/*
 * Builds the menu in which a player picks a level, as templates and a scene for the bundle. Add
 * makes the menu template, lets Furnish fill it, and then makes the screen that creates the menu
 * at run time. Furnish puts a ChapterMenuScroller and a ChapterMenuCloser on the root and hands
 * them the parts that the other methods return, so a part that is built but not assigned stays
 * unknown to them. AddStreets makes a chapter template for each street length; these templates
 * share one level button and one lock, which are pooled instead of being copied into them.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Levels of a chapter along a street that winds up to the restaurant.</summary>
internal sealed partial class ChapterMenuScene(
    ContentBuild build, BundleDraft bundle, Artwork street, NeighborhoodStarUIConfig stars, GoalPictures goals,
    VenueIconsConfig icons)
{
    /// <summary>
    /// Layout is in pixels of this size, with y growing downwards. Half of Height recurs below
    /// because panes are hung by their middle.
    /// </summary>
    private const float Width = 1600;
    private const float Height = 1000;

    /// <summary>Most chapters that a restaurant has.</summary>
    private const int MostChapters = 4;

    /// <summary>
    /// A pane looks up pictures in the artwork it was made with, and With switches that for a part.
    /// The menu starts with the kit, so signs and scenery need the switch.
    /// </summary>
    private readonly Artwork m_Kit = build.Kit;
    private readonly Artwork m_Signs = build.Art(LevelsContent.Signs);

    /// <summary>The menu is a template: for another venue a new copy slides in from the side.</summary>
    public void Add()
    {
        var menu = Pane.Template("ChapterMenuContent", m_Kit, Width, Height);
        (menu.Transform.AnchorMin, menu.Transform.AnchorMax) = (Vector2.Zero, Vector2.One);
        // With the anchors at opposite corners, the size is what is added to that of the parent.
        // Zero fills the parent exactly; leaving 1600 by 1000 would make the menu larger than the
        // screen by that much.
        menu.Transform.SizeDelta = Vector2.Zero;
        Furnish(menu);

        var screen = Pane.Screen("ChapterMenu", m_Kit);
        screen.Object.AddComponent<ScreenTransitionTypeSetter>();
        // Blocks input while the tapped level is being requested.
        screen.Object.AddComponent<DisableRaycasterWhileRequestInFlight>();
        // Keeps the back key from reaching the town until the menu is there.
        screen.Object.AddComponent<AndroidBackButtonHandler>().m_KeepsKey = true;
        var maker = screen.Object.AddComponent<OnUpdatePrefabInstantiator>();
        // The menu goes into the bundle here, after Furnish, and the screen holds just the
        // reference to it.
        maker.m_FrameScheduler.m_PrefabsScheduledByFrame = [bundle.Add(menu.Object.Name, menu.Object)];
        maker.m_FrameScheduler.m_FirstFrame = 1;
        bundle.AddScene(ScenePaths.kChapterMenu.name!, screen.Object);
    }

    /// <summary>Adds the number and name of the visible chapter between arrows to its neighbours.</summary>
    private static ChapterWheel AddChapterNumber(Pane title, ChapterMenuScroller scroller)
    {
        // The number takes the upper 40 pixels of the plate and the name the 32 from 36 on, which
        // leaves 4 at the bottom.
        const float width = 280, height = 72, line = 40;
        var place = title.Point("Chapter", 0, 154);
        var plate = place.Part("Plate", new Rect(-width / 2, -height / 2, width, height));
        plate.Fill("tag-paper");
        // The numbers lie on top of each other in the same rectangle, so inactive ones must be
        // fully transparent. They keep the ink colour, so that a blend between the two states
        // changes nothing but alpha.
        var wheel = place.Object.AddComponent<ChapterWheel>();
        (wheel.colorActive, wheel.colorInactive) = (Palette.Ink, Palette.Ink.WithAlpha(0));
        wheel.m_TextKey = "LevelIntroModal:ChapterTitle";
        wheel.m_chapterWheelNumbers =
        [
            .. Enumerable.Range(0, MostChapters)
                .Select(_ => plate.Label("1", TextStyle.Headline.Centred, new Rect(0, 2, width, line))),
        ];
        scroller.m_ChapterText = plate.Label(
            "Open for Coffee", TextStyle.Caption.In(Palette.Ink).Centred, new Rect(12, line - 4, width - 24, height - line));
        wheel.m_Previous = place.RoundButton(Tone.Teal, "icon-back", -width / 2 - 40, 0, 33);
        wheel.m_Previous.onTapped.Calls(scroller, s => s.ShowPreviousChapter);
        wheel.m_Next = place.RoundButton(Tone.Teal, "icon-next", width / 2 + 40, 0, 33);
        wheel.m_Next.onTapped.Calls(scroller, s => s.ShowNextChapter);
        return wheel;
    }

    /// <summary>
    /// The order of the layers is the order of drawing: sky, high clouds, chapters, vignette,
    /// signs, cover. The components come first, as the methods below fill their fields.
    /// </summary>
    private void Furnish(Pane menu)
    {
        var closer = menu.Object.AddComponent<ChapterMenuCloser>();
        menu.Object.AddComponent<OnGetChapterCellFromPoolPopulator>();
        var scroller = menu.Object.AddComponent<ChapterMenuScroller>();
        (scroller.m_ChapterSpacing, scroller.m_ChapterMenuCloser) = (0, closer);
        AddStreets(scroller);

        var all = menu.Layer("All");
        all.ComesIn(ScreenTransitionAnimator.SequenceType.None);
        all.Object.AddComponent<Image>().Colour = Colour.Parse("#8FD8EE");
        // These clouds are outside the scrolled content, so they stay in place while the chapters
        // move, and the view added next covers them where they meet.
        AddClouds(all.With(street).Layer("High clouds"), y => y < 0);
        AddView(all, scroller);
        all.With(street).Fill("vignette");
        var signs = all.Layer("Signs");
        signs.FadeWhenCovered();
        // Needed before the chapter number, which is placed below it, and before the window
        // motion, which takes its transform as the panel.
        var title = AddTitle(signs, scroller);
        closer.m_CloseButtons = [signs.RoundButton(Tone.Teal, "icon-back", 70, 66, 40)];
        scroller.m_VenueStoreButtonPanel = AddStoreButton(signs);
        scroller.m_SpinWheel = AddChapterNumber(title, scroller);
        scroller.m_VenueIconsConfig = icons;
        (scroller.m_PreviousVenueContainer, scroller.m_PreviousVenueIcon, scroller.m_PreviousVenueBundlesSelector,
            scroller.m_PreviousVenueEpisodeCurrencyIcon) =
            AddArrow(signs, "Previous venue", "icon-back", new Vector2(0, 0.5f), 76);
        (scroller.m_NextVenueContainer, scroller.m_NextVenueIcon, scroller.m_NextVenueBundlesSelector,
            scroller.m_NextVenueEpisodeCurrencyIcon) =
            AddArrow(signs, "Next venue", "icon-next", new Vector2(1, 0.5f), -76);

        // Relies on a CanvasGroup being on this object by now; the exclamation mark only silences
        // the compiler.
        var window = closer.m_Window = all.Object.AddComponent<WindowMotion>();
        (window.m_All, window.m_Panel) = (all.Object.GetComponent<CanvasGroup>()!, title.Transform);
        // Added last, so that its touch area lies above the streets and the signs with their
        // buttons.
        window.m_Cover = all.Layer("Cover").Object;
        window.m_Cover.AddComponent<TouchArea>();
    }

    /// <summary>Adds a sign with the next restaurant, and an arrow below it.</summary>
    private (SceneObject Arrow, Image House, VenueBundlesSelector Bundles, Image Badge) AddArrow(
        Pane signs, string name, string icon, Vector2 side, float x)
    {
        var arrow = signs.Point(name, 0, 0);
        // The side is an anchor on the screen: (0, 0.5) with x = 76 is 76 pixels in from the left
        // edge, (1, 0.5) with -76 the same from the right. So the arrows keep to the edges at any
        // width.
        arrow.Hang(side, new Vector2(x, 0));
        var board = arrow.With(m_Signs);
        // Neither the board nor the house takes rays, which leaves the round button as what can be
        // tapped.
        board.Picture("venue-board", 0, -40).TakesRays = false;
        var house = board.Picture("diner", 0, 2, 0.36f);
        house.TakesRays = false;
        arrow.RoundButton(Tone.Honey, icon, 0, 42, 33);
        var bundles = arrow.Object.AddComponent<VenueBundlesSelector>();
        bundles.m_BundlesByVenueId = build.AssetSets.ByVenue;
        return (arrow.Object, house, bundles, AddEpisodeBadge(arrow.Point("Episode", 40, 30)));
    }

    /// <summary>Adds the scroll view, which is as high as one chapter. A higher screen shows more sky.</summary>
    private static void AddView(Pane all, ChapterMenuScroller scroller)
    {
        var view = all.Part("View", new Rect(0, 0, Width, Height));
        // Hung from the bottom edge with its middle half a height above it, so the view rests on
        // the bottom and a higher screen gains its space at the top.
        view.Hang(new Vector2(0.5f, 0), new Vector2(0, -Height / 2));
        var moved = view.Part("Content", new Rect(0, 0, Width, Height));
        (moved.Transform.Pivot, moved.Transform.AnchoredPosition) = (new Vector2(0, 1), Vector2.Zero);
        // Pivot and position above put the top left corner of the content on that of the view, so
        // scrolling starts at the first chapter.
        scroller.m_GridLayoutContentTransform = moved.Layer("Chapters").Transform;
        var scroll = scroller.m_ScrollRect = view.Object.AddComponent<ScrollView>();
        (scroll.Content, scroll.IsElastic) = (moved.Transform, false);
    }

    private static SceneObject AddStoreButton(Pane signs)
    {
        var panel = signs.Point("Store", 0, 0);
        panel.Hang(Vector2.One, new Vector2(-70, 66));
        var open = panel.RoundButton(Tone.Honey, "icon-pot", 0, 0, 40, badge: "1");
        open.SceneObject.Name = "To the store";
        StoreButton.AddCount(panel, open, 40);
        var name = panel.Label("Upgrades", TextStyle.TitleOn(Tone.Honey, 22).Centred, new Rect(-68, 46, 136, 30));
        Pane.Localize(name, "VenueStore:Open");
        panel.Object.AddComponent<VenueStoreButtonFromChapterMenu>().m_OpenButton = open;
        return panel.Object;
    }

    private Pane AddTitle(Pane signs, ChapterMenuScroller scroller)
    {
        var title = signs.Point("Title", 0, 0);
        // Parts of the title are measured from the middle of the top edge: venue name at 66,
        // chapter plate from 118 to 190, download bar from 222. Moving one of them down may make
        // it meet the next.
        title.Hang(new Vector2(0.5f, 1), default);
        title.With(m_Signs).Picture("chapter-awning", 0, 0);
        var plate = title.Point("Plate", 0, 66);
        scroller.m_VenueText = plate.Title("Nell’s Diner", width: 430);
        scroller.m_VenueBundlesSelector = AddDownload(title);
        return title;
    }

    /// <summary>Visible only until the venue has been downloaded.</summary>
    private VenueBundlesSelector AddDownload(Pane title)
    {
        var plate = title.Point("Download", 0, 222);
        var bar = plate.Part("Bar", new Rect(-130, 0, 260, 22));
        var progress = bar.Object.AddComponent<AssetLoadingProgressBar>();
        progress.m_FillBar = bar.ProgressBar(Tone.Green, new Rect(0, 0, 260, 22), 0);
        var view = plate.Object.AddComponent<BundleProgressView>();
        // This is the bar built just above, a part of the menu, and not a separate template.
        view.loadingDialogPrefab = progress;
        var selector = plate.Object.AddComponent<VenueBundlesSelector>();
        (selector.m_BundlesByVenueId, selector.m_ProgressView) = (build.AssetSets.ByVenue, view);
        // The selector sits on the very object that is switched off here, and the scroller gets it
        // as the way to reach the bar.
        plate.Object.IsActive = false;
        return selector;
    }

    /// <summary>Adds a street for each possible number of levels in a first chapter.</summary>
    private void AddStreets(ChapterMenuScroller scroller)
    {
        var (button, locker) = (AddLevelButton(), AddLock());
        // Only the first chapter of a venue is read. A venue without chapters, or whose first
        // chapter has no list of levels, makes the build fail here.
        var lengths = build.Tables.RowsOf("venues")
            .Select(venue => venue!["chapters"]![0]!["levels"]!.AsArray().Count);
        // Venues with equally long first chapters share a street: lengths of 10, 8 and 10 give two
        // entries, 8 and then 10.
        scroller.m_LevelSelectChapterNodePrefabs = [.. lengths.Distinct().Order().Select(length =>
            new ChapterLengthPrefabMapping
            {
                m_MaxLevels = length,
                m_LevelSelectChapterNodePrefab = AddChapter(LevelPlaces.For(length), button, locker),
            })];
    }

    private SceneObject AddChapter(LevelPlaces places, SceneObject button, SceneObject locker)
    {
        // The name carries the number of buttons, which keeps the streets apart in the bundle.
        var chapter = Pane.Template($"LevelSelectChapterNode{places.Buttons.Length}", street, Width, Height);
        chapter.Hang(new Vector2(0.5f, 1), new Vector2(0, Height / 2));
        AddScenery(chapter.Layer("Scenery"));
        AddNell(chapter, places.Guides);
        // Nothing is created yet: Select is lazy, and the parts appear when the list below is
        // filled. That happens once, before the lock layer is made, so the lock lies above the
        // levels. Going through this sequence a second time would add the parts again.
        var levels = places.Buttons.Select(place => chapter.Part("Level", Around(place, 120)).Transform);
        chapter.Object.AddComponent<PooledRect>().m_RectPrefabs =
        [
            new() { m_Prefab = button, m_Transforms = [.. levels] },
            new() { m_Prefab = locker, m_Transforms = [chapter.Layer("Lock").Transform] },
        ];
        return bundle.Add(chapter.Object.Name, chapter.Object);
    }

    private void AddNell(Pane chapter, Vector2[] places)
    {
        var nell = AddFigure(chapter, build.Get<NellContent>(), "Idle1", new Vector2(560, 506), -0.56f);
        // AddFigure dresses guests only, so Nell is dressed here, on the graphic that it placed
        // below the figure.
        NellContent.Dress(nell.Object.FindBelow<SkeletonGraphic>(withInactive: true)!.SceneObject);
        // Places are pixels with y downwards, while transforms count upwards, hence the -1: (560,
        // 506) becomes (560, -506) times the unit.
        nell.Object.AddComponent<ChapterGuide>().m_Places =
            [.. places.Select(place => place * new Vector2(1, -1) * Pane.Unit)];
    }

    private SceneObject AddLevelButton()
    {
        const float radius = 44;
        // A size of zero makes the origin the middle of the button, from which the positions below
        // are measured.
        var cell = Pane.Template("LevelButton", m_Kit, 0, 0);
        var node = cell.Object.AddComponent<StoryLevelSelectNode>();
        var look = node.m_Look = cell.Object.AddComponent<LevelNodeLook>();
        var body = cell.Point("Body", 0, 0);
        look.m_Body = body.Transform;
        look.m_Ring = AddRing(body.With(m_Signs).Point("Ring", 0, 2));

        // The locked and the unlocked button share one spot, and the look receives both objects to
        // switch between them. A tap on the locked one goes to Refuse and not to the level.
        var locked = body.RoundButton(Tone.Grey, "icon-lock", 0, 0, 40);
        locked.onTapped.Calls(look, l => l.Refuse);
        look.m_Locked = locked.SceneObject;

        var open = body.Point("Unlocked", 0, 0);
        look.m_Unlocked = open.Object;
        (var button, look.m_Number) = open.NumberButton(Tone.Teal, 0, 0, radius);
        (node.m_SelectButton, node.m_LevelText) = (button, look.m_Number);
        // The look gets the two images of the button itself, so that it can repaint them with one
        // of the three paints below. The next level is also 1.22 times as large.
        var paint = button.SceneObject.GetComponent<ButtonLook>()!;
        (look.m_Face, look.m_Lip) = (paint.m_Paint, paint.m_Lip);
        (look.m_Open, look.m_Starred, look.m_Next) =
            (Paint(Tone.Teal, 1), Paint(Tone.Honey, 1), Paint(Tone.Green, 1.22f));

        node.m_EndConditionImage = open.Picture("icon-clock", 36, -30, 0.7f);
        node.m_EndConditionImage.KeepsAspect = true;
        (node.m_TimedLevelImage, node.m_UntimedLevelImage) = (m_Kit.SpriteOf("icon-clock"), m_Kit.SpriteOf("icon-groups"));
        node.m_LockedLevelImage = m_Kit.SpriteOf("icon-lock");
        var badge = open.Point("Episode", -38, -30);
        (node.m_EpisodeCurrencyParent, node.m_EpisodeCurrencyImage) = (badge.Object, AddEpisodeBadge(badge));
        AddStars(open, node);
        return bundle.Add(cell.Object.Name, cell.Object);
    }

    /// <summary>Currency of the running episode that can still be earned there.</summary>
    private static Image AddEpisodeBadge(Pane place)
    {
        // No sprite is set, as the currency is known only in the game. Rays are off, so that a
        // badge over a button does not swallow taps.
        const float size = 44;
        var image = place.Part("Currency", new Rect(-size / 2, -size / 2, size, size)).Object.AddComponent<Image>();
        (image.KeepsAspect, image.TakesRays) = (true, false);
        return image;
    }

    /// <summary>
    /// Sprite names are put together from the tone, so the kit must have a round button and a lip
    /// for each tone passed in.
    /// </summary>
    private LevelNodeLook.Paint Paint(Tone tone, float scale) => new()
    {
        Face = m_Kit.SpriteOf($"button-{tone.Name}-round-39"),
        Lip = m_Kit.SpriteOf($"lip-{tone.Name}-round-39"),
        Trim = new TextTrim(tone.Contour, 3.5f * Pane.Unit),
        Scale = scale,
    };

    private static SceneObject AddRing(Pane ring)
    {
        // A reach of zero leaves the glow in place, so it just fades.
        Sway(ring.Picture("level-glow", 0, 3).SceneObject, default, 1.8f).m_Fade = 0.6f;
        ring.Picture("level-ring", 0, 0);
        return ring.Object;
    }

    /// <summary>
    /// The game arranges the stars in a wide arch above a point; here the arch is small and lies on their bed.
    /// </summary>
    private void AddStars(Pane open, StoryLevelSelectNode node)
    {
        const float scale = 0.42f;
        // The bed is added outside the scaled point and keeps its full size. The stars end up at
        // 0.42 times 1.62, about 0.68, and start at one spot until the game spreads them.
        open.With(m_Signs).Picture("star-bed", 0, 52);
        var arch = open.Point("Stars", 0, 97, scale);
        node.m_StarImages = [.. Enumerable.Range(0, 3).Select(_ => arch.Picture("star-24", 0, 0, 1.62f))];
        (node.m_NeighborhoodStarConfig, node.m_LockedStarImage) = (stars, m_Kit.SpriteOf("star-24-empty"));
        node.m_RestaurantRowStarConfig = goals.Marks;
        node.m_LockedRestaurantRowStarImage = goals.Marks.m_NeighborhoodStarOutlineSprites[0];
    }

    private SceneObject AddLock()
    {
        var cell = Pane.Template("ChapterLock", m_Kit, Width, Height);
        var overlay = cell.Layer("Overlay");
        // Only the overlay is hidden. The locker sits on the cell, which stays active, and holds
        // the overlay to show it.
        overlay.Object.IsActive = false;
        // As wide as the scenery with its overhang, 2400 pixels, so no bright strip remains at the
        // sides.
        var shade = overlay.Part("Shade", new Rect(-Overhang, 0, Width + 2 * Overhang, Height));
        shade.Object.AddComponent<Image>().Colour = Palette.Ink.WithAlpha(0.55f);
        var card = overlay.Card(new Rect(540, 400, 520, 216));
        card.Sign("icon-lock");
        var locker = cell.Object.AddComponent<ChapterLocker>();
        locker.m_ChapterLockOverlay = overlay.Object;
        locker.m_UnlockChapterText = card.Label("", TextStyle.Headline, new Rect(24, 62, 472, 120));
        // Ends at 120, just above the button at 124; the text without a button has the height down
        // to 182 for itself.
        locker.m_UnlockChapterTextWithButton = card.Label("", TextStyle.Headline, new Rect(24, 44, 472, 76));
        locker.m_UnlockButton = card.GreenButton("To the quests", new Rect(130, 124, 260, 70));
        Pane.Localize(locker.m_UnlockButton, "ChapterMenu:ToQuests");
        return bundle.Add(cell.Object.Name, cell.Object);
    }

    /// <summary>
    /// Turns a middle into the top left corner that Rect expects: (300, 200) with size 120 gives a
    /// corner at (240, 140).
    /// </summary>
    private static Rect Around(Vector2 middle, float size) => new(middle.X - size / 2, middle.Y - size / 2, size, size);
}
