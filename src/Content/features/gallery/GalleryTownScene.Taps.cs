/*
 * Builds the tap examples of the town page and a separate screen with a column of buttons and two
 * counters. AddTaps takes further cells of the grid through Cell and fills them with Put and
 * Point, so m_Page has to exist before it runs. AddTouch gives an object the circle that taps hit,
 * and LetGive builds on it to make the object react. Cells and the screen land in m_Roots, which
 * Add turns into the scene afterwards.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Objects that stop, turn and hide, targets of taps, and a scrolling strip of buttons.</remarks>
internal sealed partial class GalleryTownScene
{
    private void AddTaps()
    {
        var road = Cell("Waits at a crossing");
        var lorry = Put(road, "lorry", 0, 0, 0.5f).SceneObject;
        var car = lorry.AddComponent<CarMovement>();
        // The waypoints are children of the cell and not of the lorry, because as its children
        // they would shift along with it while it drives.
        car.wayPoints = [Point(road, -60, 0).Transform, Point(road, 0, 0).Transform, Point(road, 60, 0).Transform];
        (car.speed, car.delay, car.onlyStartIfOffscreen, car.fadeTime) = (0.3f, 1, false, 0.4f);
        lorry.AddComponent<RigidBody>().Kind = BodyKind.Kinematic;
        var waits = lorry.AddComponent<MapCar>();
        (waits.detector, waits.carMovement) = (AddTouch(lorry), car);
        var crossing = Put(road, "buoy", 30, -6, 0.4f).SceneObject;
        AddTouch(crossing);
        crossing.AddComponent<RegionSwitch>().switchOccupied = true;

        var street = Cell("Looks where he goes");
        var walker = Point(street, 0, 0);
        var way = walker.AddComponent<CarMovement>();
        // The first and last points share one place, so the route is a closed triangle and
        // starting over needs no jump. It has legs to the right (-60 to 0 to 60) and one to the
        // left (60 to -60), which gives both travelling clips a use.
        way.wayPoints =
        [
            Point(street, -60, 0).Transform, Point(street, 0, -30).Transform, Point(street, 60, 0).Transform,
            Point(street, -60, 0).Transform,
        ];
        (way.speed, way.delay, way.onlyStartIfOffscreen, way.fadeIn, way.fadeOut) = (0.4f, 0.5f, false, false, false);
        var guest = walker.AddComponent<SkeletonAnimation>();
        (guest.Data, guest.m_AnimationName, guest.loop) = (build.Get<MiloContent>().Skeleton, "Traveling", true);
        (guest.Transform.LocalScale, guest.SortingOrder) = (new Vector3(0.2f, 0.2f, 1), 2);
        var turns = walker.AddComponent<SpineTravellingDirection>();
        (turns.animTraveling, turns.animTravelingBack) = ("Traveling", "TravelingBack");

        var season = Cell("By the season");
        // Both drawings stand on one spot under the same tag, and enableIfNotActive tells them
        // apart. Change the tag in both entries together.
        season.AddComponent<TagSelector>().childParams =
        [
            new() { obj = Put(season, "parasol", 0, 0, 0.5f).SceneObject, tags = "4001", enableIfNotActive = true },
            new() { obj = Put(season, "pine", 0, 0, 0.5f).SceneObject, tags = "4001" },
        ];

        var covered = Cell("Takes taps from others");
        LetGive(Put(covered, "sheep").SceneObject);
        var cover = Put(covered, "cloud", 30, -10, 0.5f).SceneObject;
        AddTouch(cover);
        cover.AddComponent<MapTapSink>().mapTapPriority = 1;

        var events = Cell("Taps during an event");
        // The event id sits on the area, while the condition on the buoy gets none, so keep the
        // buoy inside its area.
        var area = Point(events, -30, 0);
        area.AddComponent<MapNIPEventArea>().eventId = 1;
        LetGive(Put(area, "buoy", 0, 0, 0.7f).SceneObject).AddComponent<NIPEventActiveMapCondition>();
        var other = Point(events, 30, 0);
        other.AddComponent<MapVVEEventArea>().eventId = 2;
        LetGive(Put(other, "buoy", 0, 0, 0.7f).SceneObject).AddComponent<VVEActiveMapCondition>();

        var ruled = Put(Cell("Until a rule takes it"), "cargo", 0, 0, 0.6f).SceneObject;
        // The filter and the condition below each get a rule object of their own; setting a value
        // in one leaves the other as it was.
        ruled.AddComponent<SpawnFilter>().spawnFilters = [new() { spawnRule = new() }];
        LetGive(ruled).AddComponent<SpawnRuleMapCondition>().spawnRule = new();
    }

    private static Collider AddTouch(SceneObject thing)
    {
        var touch = thing.AddComponent<CircleCollider>();
        (touch.Radius, touch.Offset, touch.IsTrigger) = (0.25f, new Vector2(0, 0.2f), true);
        return touch;
    }

    /// <summary>
    /// Returns the object it was given, so that a condition can be chained onto the call. It adds a
    /// touch circle without looking for an existing one, so don't pass an object that AddTouch has
    /// already handled.
    /// </summary>
    private static SceneObject LetGive(SceneObject thing)
    {
        AddTouch(thing);
        thing.AddComponent<MapTapReactionButton>();
        thing.AddComponent<TapReactionPunch>();
        return thing;
    }

    /// <summary>Adds a scrolling column of seven buttons, of which four are visible.</summary>
    private void AddButtons()
    {
        var screen = Pane.Screen("Buttons", build.Kit);
        var container = new MapHudColumns(build, screen).AddColumn("Right", 1);
        var item = Pane.Template("GalleryHudButton", build.Kit, MapHudColumns.Width, MapHudColumns.Pitch);
        var view = item.Object.AddComponent<HudItemView>();
        view.m_RootRect = item.Transform;
        item.NumberButton(Tone.Teal, MapHudColumns.Width / 2, 50, 41);
        // The template goes into the bundle and not into m_Roots; the column reaches it through
        // the view.
        bundle.Add(item.Object.Name, item.Object);
        var column = container.SceneObject.AddComponent<GalleryHudColumn>();
        (column.m_Container, column.m_Button) = (container, view);
        AddCounters(screen);
        m_Roots.Add(screen.Object);
    }

    /// <summary>Stars that unfold on a tap, and a letter box that appears when there are letters.</summary>
    private static void AddCounters(Pane screen)
    {
        var bar = screen.Part("Counters", new Rect(0, 0, 240, 90));
        bar.Hang(Vector2.One, new Vector2(-120, 46));
        var stars = bar.Object.AddComponent<TopHud_Stars>();
        stars.m_StarsBarNormal = bar.Picture("star-24", 190, 40).SceneObject;
        var unfolded = bar.Layer("Unfolded");
        // The stars land at x 70, 110, 150 and 190, so the last one takes the place of the single
        // star of the folded bar.
        for (var i = 0; i < 4; i++)
            unfolded.Picture("star-24", 70 + i * 40, 40);
        stars.m_StarsBarExpanded = unfolded.Object;
        // The area spans x 140 to 240 and y 0 to 80, which puts its middle at (190, 40), the
        // position of the single star.
        bar.Part("Touch", new Rect(140, 0, 100, 80)).AsButton().onTapped.Calls(stars, s => s.OnTapped);
        // Sits on the bar and not on the button, since the button is what it shows and hides.
        var letters = bar.Object.AddComponent<TopHud_MailButton>();
        var button = bar.RoundButton(Tone.Cream, "icon-gift", 30, 40, 25);
        button.onTapped.Calls(letters, l => l.OnButtonTapped);
        letters.m_MailButtonEnabledRoots = [button.SceneObject];
    }
}
