/*
 * Drives the running town and checks how its characters turn up, walk, speak, ride and behave in
 * scenes. A test that needs a certain player sets Options before it calls StartInTown; then it
 * fetches characters by name with Find, places them by hand and lets time pass through Run until a
 * state is reached. People, Bubbles and Find ask the live game at each call, so a loop sees
 * changes, while a value kept in a variable can grow old.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests the town's inhabitants.</summary>
public sealed class PeopleTests : PlayTest
{
    private static List<MapCharacter> People => MapCharacterManager.Instance!.GetActiveCharacters();

    [Fact]
    public void The_cast_is_there_within_two_seconds_also_on_a_second_visit()
    {
        Run.StartInTown();
        Check();
        Run.EnterLevel(1);
        Run.EndShift(1);
        Run.GoThroughOutro();
        CloseTasks();
        Check();

        void Check()
        {
            // The quest log may cover the town.
            Run.Until(static () => MapStreamingManager.InstanceExists && !MapStreamingManager.Instance!.IsInitialLoad);
            // The two seconds count from the end of the initial load and not from the start of the
            // town.
            Run.Wait(2);
            var here = People.Where(static one => one.Hardpoint != null).Select(static one => one.SceneObject.Name);
            // Except yields the expected names that are missing, so further people do no harm and
            // a failure tells who is absent.
            Assert.Empty(new[] { "nell", "odette", "milo", "victor", "finn", "admiral", "gull" }.Except(here));
        }
    }

    [Fact]
    public void Birds_cry_when_they_fly_up_and_the_surf_is_always_heard()
    {
        const int seconds = 120;
        Run.StartInTown();
        var heard = new List<string>();
        // Attached once the town has started, so the counts below cover the 120 seconds of waiting
        // and not the start itself.
        AudioManager.Instance.Asked += heard.Add;
        Run.Wait(seconds);
        Assert.InRange(heard.Count(static sound => sound.EndsWith("/gull_leaves", StringComparison.Ordinal)), 5, 40);
        // Integer division makes this 17 to 40 sounds in 120 seconds, which is one every three to
        // seven seconds on average.
        Assert.InRange(heard.Count(static sound => sound.EndsWith("/surf", StringComparison.Ordinal)), seconds / 7, seconds / 3);
    }

    [Fact]
    public void Nobody_walks_through_houses_or_over_water_and_no_two_share_a_spot()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        var (grid, walks) = (MapPathfinder.Instance!.PathingGrid!, 0);
        for (var second = 0; second < 240; second++)
        {
            Run.Wait(1);
            // People without a spot are left out first, because two nulls would count as the same
            // spot in the check for duplicates.
            var spots = People.Select(static one => one.Hardpoint).Where(static spot => spot != null).ToList();
            Assert.Distinct(spots);
            foreach (var walker in People.Where(static one =>
                one.IsPathing && one.pathingLayer == PathingChunk.LayerType.Walk))
            {
                walks++;
                var place = walker.Transform.Position.AsVector2();
                // Spots may be directly in front of a house, or on a bench.
                var isNearSpot = Runtime.Scenes.FindAll<MapHardpoint>(withInactive: true)
                    .Exists(spot => Vector2.Distance(spot.Transform.Position.AsVector2(), place) < 1.6f);
                Assert.True(isNearSpot || IsNearFreeGround(grid, place), $"{walker.SceneObject.Name} at {place}");
            }
        }
        // Guards against an empty pass, since the checks above say nothing if nobody walks. The
        // count is of samples, one per walker and second: somebody under way at ten checks adds
        // ten.
        Assert.True(walks > 50);
    }

    [Fact]
    public void Two_who_go_the_same_way_do_not_walk_as_one_figure()
    {
        Run.StartInTown();
        Run.Wait(1);
        var start = new Vector2(-3, -3);
        MapCharacter[] walkers = [Find("nell"), Find("milo")];
        // Nell starts at x = -3 and Milo at -2.9, both bound along the same line for x = 5. With
        // equal pace they would stay 0.1 apart and look like one figure, so the gap of more than
        // 0.7 asked for below has to grow on the way.
        foreach (var (i, walker) in walkers.Index())
        {
            walker.WarpTo(start + new Vector2(0.1f * i, 0));
            walker.FollowPath([start + new Vector2(8, 0)], fastForwardIfOffscreen: false, null);
        }
        Run.Wait(3);
        // Both must still be under way, or the gap could come from one of them having stopped.
        Assert.All(walkers, static walker => Assert.True(walker.IsPathing));
        Assert.True(Math.Abs(walkers[0].Transform.Position.X - walkers[1].Transform.Position.X) > 0.7f);
    }

    [Fact]
    public void Two_who_meet_do_not_walk_through_each_other()
    {
        Run.StartInTown();
        Run.Wait(1);
        var (start, nell, milo) = (new Vector2(-3, -3), Find("nell"), Find("milo"));
        // Seventeen points at steps of 0.5 lead from x = -3 to x = 5. Nell gets them in this order
        // and Milo in reverse, so the two meet head-on on one line.
        Vector2[] way = [.. Enumerable.Range(0, 17).Select(i => start + new Vector2(0.5f * i, 0))];
        (nell.Transform.Position, milo.Transform.Position) = (new Vector3(way[0], 0), new Vector3(way[^1], 0));
        nell.FollowPath([.. way], fastForwardIfOffscreen: false, null);
        milo.FollowPath([.. way.Reverse()], fastForwardIfOffscreen: false, null);
        Run.Until(() => nell.Transform.Position.X > milo.Transform.Position.X);
        // The wait ends once Nell's X has passed Milo's, which is when they are side by side. The
        // distance in Y at that moment is the room they give each other.
        Assert.True(Math.Abs(nell.Transform.Position.Y - milo.Transform.Position.Y) > 0.3f);
    }

    [Fact]
    public void A_tapped_person_says_a_line_and_two_never_speak_at_once()
    {
        Run.StartInTown();
        Run.Wait(4);
        Run.Tap(Run.PlaceOf(Find("odette").Transform.Position + new Vector3(0, 0.6f, 0)));
        Run.Until(() => Bubbles.Count > 0);
        Run.Wait(0.5);
        Picture("people-odette");
        Assert.StartsWith("odette", Bubbles.Single().SceneObject.Parent!.Parent!.Name);

        foreach (var one in People.ToArray())
            one.QueueSpeechBubble("town:nell:1", 1);
        var speakers = new HashSet<string>();
        // All have a line queued at the same time, which is the hardest case for taking turns. The
        // loop allows 60 steps per person and looks after each step, so an overlap of a single
        // step is caught.
        for (var i = 0; i < 60 * People.Count; i++)
        {
            Run.Step();
            Assert.InRange(Bubbles.Count, 0, 1);
            speakers.UnionWith(Bubbles.Select(static bubble => bubble.SceneObject.Parent!.Name));
        }
        // Zero bubbles is allowed in each step, so without this line a silent town would pass.
        Assert.NotEmpty(speakers);
    }

    [Fact]
    public void A_click_is_for_whoever_stands_in_front_of_the_noticeboard_and_not_for_who_passes_behind_it()
    {
        Options = Options with { Player = "1-3-5" };
        Run.StartInTown();
        Run.Wait(1);
        var board = Run.Await("notice-bench").Transform.Position;
        var odette = Find("odette");
        Click(0.3f);
        Run.AwaitScene("MapCatalogModal");
        // The catalogue has to be closed and the map on top again before the second click, which
        // would otherwise land on the catalogue.
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Wait(1);
        Click(-0.3f);
        Run.Until(() => Bubbles.Count > 0);

        // Taps the same point of the board each time and changes only where Odette stands. At +0.3
        // in Y she is behind the board and the catalogue opens; at -0.3 she is in front and
        // answers with a bubble. The step in between gives the game a frame with her in the new
        // place.
        void Click(float height)
        {
            odette.WarpTo(board.AsVector2() + new Vector2(0, height));
            Run.Step();
            Run.Tap(Run.PlaceOf(board + new Vector3(0, 0.7f, 0)));
        }
    }

    /// <summary>The clock strikes.</summary>
    [Fact]
    public void A_startled_gull_does_not_stay_in_the_air()
    {
        Run.StartInTown();
        Run.Wait(1);
        var gull = Find("admiral");
        gull.FollowPath([new(4, 3)], fastForwardIfOffscreen: false, null);
        Run.Until(() => Vector2.Distance(gull.Transform.Position.AsVector2(), new(4, 3)) < 0.1f, 30);
        Run.Wait(0.5);
        // Arriving must not end the flight. Half a second after the gull reached (4, 3) it is
        // still pathing, and when it stops it has to sit exactly on a hardpoint.
        Assert.True(gull.IsPathing);
        Run.Until(() => !gull.IsPathing, 30);
        Assert.Equal(gull.Hardpoint!.Transform.Position.AsVector2(), gull.Transform.Position.AsVector2());
    }

    [Fact]
    public void The_train_takes_somebody_from_its_stop_to_the_bandstand()
    {
        Options = Options with { Player = "pizzeria" };
        Run.StartInTown();
        MapSceneManager.Instance.SetGroupState("train", "teal", GroupTransition.TransitionSpeed.Instant);
        var train = Runtime.Scenes.FindAll<MapPathwayFollower>().Find(static one => one.SceneObject.Name == "Train")!;
        Look(train.Transform.Position);
        Run.Wait(3);
        Picture("people-train");
        var rider = Find("odette");
        // The character happens to stand at the stop.
        var stop = Runtime.Scenes.Find<MapPathwayActionCharacterLoader>()!;
        Run.Until(
            () =>
            {
                // Asked before the warp, so that nobody is pulled back to the stop once a seat is
                // taken. Until then each check puts Odette at the stop again, because she may
                // wander off before the train comes.
                if (train.Seats.Any(static seat => seat.IsOccupied))
                    return true;
                rider.WarpTo(stop.Transform.Position.AsVector2());
                return false;
            },
            200);
        Run.Wait(3);
        Picture("people-rider");
        Run.Until(() => !train.Seats.Any(static seat => seat.IsOccupied), 200);
        Run.Step();
        // An empty seat is not enough: the rider must also be released from the seat's control, or
        // she could not walk on by herself.
        Assert.False(rider.isPathwaySeatControlled);
    }

    [Fact]
    public void The_lorry_waits_while_somebody_crosses_the_lane()
    {
        Run.StartInTown();
        var lorry = Runtime.Scenes.Find<MapCar>()!.Transform;
        // The side with the largest Y is where Odette starts, so at the end her region has to be
        // the one called "south".
        var crossing = Runtime.Scenes.FindAll<RegionSwitch>().MaxBy(static side => side.Transform.Position.Y)!;
        // The lorry drives towards smaller X. Sending Odette off when it is 3 to 3.4 short of the
        // crossing makes it arrive while she is in the lane.
        Run.Until(() => lorry.Position.X - crossing.Transform.Position.X is > 3 and < 3.4f, 200);
        Find("odette").GotoAndBeginHardpoint(crossing.GetComponent<MapHardpoint>()!, warpToHardpoint: true);
        Run.Until(() => crossing.switchOccupied);
        var standing = 0;
        while (crossing.switchOccupied)
        {
            var before = lorry.Position;
            Run.Step();
            // Counts the steps in which the lorry did not move at all; merely slowing down adds
            // nothing.
            standing += lorry.Position == before ? 1 : 0;
        }
        Assert.True(standing > 10, $"It stood for {standing} frames.");
        // The lorry must also drive on afterwards, so one that stopped for good fails here.
        Run.Until(() => lorry.Position.X < crossing.Transform.Position.X);
        Assert.Equal("south", Find("odette").currentSpawnRule!.spawnRegionName);
    }

    [Fact]
    public void In_a_scene_a_neighbour_walks_up_and_only_who_is_in_the_way_leaves()
    {
        Options = Options with { Player = "1-3-1" };
        Run.StartInTown();
        Run.Wait(2);
        var pond = MapSceneManager.Instance.GetGroupSelectors("pond")!.First().Transform.Position;
        Look(pond);
        var (otis, nell) = (Find("otis"), Find("nell"));
        otis.WarpTo(pond.AsVector2() + new Vector2(-1, -2));
        nell.WarpTo(pond.AsVector2() + new Vector2(3, -2));
        Run.Do("play q202_outro");
        var (longest, before) = (0f, otis.Transform.Position);
        Run.Until(
            () =>
            {
                // Keeps the longest move between two checks. The range at the end uses both
                // bounds: above 0.001 Otis has moved at all, and up to 0.35 he has walked and not
                // jumped to his place.
                longest = Math.Max(longest, Vector3.Distance(before, otis.Transform.Position));
                before = otis.Transform.Position;
                // Nell stands 3 to the right of the pond, out of the way, and so must stay active
                // until the first bubble.
                Assert.True(nell.SceneObject.IsActive);
                return Bubbles.Count > 0;
            },
            20);
        Picture("people-scene");
        Assert.InRange(longest, 0.001f, 0.35f);
    }

    /// <summary>In a close-up, somebody half transparent looks like a ghost.</summary>
    [Theory]
    [InlineData("q106_outro")]
    [InlineData("q404_outro")]
    public void The_cast_of_a_scene_does_not_fade_in(string scene)
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Run.Wait(2);
        Run.Do($"play {scene}");
        Run.Until(
            () =>
            {
                foreach (var one in People.Where(static one => one.isQuestCutsceneControlled))
                {
                    // Checked again and again until the first bubble, since a fade would show only
                    // for a moment. A character without a skeleton has no opacity to check and
                    // passes.
                    var figure = one.SceneObject.FindBelow<SkeletonAnimation>();
                    Assert.True(figure == null || figure.Colour.A == 1, $"{one.SceneObject.Name} is transparent.");
                }
                return Bubbles.Count > 0;
            },
            20);
    }

    [Fact]
    public void After_the_choice_of_a_look_people_are_there_again_when_the_camera_moves_on()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        MapSceneManager.Instance.BeginMapGroupSelection(
            "diner_terrace", "", 0, false, GroupTransition.TransitionSpeed.Short, null);
        Run.AwaitScene("MapGroupSelect");
        Run.Until(() => !People.Exists(IsShown));
        Run.Tap("Cancel");
        Run.Until(() => People.Exists(IsShown), what: "the people");
        // Twenty looks, 0.1 seconds apart, follow the return for about two seconds. Opacity may be
        // 0 or 1 but nothing between, so people may come back at different times but may not fade
        // in.
        for (var i = 0; i < 20; i++)
        {
            Picture($"people-return-{i:00}");
            Run.Wait(0.1);
            Assert.DoesNotContain(People, static one => OpacityOf(one) is > 0 and < 1);
        }

        // Swimmers do not count, so one that stays visible cannot hold up the wait for a town
        // without people.
        static bool IsShown(MapCharacter one) =>
            one.SceneObject.IsActive && one.pathingLayer != PathingChunk.LayerType.Swim && OpacityOf(one) > 0;

        // A character without a skeleton counts as opaque, so it can never look half faded.
        static float OpacityOf(MapCharacter one) =>
            one.SceneObject.FindBelow<SkeletonAnimation>() is var figure && figure != null ? figure.Colour.A : 1;
    }

    [Fact]
    public void Who_has_just_spoken_stays_to_see_the_next_scene()
    {
        Run.StartInTown();
        Run.Do("play q102_intro", "tap Next", "tap Next");
        Run.Until(static () => !MapSceneManager.Instance.IsCutsceneInProgress);
        var nell = Find("nell");
        // Taken after the first scene has ended. From here to the first bubble of the second
        // scene, Nell may be neither hidden nor moved, not even slightly.
        var place = nell.Transform.Position;
        Run.Do("play q102_outro");
        Run.Until(
            () =>
            {
                Assert.True(nell.SceneObject.IsActive);
                Assert.Equal(place, nell.Transform.Position);
                return Bubbles.Count > 0;
            },
            20);
    }

    [Fact]
    public void Who_gets_other_clothes_while_hidden_by_a_scene_goes_on_in_them()
    {
        const int sunday = 3002;
        Run.StartInTown();
        Run.Wait(2);
        var milo = (SpineSkinnedMapCharacter)Find("milo");
        milo.PlayOverrideAnimation("Dance", 1, loop: true);
        // Kept to tell when the new clothes are on: the skin comes with another skeleton object,
        // and the wait below ends when it has replaced this one. That must happen before the
        // hiding ends, as the test is about a change made out of sight. The new skeleton then has
        // to carry on with "Dance".
        var before = milo.skeletonAnimation!;
        milo.BeginCutsceneHide();
        milo.UpdateSkin(sunday);
        Run.Until(() => milo.skeletonAnimation != before);
        milo.EndCutsceneHide();
        Run.Wait(0.5);
        Assert.Equal("Dance", milo.skeletonAnimation!.AnimationName);
    }

    private static List<MapSpeechBubble> Bubbles => Runtime.Scenes.FindAll<MapSpeechBubble>();

    private static MapCharacter Find(string name) => MapCharacterManager.Instance!.FindCharacter(name)!;

    /// <summary>
    /// Moves the camera in X and Y and keeps its own Z, so that any position on the map can be
    /// passed.
    /// </summary>
    private static void Look(Vector3 place) =>
        Runtime.Drawing.MainCamera!.Transform.Position = place with { Z = Runtime.Drawing.MainCamera!.Transform.Position.Z };

    /// <summary>
    /// Tries nine points, the place itself and those 0.25 around it, and is content with one whose
    /// Walk weight is not the maximum. A walker may therefore brush an edge. A cell without a chunk
    /// yields null, which does not equal false, and so is not free ground.
    /// </summary>
    private static bool IsNearFreeGround(MapPathingGrid grid, Vector2 place) =>
        (from x in new[] { -0.25f, 0, 0.25f }
         from y in new[] { -0.25f, 0, 0.25f }
         select grid.FindNode(place + new Vector2(x, y))).Any(static cell =>
            cell.chunk?.IsMaxLayerWeight(PathingChunk.LayerType.Walk, cell.position.X, cell.position.Y) == false);
}
