/*
 * Plays shifts and checks where moving things are drawn: the place that beckons, a dish in flight,
 * a dish coming from the cook and the mark behind a carried dish. Two tests tap and look by
 * themselves; the other two hang a check on Run.Stepped and leave the play to a Waiter. Such a
 * check must be attached before Work starts. As it may find nothing to look at, a set or counter
 * outside it proves at the end that it has run.
 */
using System.Numerics;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests decorative movement in the diner.</summary>
public sealed class MotionTests : PlayTest
{
    /// <summary>Maximum distance per frame in units; a faster dish would not be seen flying.</summary>
    private const float LongestStep = 1.2f;

    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    public void Who_only_taps_what_hops_seats_serves_and_collects(int level)
    {
        var places = Begin(level);
        var taps = new List<string>();

        while (Run.Text("Goal/Score") == "0")
        {
            // The list is fetched once, but Beckons reads the current animator state, so the same
            // list answers anew in each round.
            Run.Until(() => places.Exists(Beckons), 10);
            var place = Assert.Single(places, Beckons).SceneObject;
            // The animated object can sit deep inside a place; the name and the tap belong to its
            // root.
            while (place.Parent != null)
                place = place.Parent;
            taps.Add(place.Name);
            Run.Tap(place);
            // No wait before this: the place must stop beckoning with the tap itself, or the next
            // round could choose it again.
            Assert.DoesNotContain(places, Beckons);
            // Ends the loop by failure at the 41st tap if the score never leaves 0.
            Assert.InRange(taps.Count, 1, 40);
            Run.Wait(1);
        }

        Assert.Equal("table_1", taps[0]);
        Assert.Contains(taps, static name => name.StartsWith("v1_", StringComparison.Ordinal));

        static bool Beckons(PlaceMotion place) =>
            place.GetComponent<Animator>()!.CurrentState()?.Name == PlaceMotion.kBeckoningState;
    }

    [Fact]
    public void A_dish_is_seen_all_the_way_to_the_table_also_after_a_shift_that_was_left_with_one_in_the_air()
    {
        Begin(1);
        Run.Wait(4);
        Run.Tap("v1_coffee");
        Run.Await("avatar/Dish");
        Run.Press(Key.Escape);
        Run.Tap("Quit");
        Run.Tap("LevelQuitConfirm/Quit");
        Run.AwaitScene("Map");

        // Same run, no restart, so anything the abandoned shift left behind would show here.
        Run.EnterLevel(1);
        Run.BeginShift();
        Run.Wait(4);
        Run.Tap("table_1");
        var tip = Run.Await("table_1/RequestBubble").Transform.Position;
        var last = Run.Await("v1_coffee").Transform.Position;
        Run.Tap("v1_coffee");
        Run.Tap("table_1");
        var carried = Run.Await("avatar/Dish");

        for (var frame = 0; frame < 2 * Clock.FrameRate; frame++, Run.Step())
        {
            // The dish changes from one object to another on landing. Both are measured against
            // the same last position, so a jump at the handover fails like any other.
            var dish = Run.Sees("avatar/Dish") ? carried : Run.Find("table_1/Slot 1/Dish")!;
            Assert.InRange(Vector2.Distance(dish.Transform.Position.AsVector2(), last.AsVector2()), 0, LongestStep);
            last = dish.Transform.Position;
        }

        Assert.True(last.Y < tip.Y && Math.Abs(last.X - tip.X) < 0.1f);
    }

    [Fact]
    public void A_finished_dish_comes_from_the_cook_wherever_Nell_was_last()
    {
        Run.Start();
        Run.Do("level 1-2-2");
        Run.BeginShift();
        var (cook, arrived) = (Run.Find("Cook")!.Transform.Position, new HashSet<CarriedDishMotion>());
        Run.Stepped += () =>
        {
            foreach (var dish in Run.Host.Scenes.FindAll<CarriedDishMotion>())
            {
                // Add comes last and is true only once per dish, so the distance is taken in the
                // first step in which the picture shows at the pass.
                if (dish.SceneObject.Parent?.Name == "pass_1" && dish.m_Picture.IsEnabled && arrived.Add(dish))
                    Assert.InRange(Vector3.Distance(dish.m_Body.Position, cook), 0, LongestStep);
            }
        };

        new Waiter(Run, Pace.Average).Work(40);

        Assert.NotEmpty(arrived);
    }

    [Fact]
    public void The_mark_of_a_carried_dish_is_behind_it_while_a_new_bubble_opens()
    {
        Begin(10);
        var (moving, last) = (0, new Dictionary<SceneObject, Vector3>());
        Run.Stepped += () =>
        {
            foreach (var bubble in Run.Host.Scenes.FindAll<HeldDishes>())
            {
                foreach (var (dish, mark) in bubble.m_Dishes.Zip(bubble.m_Marks))
                {
                    var place = dish.Transform.Position;
                    if (mark.IsActiveInTree)
                    {
                        Assert.InRange(Vector3.Distance(mark.Transform.Position, place), 0, 0.01f);
                        // Counts only dishes that moved: 0.05 since the step before adds 1, while
                        // 0.01 or a first sighting adds 0.
                        moving += last.TryGetValue(dish, out var before) && Vector3.Distance(before, place) > 0.02f ? 1 : 0;
                    }
                    // Stored for hidden marks too, so that the first step with a visible mark
                    // already has a position to compare with.
                    last[dish] = place;
                }
            }
        };

        new Waiter(Run, Pace.Quick).Work(60);

        Assert.NotEqual(0, moving);
    }

    private List<PlaceMotion> Begin(int level)
    {
        Run.Start();
        Run.EnterLevel(level);
        Run.BeginShift();
        return Run.Host.Scenes.FindAll<PlaceMotion>();
    }
}
