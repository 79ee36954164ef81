/*
 * Builds the scene "GalleryParts": samples of small components in a row of cells above, and two
 * panels for the player and for sounds below. Add makes the camera, screen and page first, because
 * the helpers write to m_Page and collect world objects in m_Roots, which is handed to the bundle
 * at the end. Each sample takes its place from AddCell, whose counter moves one cell to the right
 * per call, so the order of the helpers is the order on screen. Buttons and callbacks lead to one
 * GalleryParts component, whose fields AddPlayer, AddSounds and AddNote fill. AddNote also stores
 * a second scene in the same bundle.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Small components that any scene may need: in the world above, on a canvas below.</summary>
internal sealed class GalleryPartsScene(
    BundleDraft bundle, Artwork kit, Artwork art, Artwork stations, SkeletonData buoy, Effects effects)
{
    /// <summary>
    /// Shared by the points display, through the rules, and by the chapter icon, so both ask about
    /// the same event.
    /// </summary>
    private const int EventId = 1;
    /// <summary>
    /// The page is 1600 wide and the helpers ask for eight cells, which fills it exactly. A ninth
    /// would start at 1600, beyond the right edge.
    /// </summary>
    private const float CellWidth = 200;
    /// <summary>
    /// Serves as the scene's name and as the asset name in m_Note, which must agree for the path to
    /// lead to the scene.
    /// </summary>
    private const string Note = "GalleryNote";

    private static readonly AssetPath s_Coin = new("bundle_icons", "nip_project_point_1");
    private static readonly AssetPath s_Star = new("bundle_icons", "stars_nip1");

    /// <summary>
    /// Top-level objects of the scene. Put adds its own; the camera, the screen and the services
    /// are added by hand. Children drafted under another object don't belong here, as they come
    /// along with their parent.
    /// </summary>
    private readonly List<SceneObject> m_Roots = [];
    /// <summary>
    /// Set near the start of Add; the helpers that use it can't run earlier.
    /// </summary>
    private Pane m_Page = null!;
    /// <summary>
    /// Cells handed out so far. It isn't reset, so a second Add on the same instance would go on
    /// from the ninth cell.
    /// </summary>
    private int m_CellCount;

    public void Add()
    {
        var camera = GalleryThings.MakeCamera(Palette.Cream);
        var screen = Pane.Screen("GalleryParts", kit);
        m_Page = screen.Middle("Page", 1600, 1000);
        m_Roots.AddRange(camera, screen.Object);
        var rules = screen.Object.AddComponent<GalleryParts>();

        AddPictures();
        AddFigure();
        AddEndOfLevel();
        AddPlaces(camera.GetComponent<Camera>()!);
        AddSurvivor();
        AddPlayer(m_Page.Panel(new Rect(40, 470, 740, 490)), rules);
        AddSounds(m_Page.Panel(new Rect(820, 470, 740, 490)), rules);
        AddServices();
        AddNote(rules);
        screen.LetButtonsBeHeard();
        bundle.AddScene("GalleryParts", [.. m_Roots]);
    }

    /// <returns>Centre of the cell, in page coordinates.</returns>
    private Vector2 AddCell(string title)
    {
        // The counter is read before it grows: the first call gives x = 0 and the centre (100,
        // 240), the third x = 400 and (500, 240). An empty title still uses up a cell, and leaves
        // the line below it free for a button.
        var x = m_CellCount++ * CellWidth;
        m_Page.Label(title, TextStyle.Body, new Rect(x, 350, CellWidth, 40));
        return new Vector2(x + CellWidth / 2, 240);
    }

    /// <summary>
    /// Makes a world object at a point given in page coordinates, so that it lines up with the
    /// canvas labels, and registers it as a root. Passing default means the page's corner (0, 0),
    /// used where the position is of no concern here.
    /// </summary>
    private SceneObject Put(string name, Vector2 place)
    {
        var made = GalleryThings.Place(name, place.X, place.Y);
        m_Roots.Add(made);
        return made;
    }

    private void AddPictures()
    {
        var hours = Put("Hours", AddCell("By the hour"));
        var choice = hours.AddComponent<LoadSpritePerConfig>();
        choice.m_SpriteRenderer = hours.AddComponent<SpriteRenderer>();
        choice.m_LoadSpriteConfigs = [new() { id = 1, spritePath = s_Star }, new() { id = 0, spritePath = s_Coin }];

        var dishes = AddCell("Dishes");
        var preview = Put("Dishes", dishes).AddComponent<TestSupplySpritePivotPoints>();
        // Three dishes side by side around the centre of the second cell: 300 gives 240, 300 and
        // 360. They start as soup, while the sprites to preview are cake and tea, so a change is
        // easy to see.
        preview.m_SupplyRenderers =
        [
            .. new[] { -60, 0, 60 }.Select(x => Put("Dish", dishes + new Vector2(x, 0)).Show(kit.SpriteOf("dish-soup"))),
        ];
        foreach (var dish in preview.m_SupplyRenderers)
            dish.Transform.LocalScale = new Vector3(0.55f);
        preview.m_SpritesToPreview = [kit.SpriteOf("dish-cake"), kit.SpriteOf("dish-tea")];
    }

    /// <summary>Adds the buoy with a tilted bell.</summary>
    private void AddFigure()
    {
        // A second, bones-only skeleton, in which "bell" hangs under "float" and is turned by 30
        // degrees. The figure still plays the buoy's own data; this draft only serves as the
        // adjustment file, so its bone names have to match the buoy's.
        var askew = new SkeletonDraft().Bone("float", "").Bone("bell", "float", new Vector2(0.2f, 0.8f), angle: 30);
        var figure = Put("Figure", AddCell("Stands askew")).AddComponent<SkeletonAnimation>();
        (figure.Data, figure.m_AnimationName, figure.loop) = (buoy, "Rock", true);
        figure.SceneObject.AddComponent<SpineSkeletonAdjustment>().m_AdjustmentFile =
            bundle.Add("gallery_buoy_askew", askew.Finish());
    }

    private void AddEndOfLevel()
    {
        var place = AddCell("");
        var machine = Put("Machine", place);
        // Lower than the 3 given to the "Closed" picture, which shares this spot and would
        // otherwise be hidden by the machine.
        machine.AddComponent<MeshRenderer>().SortingOrder = 2;
        machine.AddComponent<FlashAnimRenderer>().Data =
            DinerStations.CoffeeMachine(stations).AddTo(bundle, "gallery_parts_clips");
        var meter = machine.AddComponent<LevelOutroActionFrenzyMeter>();
        meter.FlashAnimSequence =
            [new() { animController = machine.AddComponent<FlashAnimController>(), animLabels = ["work"] }];
        var station = machine.AddComponent<LevelOutroActionStations>();
        // A root of its own and not a child of the machine. It starts inactive, so that the end of
        // the level has something to reveal.
        station.animObj = Put("Closed", place + new Vector2(0, -120));
        station.animObj.Show(kit.SpriteOf("icon-smile"), 3);
        station.animObj.IsActive = false;
        // One click feeds two listeners, the meter and the station. In this cell, centred on 700,
        // the button runs from 610 to 790, in the line where a title would be.
        var end = m_Page.TealButton("End a level", new Rect(place.X - 90, 346, 180, 56)).Clicked;
        end.Calls(meter, m => m.OnLevelEnd);
        end.Calls(station, s => s.OnLevelEnd);
    }

    private void AddPlaces(Camera camera)
    {
        var middle = AddCell("Below the star");
        var star = m_Page.Picture("star-24", middle.X, 90);
        // The starting point doesn't matter: the component gets the star on the canvas, the camera
        // to convert with, and an offset of one unit down, hence the cell's title.
        var follower = Put("Follower", default);
        follower.Show(art.SpriteOf("ball"));
        var view = follower.AddComponent<UIToWorldComponentView>();
        (view.m_Component.UIItem, view.m_Component.cam, view.m_Component.offset) =
            (star.Transform, camera, new Vector3(0, -1, 0));

        var pinned = Put("In the corner", default);
        pinned.Show(art.SpriteOf("ball"));
        var corner = pinned.AddComponent<ScreenSpacePositioner>();
        (corner.m_ViewportX, corner.m_ViewportY) = (0.98f, 0.03f);

        var floor = Put("Floor", AddCell("Ways to a floor"));
        var area = floor.AddComponent<BoxCollider>();
        (area.Size, area.IsTrigger) = (new Vector2(1.6f, 0.4f), true);
        floor.Show(art.SpriteOf("floor")).Transform.LocalScale = new Vector3(0.5f);
        var (left, right) = (SceneObject.Draft("Left", floor), SceneObject.Draft("Right", floor));
        // The first entry ties the floor's collider to its two child points; the second is left
        // empty, with neither a collider nor points.
        floor.AddComponent<Collider2DWaypointGroupComponentView>().m_ColliderWaypointViews =
            [new() { collider = area, waypointObjects = [left, right] }, new()];

        var place = AddCell("");
        var lamp = Put("Bulb", place);
        lamp.Show(art.SpriteOf("ball"));
        var visible = lamp.AddComponent<VisibleComponentView>();
        // Has to agree with the checked state of the "Lamp" choice below; otherwise the box and
        // the lamp would start out of step.
        visible.m_Component.isVisible = true;
        // Played whenever the lamp turns on.
        var coins = SceneObject.Draft("Coins", lamp);
        // The burst must not start by itself, as PlayParticlesOnEnable is there to start it. Being
        // a child of the lamp, it is enabled and disabled along with it.
        effects.AddCoinBurst(coins, 8).StartsByItself = false;
        coins.AddComponent<PlayParticlesOnEnable>();
        m_Page.Choice("Lamp", new Rect(place.X - 80, 346, 170, 56), isChecked: true)
            .Changed.Calls(visible, v => v.SetVisible);
    }

    private void AddSurvivor()
    {
        var place = AddCell("");
        var stone = Put("Stone", place);
        stone.Show(art.SpriteOf("ball"));
        stone.AddComponent<DontDestroy>();
        // The component is created inside the call and is reached by this button alone. At the
        // last cell's centre of 1500, the button runs from 1420 to 1580, just inside the page.
        m_Page.CoralButton("Throw", new Rect(place.X - 80, 346, 160, 56))
            .Clicked.Calls(stone.AddComponent<SelfDestructBehavior>(), s => s.SelfDestruct);
    }

    /// <summary>Adds samples that show data about the player, once the configuration is loaded.</summary>
    private void AddPlayer(Pane panel, GalleryParts rules)
    {
        panel.Title("Player");
        // ShowPoints waits for this activation instead of running at once. The fields it may need,
        // m_Points and m_EventId, are filled further down, while the scene is still being built.
        panel.Object.AddComponent<StaticConfigLoadedActivator>().m_OnActivated.Calls(rules, r => r.ShowPoints);
        panel.Object.AddComponent<NeighborhoodStarView>();

        var venue = panel.TealButton("", new Rect(30, 60, 330, 70)).SceneObject.AddComponent<VenueConfigComponentView>();
        (venue.m_Component.configId, venue.m_SelectButton) = (1, venue.GetComponent<Button>()!);
        // The button is made with an empty text, and its own label is then looked up and reused
        // for the venue's name. The level button below does the same. Both rely on a button having
        // a Label beneath it, since the result isn't checked for null.
        venue.m_NameText = venue.SceneObject.FindBelow<Label>(withInactive: true)!;
        var level = panel.HoneyButton("", new Rect(380, 60, 330, 70)).SceneObject.AddComponent<LevelConfigComponentView>();
        level.SetLevelData(chapterId: 1, levelId: 2);
        (level.m_SelectButton, level.m_NameText) =
            (level.GetComponent<Button>()!, level.SceneObject.FindBelow<Label>(withInactive: true)!);

        panel.Label("Shift", TextStyle.Headline.Left, new Rect(30, 150, 120, 56));
        panel.Object.AddComponent<CopyableLevelInstanceId>().m_ReadOnlyInputField =
            panel.Input("No shift yet", new Rect(160, 150, 550, 56));

        panel.Label("Tickets", TextStyle.Headline.Left, new Rect(30, 230, 130, 56));
        panel.Object.AddComponent<TicketsTotalCounter>().m_CountText =
            panel.Label("", TextStyle.Number, new Rect(160, 230, 100, 56));
        panel.Label("Regatta", TextStyle.Headline.Left, new Rect(300, 230, 130, 56));
        // The same component goes to the rules and to the local variable, so what the rules do
        // with m_Points shows up in the icon and balance set here.
        var points = rules.m_Points = panel.Object.AddComponent<NIPEventCurrencyDisplay>();
        rules.m_EventId = EventId;
        (points.m_CurrencyIcon, points.m_BalanceText) =
            (panel.LatePicture(new Rect(430, 230, 56, 56)), panel.Label("", TextStyle.Number, new Rect(490, 230, 100, 56)));
        // Gets a definition for each venue from 1 to 9, with 0 as the second number and the same
        // star for all nine. A chapter outside that range has no entry.
        var where = panel.Object.AddComponent<LTEventChapterIconSpriteSetter>();
        (where.m_EventId, where.m_IconImage) = (EventId, panel.LatePicture(new Rect(610, 230, 56, 56)));
        where.m_IconDefs = [.. Enumerable.Range(1, 9).Select(static venue =>
            new LTEventChapterIconSpriteSetter.IconDef { chapter = new(venue, 0), iconPath = s_Star })];

        panel.Label("Invite", TextStyle.Headline.Left, new Rect(30, 310, 130, 56));
        // The picture starts as a clock, which is neither of the two icons the component can
        // choose from, so a clock still showing means that it hasn't chosen yet.
        var invitation = panel.Object.AddComponent<IAFSpriteState>();
        (invitation.m_Image, invitation.m_AmazonIcon, invitation.m_GenericIcon) =
            (panel.Picture("icon-clock", 190, 338), kit.SpriteOf("icon-gift"), kit.SpriteOf("icon-smile"));
        var words = panel.Label("", TextStyle.Headline, new Rect(300, 310, 400, 56));
        Pane.Localize(words, "Gallery:Links:Settings");
        words.SceneObject.AddComponent<LocalizationStringUpdate>();

        panel.Object.AddComponent<TestNativeMessagingSharer>().m_ShareButton =
            panel.TealButton("Share", new Rect(30, 390, 210, 70)).SceneObject.GetComponent<Button>()!;

        var star = panel.Star(370, 420, 40).SceneObject;
        star.Name = "On top";
        star.AddComponent<ActiveSceneEnabler>();
        // Makes four templates, for 0 to 3 goals, so that the index in the array equals the number
        // of stars. Keep the range starting at 0, or the two drift apart.
        panel.Point("Goals", 570, 420).Object.AddComponent<NumWinConditionsInstantiator>()
            .m_PrefabToInstantiateByNumWinConditions = [.. Enumerable.Range(0, 4).Select(MakeGoals)];
    }

    /// <summary>A star for each goal of a level, as shown in town.</summary>
    private SceneObject MakeGoals(int count)
    {
        // The count is part of the name, and of the look's name below, so that the four templates
        // and their four looks stay apart in the bundle.
        var goals = Pane.Template($"GalleryGoals{count}", kit, 0, 0);
        var look = goals.Object.AddComponent<NeighborhoodStarSetter>();
        look.m_NeighborhoodStarConfig = bundle.Add(
            $"GalleryGoals{count}Look", new NeighborhoodStarUIConfig { m_NeighborhoodStarSprites = [kit.SpriteOf("star-24")] });
        // Spreads the stars evenly about the middle, 60 apart: three land on -60, 0 and 60, two on
        // -30 and 30. Dividing by 2f keeps the half step that whole numbers would drop. With a
        // count of 0 the array is empty.
        look.m_StarImages =
            [.. Enumerable.Range(0, count).Select(i => goals.Picture("star-24-empty", (i - (count - 1) / 2f) * 60, 0))];
        return bundle.Add(goals.Object.Name, goals.Object);
    }

    private static void AddSounds(Pane panel, GalleryParts rules)
    {
        panel.Title("Sounds");
        var trial = panel.Object.AddComponent<TestAudio>();
        panel.TealButton("Effect", new Rect(30, 60, 210, 70)).Clicked.Calls(trial, t => t.PlayEffect);
        panel.TealButton("Tap", new Rect(260, 60, 210, 70)).Clicked.Calls(trial, t => t.PlayTap);
        panel.TealButton("No music", new Rect(490, 60, 210, 70)).Clicked.Calls(trial, t => t.StopMusic);
        panel.TealButton("Begin", new Rect(30, 150, 210, 70)).Clicked.Calls(trial, t => t.StartLoop);
        panel.TealButton("Fade out", new Rect(260, 150, 210, 70)).Clicked.Calls(trial, t => t.StopLoop);
        // The sound belongs to the rules and not to the trial component above: "By name" goes
        // through PlaySound, which needs this field and the event name.
        rules.m_Sound = panel.Object.AddComponent<AudioEventRefSingle>();
        rules.m_Sound.AudioEventName = "event:/sfx/general_ui/coin_fly1";
        panel.TealButton("By name", new Rect(490, 150, 210, 70)).Clicked.Calls(rules, r => r.PlaySound);

        // These two buttons get no click handler here; the component added to each button's object
        // is left to deal with it.
        panel.HoneyButton("Music", new Rect(30, 260, 210, 70)).SceneObject.AddComponent<MusicEnabledComponentButton>();
        panel.HoneyButton("Sound", new Rect(260, 260, 210, 70)).SceneObject.AddComponent<SoundEnabledComponentButton>();
        // ShowNote depends on m_Note, which AddNote sets later in Add.
        panel.GreenButton("A note", new Rect(490, 260, 210, 70)).Clicked.Calls(rules, r => r.ShowNote);

        panel.Label("Frames a second", TextStyle.Headline.Left, new Rect(30, 370, 300, 56));
        var frames = panel.Object.AddComponent<FrameRateCounter>();
        frames.m_Label = panel.Label("", TextStyle.Number, new Rect(330, 370, 100, 56));
        panel.Object.AddComponent<FrameRateCounterSingletonBehaviour>();
        panel.Label("Never seen", TextStyle.Headline, new Rect(450, 370, 260, 56))
            .SceneObject.AddComponent<ResidentDirtyMemoryCounter>();
    }

    private void AddServices()
    {
        var middle = Put("Only one", default);
        middle.AddComponent<TrackPositionOfMainCamera>();
        middle.AddComponent<SingletonByName>();

        var services = SceneObject.Draft("Services");
        m_Roots.Add(services);
        // Not a root: the ball is stored as an asset of its own, and the pooler refers to it by
        // bundle name and asset name. Both are taken from the objects themselves, so a rename
        // can't break the link.
        var ball = SceneObject.Draft("GalleryBall");
        ball.Show(art.SpriteOf("ball"));
        bundle.Add(ball.Name, ball);
        var pools = services.AddComponent<AssetPoolerOnEnable>();
        (pools.m_BundleName, pools.m_AssetNames) = (bundle.Name, [ball.Name]);
        (pools.m_NumLoops, pools.m_MaxRequestsPerTick) = (2, AssetPooler.kDefaultMaxRequestsPerTick);

        // Works on the scheduler placed beside it. The one requirement set it holds names this
        // scene's own bundle.
        var developers = services.AddComponent<CheatBundleAppender>();
        developers.m_Target = services.AddComponent<BundleScheduler>();
        developers.m_Sets = [bundle.Add("GalleryAssetRequirements", new AssetRequirementSet { assetSpecs = [bundle.Name] })];
    }

    /// <summary>
    /// Stores the note as a separate scene in the same bundle and gives the rules its path. It runs
    /// before Add stores the main scene, so the path is in place by then.
    /// </summary>
    private void AddNote(GalleryParts rules)
    {
        var note = Pane.Screen(Note, kit);
        note.Middle("Card", 480, 160).Fill("panel");
        note.Object.AddComponent<OnSceneStackModifiedScenePopper>();
        bundle.AddScene(Note, note.Object);
        rules.m_Note = new AssetPath(bundle.Name, Note);
    }
}
