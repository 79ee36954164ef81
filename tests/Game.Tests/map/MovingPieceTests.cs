/*
 * Checks pieces of town scenery that act by themselves or change their look: lights by the hour,
 * ropes, cars, the tint of the scene and the visibility of items. Most tests create objects with
 * Place, set their components by hand and advance frames with Step before they compare transforms
 * or colours. The tests of hours and of item visibility need no frames, as they ask for a result
 * directly. Times in frames are reckoned at thirty to the second.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests objects of the town that move, glow and hide by themselves.</summary>
public sealed class MovingPieceTests : GameTest
{
    /// <summary>
    /// The start belongs to the range and the end does not: 5.98 is in and 6 is out. When the start
    /// is later than the end, the range runs over midnight, and equal hours mean the whole day.
    /// </summary>
    [Theory]
    [InlineData(23, 22, 6, true)]
    [InlineData(5.98f, 22, 6, true)]
    [InlineData(6, 22, 6, false)]
    [InlineData(12, 7, 20, true)]
    [InlineData(20, 7, 20, false)]
    [InlineData(3, 5, 5, true)]
    public void A_range_of_hours_may_go_over_midnight(float now, float on, float off, bool isIn) =>
        Assert.Equal(isIn, LocalTimeOfDaySelector.IsInTimeRange(now, on, off));

    [Fact]
    public void A_rope_stretches_and_thins_between_its_ends()
    {
        var (post, boat) = (Place("Post", 0), Place("Boat", 2));
        var rope = Place("Rope", 1);
        var tie = rope.AddComponent<MapTwoPointAttachment>();
        (tie.anchor1, tie.anchor2) = (post.Transform, boat.Transform);
        // The first frame takes the present distance of 2 as the length at rest, so it has to come
        // before the boat moves.
        Step();

        boat.Transform.Position = new Vector3(0, 4, 0);
        Step();

        Assert.Equal(new Vector3(0, 2, 0), rope.Transform.Position, Near);
        // The distance has grown from 2 to 4, so the length doubles and the thickness halves. The
        // rope lies midway between its ends and is turned towards the boat.
        Assert.Equal(new Vector3(2, 0.5f, 1), rope.Transform.LocalScale, Near);
        Assert.Equal(90, rope.Transform.Angles.Z, 0.01f);
    }

    [Fact]
    public void A_car_waits_out_of_sight_drives_all_parts_of_its_way_and_begins_anew()
    {
        var car = Place("Car", 0);
        var paint = car.AddComponent<SpriteRenderer>();
        // The object is inactive while the fields are set, so the movement cannot begin with a
        // half-filled component.
        car.IsActive = false;
        var drive = car.AddComponent<CarMovement>();
        drive.wayPoints = [.. new[] { 0f, 2, 6 }.Select(x => Place("Way", x).Transform)];
        (drive.speed, drive.delay, drive.onlyStartIfOffscreen, drive.fadeTime) = (2, 1, false, 0.2f);
        car.IsActive = true;
        Step(15);
        // Half a second has passed of the delay of one second, so the car is still invisible.
        Assert.Equal((false, 0f), (drive.IsVisibleAndMoving, paint.Colour.A));

        Step(15 + 30);
        Assert.Equal((true, 1f), (drive.IsVisibleAndMoving, paint.Colour.A));
        // One second of driving at speed 2 leads to about x = 2, near the middle way point.
        Assert.InRange(car.Transform.Position.X, 1.5f, 2.5f);
        drive.SetPause(true, immediate: false);
        var place = car.Transform.Position;
        Step(30);
        Assert.Equal(place, car.Transform.Position);

        drive.SetPause(false, immediate: false);
        Step(70);
        // The remaining 4 units take 60 frames. The other 10 cover the fade of 0.2 seconds and
        // fall within the next delay.
        Assert.Equal((false, 0f), (drive.IsVisibleAndMoving, paint.Colour.A));
        Step(60);
        Assert.True(drive.IsVisibleAndMoving);
    }

    [Fact]
    public void A_darkened_town_gets_all_its_colours_back_and_keeps_those_of_the_chosen_place()
    {
        var (place, house) = (Place("Place", 0), Place("House", 1));
        var (chosen, other) = (place.AddComponent<SpriteRenderer>(), house.AddComponent<SpriteRenderer>());
        other.Colour = new Colour(1, 0.5f, 0.5f, 0.7f);
        // The shadow is a child of the chosen place, but its marker component excludes it from the
        // exception, so it is darkened like the rest.
        var still = SceneObject.Create("Shadow", place);
        still.AddComponent<MapIgnoreForSelectUIHighlight>();
        var shadow = still.AddComponent<SpriteRenderer>();
        var tint = new Colour(0.5f, 0.5f, 0.5f);
        var view = Place("Camera", 2).AddComponent<Camera>();
        (view.SceneObject.Tag, view.Background) = ("MainCamera", Colour.White);

        MapSceneManager.Instance.TintEntireSceneExcept(tint, [place], fadeInTime: 0);
        // A tint multiplies the colour that is there: 0.5 by 0.5 gives 0.25, and the alpha of 0.7
        // stays. No frame is needed because the fade time is 0.
        Assert.Equal((Colour.White, new Colour(0.5f, 0.25f, 0.25f, 0.7f), tint), (chosen.Colour, other.Colour, shadow.Colour));
        Assert.Equal(tint, view.Background);

        // The second tint replaces the first.
        MapSceneManager.Instance.TintEntireSceneExcept(tint, [house], fadeInTime: 0);
        // The house has its original colour again, not a tinted one, so the second tint does not
        // build on the result of the first.
        Assert.Equal((tint, new Colour(1, 0.5f, 0.5f, 0.7f)), (chosen.Colour, other.Colour));
        MapSceneManager.Instance.ReleaseEntireSceneTint();
        Step(2);
        Assert.Equal((Colour.White, Colour.White, Colour.White), (chosen.Colour, shadow.Colour, view.Background));
    }

    [Fact]
    public void A_hidden_look_stays_hidden_and_the_first_reason_of_a_disabled_one_counts()
    {
        // There are no quests without a configuration.
        ExpectErrors("StaticConfigController");
        var index = new MapItemVisibilityIndex
        {
            groups =
            [
                new()
                {
                    name = "statue",
                    items =
                    [
                        Item("cup", Setting("", "first"), Setting("", "second")),
                        Item("fish", Setting("", "why"), new() { status = MapItemVisibilitySettings.Status.Hidden }),
                        Item("admiral", Setting("q7", "not yet")),
                    ],
                },
            ],
        };

        Assert.Equal((MapItemVisibilitySettings.Status.Disabled, "first"), Ask("cup"));
        // Hidden wins over a disabled setting, even one that stands before it in the list.
        Assert.Equal(MapItemVisibilitySettings.Status.Hidden, Ask("fish").Item1);
        // The setting depends on quest q7, which cannot be found here, so it does not apply.
        Assert.Equal((MapItemVisibilitySettings.Status.Normal, ""), Ask("admiral"));
        // An item that the group does not list counts as normal.
        Assert.Equal((MapItemVisibilitySettings.Status.Normal, ""), Ask("default"));

        (MapItemVisibilitySettings.Status, string) Ask(string item) => (index.GetStatus("statue", item, out var why), why);

        static MapItemVisibilitySettings Setting(string begun, string why) =>
            new() { questRangeStart = begun, disabledPopupMsg = why };

        static MapItemVisibilityIndex.PerItem Item(string name, params MapItemVisibilitySettings[] settings) =>
            new() { name = name, settings = [.. settings.Select(static one => new MapItemVisibilityIndex.Setting { setting = one })] };
    }

    /// <summary>
    /// Passed to Assert.Equal as the comparison, because computed positions and scales may differ
    /// by rounding.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.001f;

    private static SceneObject Place(string name, float x)
    {
        var made = SceneObject.Create(name);
        made.Transform.Position = new Vector3(x, 0, 0);
        return made;
    }
}
