/*
 * Drives the player's avatar by taps and queued destinations, and checks her route, her animations
 * and the marks on the places. Begin returns only when the level has started and is not paused;
 * after that, Nell, Figure and Feet read her current entity on each use. Several tests attach a
 * handler to Run.Stepped that checks or measures every frame, so its assertions fail inside
 * whichever Run call advances time. AwaitRest is the usual way to let a route finish before
 * looking at the result. The test about a guest's graphic needs neither a level nor her.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class HeroineTests : PlayTest
{
    private static readonly string[] s_Tables = ["table_1", "table_2", "table_3", "table_4"];
    private static readonly string[] s_Stations = ["bin", "v1_coffee", "v1_bun", "v1_pie", "v1_lemonade", "v1_griddle"];

    /// <summary>Floor area of a table, in its local space.</summary>
    private static readonly Rect s_TableWithChairs = new(-1, -0.24f, 2, 0.48f);

    private static GameEntity Nell => Contexts.sharedInstance.game.GetGroup(GameMatcher.PlayerAvatar).First!;

    private static SkeletonAnimation Figure => Nell.skeleton.animation!;

    /// <summary>
    /// Drops the depth, so distances and table areas are compared on the floor plane only.
    /// </summary>
    private static Vector2 Feet => Nell.view.gameObject!.Transform.Position.AsVector2();

    [Fact]
    public void Taps_wait_in_order_under_their_marks_and_a_place_takes_five()
    {
        Begin(level: 6);
        var stops = new List<string>();
        // Notes places in the order in which they become visited; the id check leaves out visits
        // by anyone else.
        Contexts.sharedInstance.game.GetGroup(GameMatcher.Visited).Entered += (_, place, _, _) =>
        {
            if (place.visited.visitorId == Nell.id.value)
                stops.Add(place.view.gameObject!.Name);
        };

        Tap("v1_pie");
        // Six taps, of which the last must be ignored: five marks and five stops at the bin are
        // expected below.
        for (var i = 0; i < 6; i++)
            Tap("bin");
        Tap("v1_coffee");

        Assert.Equal([1, 5, 1], new[] { "v1_pie", "bin", "v1_coffee" }.Select(CountMarks));
        Picture("marks");
        // Marks go one by one while she works, so three left means that two of the five have gone.
        Run.Until(() => CountMarks("bin") == 3);
        AwaitRest();
        Assert.Equal(["v1_pie", "bin", "bin", "bin", "bin", "bin", "v1_coffee"], stops);
        Run.Wait(0.3);
        Assert.False(Run.Sees(DestinationUtils.CheckMarkAsset));
    }

    [Fact]
    public void Between_all_places_she_takes_a_short_way_and_never_steps_on_furniture()
    {
        Begin(level: 10);
        var furniture = s_Tables.Select(table => Run.Await(table).Transform).ToArray();
        var (last, walked) = (Feet, 0f);
        // Turns her position into each table's local space, where one rectangle fits them all, and
        // adds up the length of her steps in walked.
        Run.Stepped += () =>
        {
            Assert.DoesNotContain(
                furniture, table => s_TableWithChairs.Contains(table.FromWorld(new Vector3(Feet, 0)).AsVector2()));
            (last, walked) = (Feet, walked + Vector2.Distance(last, Feet));
        };

        // Alternates station and table, which makes 4 × 6 × 2 = 48 walks and covers the way from
        // each station to each table.
        foreach (var place in s_Tables.SelectMany(table => s_Stations.SelectMany(station => new[] { station, table })))
        {
            var (start, end) = (Feet, Run.Await($"{place}/Waypoint").Transform.Position.AsVector2());
            // Reset for each walk, since the handler keeps adding to it.
            walked = 0;
            // Sent directly, because a tap on a table would seat the waiting guests.
            DestinationUtils.AddDestinationEntityToQueue(Nell, GameEntityLink.GetLinkedEntity(Run.Await(place))!);
            AwaitRest();

            Assert.True(Vector2.Distance(end, Feet) < 0.001f, $"She does not stand at {place}.");
            // The detour over the straight line may be at most one table width, 2 units: for
            // places 5 apart, she may walk up to 7. The small negative bound allows for rounding.
            Assert.InRange(walked - Vector2.Distance(start, end), -0.01f, s_TableWithChairs.Width);
        }
    }

    [Fact]
    public void She_looks_where_she_goes_holds_what_she_fetches_and_says_when_her_hands_are_full()
    {
        Begin(level: 6);
        Run.Stepped += () =>
        {
            if (Nell is { hasPath2D: true, direction2D.direction2D: var way })
            {
                // Sideways wins over up and down once X exceeds 0.1 either way. A way of (-0.6,
                // 0.8) gives TravelingFastSide, mirrored; (0.05, 1) gives TravelingFastBack, not
                // mirrored.
                var view = MathF.Abs(way.X) > 0.1f ? "Side" : way.Y > 0 ? "Back" : "Front";
                Assert.Equal(
                    ($"TravelingFast{view}", way.X < -0.1f), (Figure.AnimationName, Figure.Transform.Scale.X < 0));
            }
        };

        Fetch("v1_pie");
        Assert.Equal(["HandHold2"], Holds());
        Tap("v1_coffee");
        Run.Wait(0.2);
        // She still carries only the pie, yet the hold differs between standing and walking.
        Assert.Equal(["HandHold1"], Holds());
        Picture("walking");
        AwaitRest();
        Assert.Equal(["HandHold1", "HandHold2"], Holds());
        Assert.True(Run.Sees("avatar/SupplyWithPlate") && Run.Sees("avatar/Supply"));

        // Both hands are taken by pie and coffee, so this third item can only bring up the
        // refusal.
        Fetch("v1_bun");
        Run.Wait(0.3);
        Assert.True(Run.Sees("HandsFull") && Run.Sees("HandsFullTextAnim"));
        Picture("hands-full");
        Run.Until(() => !Run.Sees("HandsFull"), seconds: 3);
    }

    [Fact]
    public void With_empty_hands_she_fidgets_now_and_then_in_the_outfit_that_the_player_owns()
    {
        Begin(level: 1);
        var shown = new List<string>();

        // Samples one frame at a time for 20 seconds and cuts off the last character, so Idle1 is
        // noted as Idle.
        for (var i = 0; i < 20 * Clock.FrameRate; i++, Run.Step())
            shown.Add(Figure.AnimationName![..^1]);

        // Runs of the same name collapse into one entry: Fidget, Fidget, Idle, Idle, Fidget
        // becomes Fidget, Idle, Fidget. Fewer than four such runs fail the test.
        Assert.Equal(
            ["Fidget", "Idle", "Fidget", "Idle"], shown.Where((name, i) => i == 0 || name != shown[i - 1]).Take(4));
        Assert.NotEmpty(Figure.Skeleton!.Skin!.Pictures);
    }

    [Fact]
    public void Without_an_outfit_she_is_as_she_was_drawn()
    {
        Run.Start();
        // Has to happen after Start, when the player exists, and before the level is entered,
        // which is why Begin is not used.
        Player.Player!.AvatarState = null;
        Run.EnterLevel(1);
        Run.Wait(1);

        Assert.Null(Figure.Skeleton!.Skin);
    }

    [Fact]
    public void Work_that_interrupts_a_fidget_goes_on_until_its_time_is_up_or_she_walks_off()
    {
        Begin(level: 1);
        Run.Until(() => Figure.AnimationName!.StartsWith("Fidget", StringComparison.Ordinal));

        Nell.AddPlayerAnimationOverride("ThumbsUp", true, true, 2);
        // Stops just short of the override's 2 seconds; the 0.2 seconds waited later go past them.
        Run.Wait(1.9);
        Assert.Equal(
            ("ThumbsUp", true, true),
            (Figure.AnimationName, Figure.State!.GetCurrent(0)!.Loop, Figure.Transform.Scale.X < 0));
        Run.Wait(0.2);
        Assert.Equal("Idle1", Figure.AnimationName);

        Nell.AddPlayerAnimationOverride("ThumbsUp", false, true, 2);
        // The second override still has its time to run, so only her walking off can end it here.
        Tap("v1_coffee");
        Assert.StartsWith("TravelingFast", Figure.AnimationName);
    }

    [Fact]
    public void Whatever_a_restless_player_does_the_marks_add_up_to_her_route_and_she_gets_through_it()
    {
        // The fixed seed repeats the same sequence of actions in each run.
        var chance = new Random(1);
        (int Width, int Height)[] sizes = [(1600, 1000), (1280, 720), (1024, 768), (2100, 900)];
        string[] places = [.. s_Tables, .. s_Stations];
        Begin(level: 10);
        Run.RegainFocus();
        var marks = Contexts.sharedInstance.game.GetGroup(GameMatcher.CheckedCountInQueueUI);
        // A tap that comes too early has its mark while it waits.
        var early = Contexts.sharedInstance.game.GetGroup(GameMatcher.EarlyTap);
        var framesApart = 0;
        Run.Stepped += () =>
        {
            var stops = (Nell.hasRoute ? Nell.route.destinationInfos.Count : 0) + early.Count;
            var shown = marks.GetEntities().Sum(mark => mark.checkedCountInQueueUI.checkedCountInQueue);
            // Counts frames of disagreement in a row. A match sets it back to 0, so one odd frame
            // passes and a second one fails.
            framesApart = stops == shown ? 0 : framesApart + 1;
            // Marks of guests who leave go in the next frame.
            Assert.True(framesApart < 2, $"{shown} marks for {stops} stops");
        };

        for (var i = 0; i < 300; i++)
        {
            // Looked up anew each round, because a resize can move places on the screen.
            var place = Run.PlaceOf(Run.Await(places[chance.Next(places.Length)]));
            var (width, height) = sizes[chance.Next(sizes.Length)];
            // Three of the 25 values disturb the play; the other 22 are plain taps.
            switch (chance.Next(25))
            {
                case 0:
                    Run.Resize(width, height);
                    break;
                case 1:
                    Run.Do($"press {place.X} {place.Y}", "away", "skip 2", "back", "release", "tap Continue");
                    Run.Settle();
                    break;
                case 2:
                    Run.Drag(place, new Vector2(width, height) / 2, 0.1);
                    break;
                default:
                    Run.Tap(place);
                    break;
            }
            Run.Step(chance.Next(1, 5));
        }

        // Without a route left, the wait below would succeed at once and prove nothing.
        Assert.True(Nell.hasRoute);
        Run.Until(() => !Nell.hasRoute, seconds: 60);
    }

    [Fact]
    public void A_pause_holds_her_in_the_middle_of_a_step()
    {
        Begin(level: 1);
        Tap("v1_coffee");
        Run.Wait(0.2);

        Run.Press(Key.Escape);
        // Lets the pause take hold before her position and animation time are noted; both must
        // then stay exactly equal.
        Run.Step(2);
        var held = (Feet, Figure.State!.GetCurrent(0)!.TrackTime);
        Run.Wait(1.5);
        Assert.Equal(held, (Feet, Figure.State.GetCurrent(0)!.TrackTime));

        Run.Press(Key.Escape);
        // The supply in her hand shows that the interrupted walk went on to its end.
        Run.Await("avatar/Supply");
    }

    [Fact]
    public void A_guest_is_put_on_a_screen_once_his_bundle_is_open()
    {
        Run.Start();
        var root = SceneObject.Create("Guest", transform: new CanvasTransform());
        // Starts inactive, so that its becoming active can serve as the sign that the graphic is
        // ready.
        root.IsActive = false;
        var guest = StaticConfigController.Instance.GetCharacterById(2)!;

        CharacterAssetUtil.CreateCharacterGraphic(guest, skinId: 2, root, "Dance1");
        Run.Until(() => root.IsActive);
        var shown = root.GetComponent<SkeletonGraphic>()!;
        Assert.Equal("Dance1", shown.State!.GetCurrent(0)!.Animation.Name);
        // A second call must reuse the same component, and an unknown animation name must fall
        // back to CinematicIdle.
        CharacterAssetUtil.CreateCharacterGraphic(guest, skinId: 2, root, "Unknown");

        Assert.Equal([shown], root.GetComponents<SkeletonGraphic>());
        Assert.Equal("CinematicIdle", shown.State!.GetCurrent(0)!.Animation.Name);
    }

    /// <summary>
    /// Each case pairs a place that cannot be used at this point in level 1 with the mark it should
    /// show.
    /// </summary>
    [Theory]
    [InlineData("table_4", "StationLockedIndicator")]
    [InlineData("bin", "ActionDeniedIndicator")]
    public void What_cannot_be_done_is_refused_with_a_mark_that_goes_by_itself(string place, string mark)
    {
        Begin(level: 1);

        Tap(place);
        Run.Await(mark, seconds: 2);
        Run.Wait(0.25);
        Picture(mark);

        Assert.False(Nell.hasRoute);
        Run.Until(() => !Run.Sees(mark), seconds: 1);
    }

    /// <summary>
    /// Reads tracks 1 and 2 in that order; a track without an animation yields an empty name, which
    /// the filter drops.
    /// </summary>
    private static IEnumerable<string> Holds() => Enumerable.Range(1, 2)
        .Select(track => Figure.State!.GetCurrent(track)?.Animation.Name ?? "")
        .Where(name => name.StartsWith("HandHold", StringComparison.Ordinal));

    private void Begin(int level)
    {
        Run.Start();
        Run.EnterLevel(level);
        Run.BeginShift();
        // Waits for play to be open, because a tap before that would only be stored as an early
        // one.
        Run.Until(() => Contexts.sharedInstance.game is { isLevelStarted: true, isPaused: false });
    }

    /// <summary>
    /// Aims at the centre of the collider, which need not be where the object's own origin lies.
    /// </summary>
    private void Tap(string place) =>
        Run.Tap(Run.PlaceOf(GameEntityLink.GetLinkedEntity(Run.Await(place))!.tappable.collider!.Bounds.Centre));

    private void Fetch(string station)
    {
        Tap(station);
        AwaitRest();
    }

    /// <summary>
    /// The two extra frames let the effects of her arrival appear. If she has no route, only those
    /// frames pass.
    /// </summary>
    private void AwaitRest()
    {
        Run.Until(() => !Nell.hasRoute);
        Run.Step(2);
    }

    /// <summary>
    /// The first visit shows the check mark and later ones are named Visit 2 to Visit 5, so five
    /// visits count as 4 + 1.
    /// </summary>
    private int CountMarks(string place) =>
        Enumerable.Range(2, 4).Count(visit => Run.Sees($"{place}/Visit {visit}"))
        + (Run.Sees($"{place}/{DestinationUtils.CheckMarkAsset}") ? 1 : 0);
}
