/*
 * Drives the running game through its town map the way a player would, with taps, drags, wheel and
 * keys, and checks what is then on screen, where the camera stands and which scene is on top. A
 * test first replaces Options if it needs another player or date, then calls StartInTown, acts
 * through Run, and lets game time pass before it looks. Expected positions come from the camera:
 * ToWorld turns pixels into town coordinates, and Place and Middle are read anew at each use.
 * Waits and polling matter, since glides, squashes and scene changes take several frames. A few
 * tests reach into the managers directly to set up a state or to listen to callbacks.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class TownTests : PlayTest
{
    /// <summary>
    /// Tolerance in world units for positions that went through a screen-to-world conversion. It
    /// has to stay a constant, because the relational patterns in the test of the corners accept
    /// nothing else.
    /// </summary>
    private const float Hair = 0.06f;

    private static Camera Camera => Runtime.Drawing.MainCamera!;

    private static Vector2 Place => Camera.Transform.Position.AsVector2();

    /// <summary>
    /// Computed from the current display size at each call, so it follows Run.Resize. A value kept
    /// from before a resize would no longer be the centre.
    /// </summary>
    private static Vector2 Middle => new Vector2(Runtime.Display.Size.Width, Runtime.Display.Size.Height) / 2;

    private static MapInput Input => MapSceneManager.Instance.mapInput!;

    [Fact]
    public void The_town_follows_the_finger_glides_on_and_is_found_there_again()
    {
        Run.StartInTown();
        Picture("town");
        Assert.Equal(MusicManager.MusicState.Map, MusicManager.Instance.CurrentMusicState);
        // The town point under the finger before the drag. If the town follows exactly, the same
        // point lies under the finger's last position afterwards.
        var held = ToWorld(Middle);

        Run.Drag(Middle, Middle + new Vector2(-240, 90));
        // Must be read before any waiting, because the glide starts from here. The finger went
        // left and up, so the camera goes right and down, and gliding on means a larger X and a
        // smaller Y than this.
        var released = Place;
        Assert.True(Vector2.Distance(held, ToWorld(Middle + new Vector2(-240, 90))) < Hair);
        Run.Wait(1);
        var rest = Place;
        Run.Wait(1);

        Assert.True(rest.X > released.X + 0.5f && rest.Y < released.Y);
        // Exact equality after another second shows that the glide has ended and does not merely
        // creep. The same value is then expected after a restart, so it must be a resting
        // position.
        Assert.Equal(rest, Place);
        Assert.Equal("Map", Run.TopScene);
        Run.Restart();
        Run.StartInTown();
        Assert.Equal(rest, Place);
    }

    /// <remarks>New players click the word as often as the picture.</remarks>
    [Theory]
    [InlineData("Shop/Label", "GlobalStore")]
    [InlineData("HudSecretMenuButton/Label", "SecretMenuModal")]
    public void The_name_below_a_button_can_be_clicked_too(string name, string window)
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();

        Run.Tap(Run.Await(name));

        Run.AwaitScene(window);
    }

    [Theory]
    [InlineData("icon-shop", "GlobalStore")]
    [InlineData("PlayButton/Play", "LevelIntro")]
    public void A_click_while_a_request_is_answered_still_opens_its_window(string button, string window)
    {
        Options = Options with { Player = "1-2-1" };
        Run.StartInTown();
        Run.Await("icon-gear");
        // Input has to be enabled before the push below. Otherwise the tap could meet a hold left
        // from starting up, and the test would not show what its own hold does.
        Run.Until(() => !MapSceneManager.Instance.GetIsMapInputDisabled());

        // The tap falls wholly between push and pop, so the map's input is disabled while the
        // button is clicked. The button must react all the same.
        Input.PushDisable();
        Run.Tap(button);
        Input.PopDisable();

        Run.AwaitScene(window);
    }

    [Fact]
    public void The_list_of_stars_closes_with_escape_and_under_a_window()
    {
        Options = Options with { Player = "1-1-3" };
        Run.StartInTown();
        var counter = Run.Await(StaticCurrencyHud.Stars);

        Run.Tap(counter);
        Run.Await("Unfolded");
        Run.Press(Key.Escape);
        Run.Until(() => !Run.Sees("Unfolded"));
        Assert.Equal("Map", Run.TopScene);

        // A click on a building beside the list does not enter it.
        Run.Tap(counter);
        Run.Await("Unfolded");
        Run.Wait(0.3);
        Run.Tap(Run.Find("Venue 1")!);
        Run.Until(() => !Run.Sees("Unfolded"));
        // Entering a building takes time. Without this wait the next check would pass before a
        // wrongly opened scene could appear.
        Run.Wait(1);
        Assert.Equal("Map", Run.TopScene);

        Run.Tap(counter);
        Run.Await("Unfolded");
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        // Checked at once and not polled: the list must already be gone when the window is on top.
        Assert.False(Run.Sees("Unfolded"));
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Settle();

        Run.Tap(counter);
        Run.Await("Unfolded");
        Run.Wait(0.3);
        Run.Tap(Run.PlaceOf(Run.Find("Quests")!));
        Run.AwaitScene("ProgressModal");
    }

    [Fact]
    public void Stars_are_offered_for_what_they_can_buy_now()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Tap(StaticCurrencyHud.Stars);
        Run.Tap("Spend stars");
        Run.AwaitScene("SpendStarsModal");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.Settle();

        // Pays exactly the present balance of currency 7, which leaves zero. The list still
        // unfolds then, but without the offer that was tapped above.
        Player.PayCosts([new ItemQuantity(AwardableItemType.Currency, 7, Player.GetCurrencyBalance(7))]);
        Run.Tap(StaticCurrencyHud.Stars);
        Run.Await("Unfolded");
        Assert.False(Run.Sees("Spend stars"));
    }

    /// <summary>Otherwise players spend all their stars, and cannot go on with the story.</summary>
    [Theory]
    [InlineData("diner", "sandcastle", "5")]
    [InlineData("1-1-2", "diner_terrace", null)]
    [InlineData("1-2-3", "sandcastle", "6 after level 3 of chapter 2")]
    public void Only_beside_looks_for_spare_stars_players_see_what_the_story_needs_next(
        string player, string place, string? price)
    {
        Options = Options with { Player = player };
        Run.StartInTown();
        MapSceneManager.Instance.BeginMapGroupSelection(
            MapManager.GetMapItemGroupIdFromName(place), 0, 0, true, GroupTransition.TransitionSpeed.Full, null);
        Run.AwaitScene("MapGroupSelect");
        Run.Await("Confirm");
        Run.Wait(2);
        // A null price means that the hint must be absent. The wait before it gives a wrong hint
        // time to show up, since an absence checked too early proves nothing.
        Assert.Equal(price is not null, Run.Sees("For the story"));
        // Only the end of the text is compared, so the words before the price may change without
        // breaking this.
        if (price is not null)
            Assert.EndsWith(price, Run.Text("For the story"));
    }

    [Fact]
    public void Quick_taps_ring_the_bell_of_the_strength_tester()
    {
        // It is covered by fog at first.
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        var game = Runtime.Scenes.Find<HammerGameTap>(withInactive: true)!;
        MapSceneManager.Instance.SetGroupState("hammer", "standing", GroupTransition.TransitionSpeed.Instant);
        // Takes over X and Y only. The camera keeps its own Z, so its distance from the flat town
        // stays the same.
        Camera.Transform.Position = game.Transform.Position with { Z = Camera.Transform.Position.Z };
        Run.Wait(1);

        // One tap alone lifts the weight part of the way, and two seconds after it the game is no
        // longer in its tapping state. That makes the quick series below start from rest.
        Run.Tap(game.SceneObject);
        Run.Wait(0.4);
        Assert.InRange(game.currentHeight, 0.3f, 0.7f);
        Run.Wait(1.6);
        Assert.False(game.isTapping);
        // Taps follow each other after 0.05 seconds, far sooner than a single tap takes to die
        // down, so their effect can add up. The limit of 25 ends the loop if victory never comes,
        // and the assertion below then fails.
        for (var i = 0; i < 25 && !game.isVictory; i++)
        {
            Run.Tap(game.SceneObject);
            Run.Wait(0.05);
        }
        Picture("town-bell");

        Assert.True(game.isVictory);
        Run.Until(() => !game.isTapping);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(200, true)]
    public void Strings_of_lights_and_other_flags_come_in_winter(int daysLater, bool areThere)
    {
        Options = Options with { Player = "diner" };
        // The clock is moved before the town starts, so the town is built on the later day. 200
        // days are 17,280,000 seconds; 0 leaves the date alone.
        Options.Time.Advance(TimeSpan.FromDays(daysLater).TotalSeconds);
        Run.StartInTown();
        Run.Wait(1);

        foreach (var name in new[] { "lights-long", "bunting-winter" })
            Assert.Equal(areThere, Runtime.Scenes.FindAll<SpriteRenderer>().Exists(shown => IsOf(shown, name)));
        Picture($"town-after-{daysLater}-days");
    }

    [Fact]
    public void The_far_ends_of_the_island_fill_as_the_camera_comes()
    {
        Run.StartInTown();
        // Shows that the house is not there from the start. Without this the last assertion would
        // pass even if everything were loaded at once.
        Assert.DoesNotContain(Runtime.Scenes.FindAll<SpriteRenderer>(), shown => IsOf(shown, "gull-house-default"));

        // The finger goes right and up, so the camera goes left and down. Eight drags are meant to
        // reach the end of the town from the starting view.
        for (var i = 0; i < 8; i++)
            Run.Drag(Middle, Middle + new Vector2(500, 300), seconds: 0.2);
        Run.Wait(1);
        Picture("town-west");

        Assert.Contains(Runtime.Scenes.FindAll<SpriteRenderer>(), shown => IsOf(shown, "gull-house-default"));
    }

    [Fact]
    public void A_part_of_the_town_that_is_damaged_leaves_the_rest_alive()
    {
        // Has to happen before the town starts, so that the game meets the spoiled bundle when it
        // loads that part.
        File.WriteAllText(Install().PathOf("bundle_map_chunk_farm"), "noise");
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        // Collects every answer, so the comparison with a list of one also catches a callback that
        // is called twice or not at all.
        var answers = new List<SuccessFailCancel>();

        MapSceneManager.Instance.BeginMapGroupSelection(
            "fields", null, 0, false, GroupTransition.TransitionSpeed.None, answers.Add);
        Run.Wait(1);

        Assert.Equal([SuccessFailCancel.Failure], answers);
        Run.Drag(Middle, Middle + new Vector2(-200, 0));
        Assert.True(Place.X > 1);
        Run.Tap("Venue 1");
        Run.AwaitScene(ScenePaths.kChapterMenu.name!);
        // Surviving is not enough: the damage must also have been reported as an error.
        Assert.NotEmpty(TakeErrors());
    }

    [Fact]
    public void Coins_in_the_fountain_are_counted()
    {
        Run.StartInTown();
        MapSceneManager.Instance.SetGroupState("fountain", "jet", GroupTransition.TransitionSpeed.Instant);
        Run.Wait(0.5);
        var coin = Runtime.Scenes.Find<TapReactionSpineFidgetWithCounter>()!;

        Run.Tap("fountain");
        Run.Wait(0.2);
        Picture("town-wish");
        // Read 0.2 seconds after the tap, while the animation it started is still playing. The
        // counter is compared only after the second tap.
        Assert.Equal("Wish", coin.SceneObject.FindBelow<SkeletonAnimation>()!.AnimationName);
        Run.Wait(1);
        Run.Tap("fountain");
        Run.Wait(0.2);

        Assert.Equal("2", coin.CounterTextMeshPro.Text);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Wheel_and_pinch_zoom_around_the_pointer_and_stop_at_both_ends(bool byWheel)
    {
        Run.StartInTown();
        var pointer = Middle + new Vector2(200, -100);
        var held = ToWorld(pointer);

        // The view starts at a half height of 8. With the factor of 1.15 for each step that the
        // test of the wheel's turns expects, eight steps would lead to 8 / 3.06 = 2.6, so a result
        // of exactly 5 shows the near limit. Twelve steps back would give 5 * 5.35 = 26.8, which
        // is cut to 11.5.
        Zoom(steps: 8, from: 60, to: 400);
        Assert.Equal(5, Camera.HalfHeight);
        Assert.True(Vector2.Distance(held, ToWorld(pointer)) < Hair);
        Picture("town-near");

        // Fingers at the same position have a distance of zero, which must not be a divisor.
        Zoom(steps: -12, from: 400, to: 0);
        Assert.Equal(11.5f, Camera.HalfHeight);
        Picture("town-far");

        // The wheel uses only the steps and the pinch only the two distances, so both must be
        // large enough to run into the limit. The wait lets the zoom come to rest before the exact
        // comparison.
        void Zoom(float steps, float from, float to)
        {
            if (byWheel)
                Run.Wheel(pointer, steps);
            else
                Run.Pinch(pointer, from, to);
            Run.Wait(1.5);
        }
    }

    [Fact]
    public void Turns_of_the_wheel_add_up_however_closely_they_follow_each_other()
    {
        Run.StartInTown();
        // The pause grows from 0 to 8 frames, so the first turns come with no frame between them
        // and the later ones while the zoom may still be moving.
        for (var pause = 0; pause < 9; pause++)
        {
            Run.Wheel(Middle, 0.25f);
            Run.Step(pause);
        }
        Run.Wait(1);

        // Nine quarter turns are 2.25 steps: 8 / 1.15^2.25 is about 5.84, still above the near
        // limit of 5. One lost quarter would give 6.05, well outside the tolerance.
        Assert.Equal(8 / Math.Pow(1.15, 9 * 0.25), Camera.HalfHeight, tolerance: 0.01);
    }

    [Theory]
    [InlineData(1024, 768, 8)]
    [InlineData(1600, 1000, -8)]
    [InlineData(2520, 1080, 8)]
    [InlineData(2520, 1080, -8)]
    public void The_view_comes_back_into_town_from_every_corner_and_after_the_window_has_changed(
        int width, int height, int zoom)
    {
        Run.StartInTown();
        Run.Wheel(Middle, zoom);
        Run.Wait(1);
        foreach (var corner in new Vector2[] { new(1, 1), new(-1, 1), new(-1, -1), new(1, -1) })
        {
            // Back to a known size for each corner, so that Middle is (450, 450). For the corner
            // (1, 1) the finger goes from (550, 550) to (10, 10), which stays inside the window
            // and pushes the view towards that corner.
            Run.Resize(900, 900);
            Run.Step();
            for (var i = 0; i < 8; i++)
                Run.Drag(Middle + corner * 100, Middle - corner * 440, seconds: 0.2);
            Run.Wait(1.5);
            // Bounded on both sides: the corner of the view must neither stick out of the town nor
            // stop short of its edge.
            Assert.InRange(Overhang(corner).X, -Hair, Hair);
            Assert.InRange(Overhang(corner).Y, -Hair, Hair);

            Run.Resize(width, height);
            Run.Wait(1.5);
            // Only the upper bound counts here, since the view may lie further inside after the
            // resize. Two opposite corners together cover all four edges.
            Assert.True(Overhang(corner) is { X: < Hair, Y: < Hair } && Overhang(-corner) is { X: < Hair, Y: < Hair });
        }
    }

    [Theory]
    [InlineData("Venue 1")]
    [InlineData("Venue 1 sign")]
    public void The_diner_gives_then_shows_its_levels_and_the_town_waits_behind_them(string tapped)
    {
        Run.StartInTown();
        var diner = Run.Await("Venue 1");
        var size = diner.Transform.LocalScale;

        Run.Tap(tapped);
        // The squash is brief, so it is polled from the moment of the tap instead of being checked
        // after a wait.
        Run.Until(() => IsSquashed(diner, size), seconds: 0.2);
        Run.AwaitScene(ScenePaths.kChapterMenu.name!);
        Assert.Equal(1, LevelSelectionController.Instance.GetSelectedVenueId());
        // Drag and wheel must have no effect while the menu is open. The camera is therefore
        // expected exactly at the venue's centre with a half height of 8, and the diner back at
        // its old size.
        Run.Drag(Middle, Middle + new Vector2(200, 0));
        Run.Wheel(Middle, 3);
        Run.Wait(1);
        Assert.Equal((MapVenueButton.Find(1)!.zoomToCenter, 8, size), (Place, Camera.HalfHeight, diner.Transform.LocalScale));

        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // The camera is still on its way when the map is on top again. A drag before the end of
        // that movement would not test whether the town answers.
        Run.Until(() => !MapCameraManager.Instance.IsCameraMovementOperationInProgress());
        Run.Drag(Middle, Middle + new Vector2(200, 0));
        Assert.True(Place.X < -1);
    }

    [Theory]
    [InlineData("Venue 2")]
    [InlineData("Venue 3")]
    [InlineData("Venue 11")]
    [InlineData("fountain")]
    public void Closed_houses_and_decoration_give_and_lead_nowhere(string name)
    {
        Run.StartInTown();
        var thing = Run.Await(name);
        var size = thing.Transform.LocalScale;

        Run.Tap(name);
        Run.Until(() => IsSquashed(thing, size), seconds: 0.2);
        // The second tap comes while the thing may still be squashed. Its size must nevertheless
        // return exactly to the first value, so repeated taps may not add up.
        Run.Tap(thing);
        Run.Wait(1);

        Assert.Equal(("Map", size), (Run.TopScene, thing.Transform.LocalScale));
    }

    [Theory]
    [InlineData("Venue 2", "Pizzeria Luna\nOpens after level 5 of chapter 4\n(Nell’s Diner)")]
    [InlineData("Venue 11", "The Bakery\nFor sale: 10,000 <sprite name=\"coins\">\nafter level 5 of chapter 7\n(The Lighthouse Hotel)")]
    [InlineData("Boathouse", "Regatta Boathouse\nOpens after level 10 of chapter 3\n(Nell’s Diner)")]
    [InlineData("Glasshouse", "Vera’s Supper Club\nOpens after level 5 of chapter 7\n(The Lighthouse Hotel)")]
    [InlineData("Fish van/Fog", "The Fish Van\nOpens after level 6 of chapter 5\n(Pizzeria Luna)")]
    [InlineData("Town hall/default active", "Town Hall\nOpens after level 4 of chapter 3\n(Nell’s Diner)")]
    [InlineData("Regatta billboard", "Harbor Regatta\nOpens after level 10 of chapter 3\n(Nell’s Diner)")]
    [InlineData("wheel-stall", "Prize wheels\nOpens after level 10 of chapter 5\n(Pizzeria Luna)")]
    public void Whatever_is_closed_says_what_it_is_and_when_it_opens(string name, string answer)
    {
        // The wheels stand in the fog at first.
        Options = Options with { Player = name == "wheel-stall" ? "2-1-1" : "1-2-1" };
        Run.StartInTown();
        // The billboard and the wheels are beyond the edge of the first view.
        if (!Run.Sees(name))
        {
            Camera.Transform.Position += new Vector3(4, -2, 0);
            Run.Wait(1);
        }
        var thing = LookAt(name);

        Run.Tap(thing);
        Run.Wait(0.5);

        // Colour tags are stripped and other tags stay, because one expected answer contains a
        // sprite tag. Requiring a line break skips texts that show the bare name, such as a sign.
        // If nothing matches, the result is null and the comparison fails.
        Assert.Equal(answer, Run.Texts().Select(static text => Regex.Replace(text, "</?color.*?>", ""))
            .FirstOrDefault(text => text.StartsWith(answer.Split('\n')[0], StringComparison.Ordinal) && text.Contains('\n')));
        Assert.Equal("Map", Run.TopScene);

        // Centres the camera on the thing, keeping the camera's Z, and waits a second so that the
        // tap meets a view at rest.
        SceneObject LookAt(string name)
        {
            var found = Run.Await(name);
            Camera.Transform.Position = found.Transform.Position with { Z = Camera.Transform.Position.Z };
            Run.Wait(1);
            return found;
        }
    }

    [Theory]
    [InlineData("1-2-1", true)]
    [InlineData("1-2-5", false)]
    public void Texts_about_a_button_name_the_arrow_while_it_is_behind_that(string level, bool isSeen)
    {
        Options = Options with { Player = level };
        Run.StartInTown();
        Run.Wait(1);
        Check(isSeen);
        if (isSeen)
            return;
        Run.Tap("Dock/More/icon-next");
        Run.Wait(1);
        Check(isSeen: true);
        Run.Press(Key.Escape);
        Run.Wait(1);
        Check(isSeen: false);
        Assert.Equal("Map", Run.TopScene);

        // While the buttons are folded away, the text id gets the suffix ":More", so that the text
        // can mention the arrow. Both the state and the id are checked, as they must change
        // together.
        void Check(bool isSeen)
        {
            Assert.Equal(isSeen, HudDock.IsOpen);
            Assert.Equal(isSeen ? "RewardsModal:Clothes" : "RewardsModal:Clothes:More",
                HudDock.GetLocIdForDockState("RewardsModal:Clothes"));
        }
    }

    [Fact]
    public void Empty_columns_of_buttons_leave_clicks_to_the_town()
    {
        Options = Options with { Player = "1-1-6" };
        Run.StartInTown();
        var finds = Runtime.Scenes.FindAll<MapSpawnObjectLocation>();
        // Needed because Assert.All also passes on an empty list.
        Assert.NotEmpty(finds);
        Assert.All(finds, find => Assert.Null(Run.Host.Pointers.FindAt(Run.PlaceOf(find.SceneObject))));
    }

    [Fact]
    public void Signs_cover_nothing_that_drifts_ashore()
    {
        const float radius = 0.6f;
        Options = Options with { Player = "all" };
        Run.StartInTown();
        // Also those of events that are over.
        Box[] signs =
        [
            .. Runtime.Scenes.FindAll<SpriteRenderer>(withInactive: true)
                .FindAll(static shown => shown.SceneObject.GetComponent<StoryFader>() != null)
                .Select(static sign => sign.Bounds),
        ];
        // With no signs at all, the check below would pass without comparing anything.
        Assert.NotEmpty(signs);
        Assert.All(Runtime.Scenes.FindAll<MapSpawnObjectLocation>(), find =>
        {
            var place = find.Transform.Position;
            // Clamping gives the point of the sign nearest to the find, and taking over Z leaves
            // depth out of the distance. For a sign from X 2 to 4 and a find at 1.5 on the same
            // height, the nearest point is at 2 and the distance 0.5, which is too close. A find
            // behind the sign has distance 0.
            Assert.DoesNotContain(signs, sign =>
                Vector3.Distance(Vector3.Clamp(place, sign.Min, sign.Max) with { Z = place.Z }, place) < radius);
        });
    }

    [Fact]
    public void The_columns_of_buttons_cover_no_words()
    {
        Options = Options with { Player = "2-1-4" };
        Run.StartInTown();
        var hotel = Run.Await("Venue 3");
        // It lies behind the left column then.
        var way = hotel.Transform.Position.X - MapCameraUtils.GetCameraBounds(1).Min.X - 1.2f;
        Camera.Transform.Position += new Vector3(way, 0, 0);
        Run.Wait(1);
        var bubble = MapSpeechBubble.Show("A few words", hotel.Transform.Position.AsVector2())!;
        Run.Step();

        // The bubble's left edge: its centre less half the width of its plate, scaled as it is
        // shown. The view's bounds are read again below because the camera has moved since.
        var left = bubble.Transform.Position.X - bubble.plate!.Size!.Value.X * bubble.Transform.Scale.X / 2;
        var view = MapCameraUtils.GetCameraBounds(1);
        Assert.True(left > view.Min.X + 0.12f * view.Height, $"{left} in {view}");
    }

    [Theory]
    [InlineData("Venue 2 sign", "Pizzeria Luna")]
    [InlineData("Venue 3 sign", "The Lighthouse Hotel")]
    public void The_sign_of_a_closed_restaurant_tells_what_is_to_come(string sign, string name)
    {
        Run.StartInTown();
        Run.Tap(sign);
        Run.AwaitScene(ScenePaths.kGenericSystemModal.name!);
        Run.Until(() => Run.Texts().Contains(name));
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
    }

    [Fact]
    public void The_signs_tell_name_stars_and_what_is_closed()
    {
        Run.StartInTown();
        // The total is left open so that new levels do not break the test. The second check
        // expects the count to change in the running town, without a restart.
        Assert.Matches("^Nell’s Diner 0/[0-9]+$", string.Join(" ", WordsOn("Venue 1 sign")));
        Assert.Empty(WordsOn("Venue 2 sign"));

        Run.ReachLevel(3);
        Run.Step();

        Assert.Matches("^Nell’s Diner 6/[0-9]+$", string.Join(" ", WordsOn("Venue 1 sign")));
    }

    [Fact]
    public void A_finger_that_was_down_while_the_town_was_held_still_taps_nothing()
    {
        Run.StartInTown();
        var diner = Run.PlaceOf(Run.Await("Venue 1"));

        // Fires in the middle of the 0.2 second press below, so the finger goes down while input
        // is allowed and comes up while it is held. The hold is released only after that, and the
        // unfinished press must not turn into a tap.
        DelayedCallbackExecutor.Instance.Add(
            static () => MapSceneManager.PushDisable(MapQueuePauseSource.DeepLinkHelperGotoBaseMap), 0.1f);
        Run.Drag(diner, diner, seconds: 0.2);
        MapSceneManager.PopDisable(MapQueuePauseSource.DeepLinkHelperGotoBaseMap);
        Run.Wait(1);

        Assert.Equal("Map", Run.TopScene);
        // Both states must be clear, which shows that the push and the pop have balanced each
        // other.
        Assert.False(MapSceneManager.Instance.GetIsMapInputDisabled() || MapContentQueue.Instance!.IsPaused);
    }

    [Theory]
    [InlineData(0.1, "Tap")]
    [InlineData(0.5, "HoldStart HoldCancel")]
    [InlineData(1.5, "HoldStart HoldComplete")]
    public void A_finger_that_stays_holds_what_lies_under_it(double seconds, string heard)
    {
        Run.StartInTown();
        var diner = Run.Await("Venue 1");
        var ear = diner.AddComponent<Ear>();
        // The high priority lets the ear be asked before the diner's own handler. As it answers
        // true, the diner does not open, and the map stays on top.
        ear.mapTapPriority = 99;
        var place = Run.PlaceOf(diner);

        Run.Drag(place, place, seconds);
        Run.Wait(1);

        Assert.Equal(heard, string.Join(' ', ear.Heard));
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void A_slow_click_on_a_house_opens_it()
    {
        Run.StartInTown();
        var diner = Run.PlaceOf(Run.Await("Venue 1"));
        // The same 1.5 seconds complete a hold in the test above. Here nothing listens for holds,
        // so the press must still count as a click.
        Run.Drag(diner, diner, seconds: 1.5);
        Run.AwaitScene("PooledChapterMenu");
    }

    [Fact]
    public void Every_move_of_the_camera_is_answered_and_gives_the_town_back()
    {
        Run.StartInTown();
        var camera = MapCameraManager.Instance;
        var answers = new List<string>();

        // Venue 9 leads nowhere and is answered with false. The movement to venue 1 is displaced
        // by the next request and must still get its answer, false, before that one reports its
        // own progress. The list compares the order as well as the results.
        camera.CameraPanZoomToVenue(9, moved => answers.Add($"nowhere {moved}"));
        camera.CameraPanZoomToPotentiallyUnloadedVenue(1, moved => answers.Add($"load {moved}"));
        Assert.True(camera.IsCameraMovementOperationInProgress());
        camera.CameraPanZoomTo(
            new Vector3(8, 0, 0), 5, 0, () => answers.Add("half"), moved => answers.Add($"cut {moved}"));
        Run.Wait(0.5);
        camera.CameraPanZoomToPotentiallyUnloadedVenue(2, moved => answers.Add($"venue {moved}"));
        Assert.True(MapSceneManager.Instance.GetIsMapInputDisabled());
        Run.Until(() => !camera.IsCameraMovementOperationInProgress());

        Assert.Equal(["nowhere False", "load False", "half", "cut True", "venue True"], answers);
        Assert.Equal((MapVenueButton.Find(2)!.zoomToCenter, 8), (Place, Camera.HalfHeight));
        Assert.False(MapSceneManager.Instance.GetIsMapInputDisabled());
    }

    [Fact]
    public void Other_limits_keep_the_share_of_the_zoom_and_their_filter_until_they_are_gone()
    {
        Run.StartInTown();
        var own = Input.CurrentPanZoomLimits;
        var limits = SceneObject.Create("Near").AddComponent<MapPanZoomLimits>();
        (limits.minCameraZoom, limits.maxCameraZoom) = (3, 9.5f);
        // Venue 1 does not belong to this context, so the tap on it must open nothing while these
        // limits are in force.
        limits.allowedInputContexts = MapInputFilterContext.TownHall;

        Input.PushPanZoomLimit(limits, adjustCamera: true);
        Run.Tap("Venue 1");
        Run.Wait(4.2);
        Assert.Equal(6, Camera.HalfHeight, tolerance: 0.001);
        Assert.Equal("Map", Run.TopScene);

        // The limits are not popped. Destroying their object alone must bring back the previous
        // ones, the very same instance, within two frames.
        limits.SceneObject.Destroy();
        Run.Step(2);
        Assert.Same(own, Input.CurrentPanZoomLimits);
    }

    private static bool IsOf(SpriteRenderer shown, string sprite) => shown.Sprite != null && shown.Sprite.Name == sprite;

    private static Vector2 ToWorld(Vector2 pixels) => Camera.ScreenToWorld(new Vector3(pixels, 0)).AsVector2();

    /// <summary>
    /// True when the thing is more than 2% wider and more than 2% lower than at rest, so tiny
    /// rounding differences do not count as a squash.
    /// </summary>
    private static bool IsSquashed(SceneObject thing, Vector3 size) =>
        thing.Transform.LocalScale is var now && now.X > size.X * 1.02f && now.Y < size.Y * 0.98f;

    /// <summary>Distance by which a corner of the view exceeds the town's bounds.</summary>
    private static Vector2 Overhang(Vector2 corner)
    {
        var town = Runtime.Scenes.Find<MapViewBounds>()!;
        // Multiplying by the corner's signs makes outward positive on both axes. For a town of 40
        // by 20 around the origin and the corner (-1, 1) at (-21, 9), this gives (21, 9) - (20,
        // 10) = (1, -1): one unit beyond the left edge and one inside the top.
        return (ToWorld(Middle + Middle * corner) - town.Transform.Position.AsVector2()) * corner - town.m_TownSize / 2;
    }

    private IEnumerable<string> WordsOn(string sign) =>
        Run.Await(sign).FindAllBelow<WorldLabel>().Select(label => label.Text);

    /// <summary>
    /// Records the events that reach a thing, in order, and claims each by returning true.
    /// </summary>
    private sealed class Ear : MapTap
    {
        public List<Event> Heard { get; } = [];

        public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
        {
            Heard.Add(tapEvent);
            return true;
        }
    }
}
