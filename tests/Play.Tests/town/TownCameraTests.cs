/*
 * Checks where the camera of the town goes, what it shows there and when the town accepts clicks
 * again. Moves end in callbacks, so the tests wait for those or for the camera's own report before
 * they look at the result. Places in the world are turned into pixels with PlaceOf, or back with
 * ScreenToWorld, to compare them with the edges of the screen and its buttons.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests camera movement by the game, and taps on objects in town.</summary>
public sealed class TownCameraTests : PlayTest
{
    private static MapCameraManager Camera => MapCameraManager.Instance;

    private static MapInput Input => MapSceneManager.Instance.mapInput!;

    /// <summary>
    /// Starts moves that interrupt each other and lists what their callbacks report. A callback
    /// that is left out could leave the input of the town switched off.
    /// </summary>
    [Fact]
    public void The_town_takes_taps_again_however_a_move_of_the_camera_ends()
    {
        Run.StartInTown();
        var told = new List<string>();

        // Each movement interrupts the previous one, even if it begins in that one's callback.
        Camera.CameraPanZoomTo(new Vector3(-6, 0, 0), 6, onHalfway: () => told.Add("half"), onComplete: _ =>
        {
            told.Add("first");
            Camera.CameraPanZoomTo(new Vector3(5, -3, 0), 7, onComplete: _ => told.Add("second"));
        });
        Run.Step(20);
        // The input is off during a move, which makes the last check of this test meaningful.
        Assert.False(Input.IsEnabled);
        Camera.CameraFollow(Runtime.Drawing.MainCamera!.SceneObject, 8, 0.5f, () => told.Add("follow"));
        Run.Step(2);
        // There is no place to go to for 99, yet the callback has to be called, with False.
        Camera.CameraPanZoomToPotentiallyUnloadedVenue(99, hasMoved => told.Add($"nowhere {hasMoved}"));
        Run.Wait(3);

        // Compares order and number, so a callback that is missing, or that is called twice, fails
        // the test.
        Assert.Equal(["half", "first", "second", "follow", "nowhere False"], told);
        Assert.False(Camera.IsCameraMovementOperationInProgress());
        Assert.True(Input.IsEnabled);
    }

    /// <summary>Elsewhere, buttons could cover the signs of the restaurants.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_town_opens_where_the_player_left_it_but_not_where_only_the_game_had_moved_it(bool isMovedByPlayer)
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Camera.CameraPanZoomTo(new Vector3(-4, -3, 0), 6);
        Run.Until(() => !Camera.IsCameraMovementOperationInProgress());
        if (isMovedByPlayer)
        {
            // Drags by 200 pixels to the right, which makes this the player's own move and not one
            // of the game.
            Run.Drag(new Vector2(700, 500), new Vector2(900, 500));
            Run.Wait(1);
        }
        // The place is taken after the drag, if there was one. The two moves below go away and
        // come back to it, and must not change what is remembered.
        var place = Runtime.Drawing.MainCamera!.Transform.Position;
        // As when the player looks at the designs of a building, and cancels.
        foreach (var target in new[] { new Vector3(3, 2, 0), place })
        {
            Camera.CameraPanZoomTo(target, 6);
            Run.Until(() => !Camera.IsCameraMovementOperationInProgress());
        }

        // Read while the town is still open, because the input belongs to its scene.
        var firstPlace = Input.FirstViewPlace;
        Run.EnterLevel(1);

        // Entering a level has stored the place. It is the player's own place after a drag, and
        // the first view if only the game had moved the camera.
        Assert.Equal(isMovedByPlayer ? place.X : firstPlace.X, Runtime.Preferences.GetFloat("MapCameraX"), tolerance: 0.01f);
    }

    /// <summary>There, neither the card with its reward nor a button covers it.</summary>
    [Fact]
    public void Everything_that_a_quest_builds_is_shown_in_the_upper_middle_of_the_screen()
    {
        Options = Options with { Player = "all", Size = (1280, 720) };
        Run.StartInTown();
        // Collects what the quests build. Ids of zero or less are left out, and a group named by
        // several quests is checked once.
        var places = StaticConfigController.Instance.Config!.questConfigs.Values
            .Select(QuestUtils.GetBuiltGroupId).Where(static id => id > 0).Distinct().ToList();
        Assert.NotEmpty(places);
        Assert.All(places, id =>
        {
            // The empty area has a width of 0. The callback fills it at the end of the move, so a
            // width above 0 also tells that the camera has arrived.
            var area = new Rect();
            Camera.CameraPanZoomTo(id, null, _ => area = MapCameraManager.CalcWorldBoundsForGroupSelectorList(
                MapSceneManager.Instance.GetGroupSelectors(MapManager.GetMapItemGroupFromId(id)!.name)!));
            Run.Until(() => area.Width > 0, 10, "the place");
            // The corners of the area in pixels, on a screen of 1280 by 720. Its lower edge must
            // be at 300 or higher, its upper edge within the screen, and its middle between 400
            // and 880, which is at most 240 from the centre at 640.
            var (from, to) = (Run.PlaceOf(new Vector3(area.Min, 0)), Run.PlaceOf(new Vector3(area.Max, 0)));
            Assert.InRange(from.Y, 300, to.Y);
            Assert.InRange(to.Y, from.Y, 720);
            Assert.InRange((from.X + to.X) / 2, 400, 880);
        });
    }

    [Fact]
    public void The_town_opens_with_the_whole_garden_of_the_pizzeria()
    {
        Options = Options with { Player = "2-1-4" };
        Run.StartInTown();
        Assert.True(MapSceneManager.Instance.GetGroupSelectors("pizza_garden")!.First().GetWorldBounds(out var garden));
        // The left edge of the garden must be on the screen, at most 100 pixels from its left
        // side.
        Assert.InRange(Run.PlaceOf(new Vector3(garden.Min, 0)).X, 0, 100);
    }

    /// <summary>Cut off, the name would look like a part of the button.</summary>
    [Fact]
    public void A_sign_is_visible_only_where_no_button_touches_it()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        var sign = Run.Find("Hall sign")!.FindBelow<StoryFader>()!.SceneObject;
        var camera = Runtime.Drawing.MainCamera!;
        // Free and covered places take turns, so the sign has to change at each step and a sign
        // that stays as it is fails.
        Assert.True(IsShownAt(new Vector2(800, 500)));
        Assert.False(IsShownAt(new Vector2(200, 700)));
        Assert.True(IsShownAt(new Vector2(900, 500)));
        Assert.False(IsShownAt(new Vector2(-200, 500)));

        bool IsShownAt(Vector2 place)
        {
            // The way from the point now seen at this place to the sign. If the sign is at x = 5
            // and the place shows x = 2, the camera moves by 3 and the place then shows the sign.
            // Z is left out to keep the camera's distance.
            var way = sign.Transform.Position - camera.ScreenToWorld(new Vector3(place, 0));
            camera.Transform.Position += way with { Z = 0 };
            // Gives the sign time to fade in or out before its colour is read.
            Run.Wait(0.6);
            return sign.GetComponent<SpriteRenderer>()!.Colour.A > 0.5f;
        }
    }

    /// <summary>
    /// Compares the places of the crabs before and after a click: the order must differ, but the
    /// set of places must be the same.
    /// </summary>
    [Fact]
    public void Three_crabs_change_places()
    {
        // Their beach is covered by fog at first.
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Camera.CameraPanZoomTo(CrabPlaces()[1], 5);
        Run.Wait(4);
        var before = CrabPlaces();

        Run.Tap("Crabs");
        Run.Wait(1.5);

        var after = CrabPlaces();
        Assert.NotEqual(before, after);
        // Sorted by X, both lists must match pair by pair. For places a, b, c, a result of b, c, a
        // passes, while a crab that stopped halfway fails.
        Assert.Equal(before.OrderBy(static place => place.X), after.OrderBy(static place => place.X), SamePlace);
    }

    /// <summary>
    /// Keeps the order of the objects, so the same index means the same crab before and after.
    /// </summary>
    private static Vector3[] CrabPlaces() =>
        [.. Runtime.Scenes.Find<TapReactionShuffle>()!.animsObjects.Select(static crab => crab.Transform.Position)];

    /// <summary>
    /// Allows a small difference, since a crab may not stop at exactly the same numbers.
    /// </summary>
    private static bool SamePlace(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.01f;
}
