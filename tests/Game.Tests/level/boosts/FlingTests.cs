/*
 * Checks flights through a venue: curved flings, straight flights of ingredients, and boosts
 * thrown at a guest. Speeds and durations are given in terms of Frame, so that a test can say
 * where an object is after a certain number of steps. DeltaTimeSystem runs ahead of the systems
 * that move things, and Throw prepares an object for FlingSystem.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests objects that fly through a venue.</summary>
public sealed class FlingTests : LevelTest
{
    /// <summary>
    /// Seconds per frame: a speed of 2 / Frame covers 2 units in one step.
    /// </summary>
    private const float Frame = (float)Clock.FrameLength;

    /// <summary>
    /// Both ways are 4 long. To the right the object swings up, to the left it swings down, which
    /// is the left-hand side of the flight each time.
    /// </summary>
    [Theory]
    [InlineData(0, 4, 0.6f)]
    [InlineData(4, 0, -0.6f)]
    public void What_is_thrown_rises_on_the_left_of_its_way_and_lands_once(float from, float to, float height)
    {
        var landings = 0;
        var thing = Throw(new(from, 0), new(to, 0), speed: 2 / Frame, () => landings++);
        Run(new DeltaTimeSystem(Contexts), new FlingSystem(Contexts));

        Step();
        // At 2 units per frame one step is half of the way, so x is 2 in both directions.
        Assert.Equal(new Vector3(2, height, 0), thing.view.gameObject!.Transform.LocalPosition, Near);
        // Without the pause five frames would be more than enough to land.
        Game.isPaused = true;
        Step(5);
        Assert.True(thing.hasFling);
        Game.isPaused = false;
        // One frame would do for the rest. The others show that the callback is not called again.
        Step(5);

        Assert.False(thing.hasFling);
        Assert.Equal(1, landings);
        Assert.Equal(new Vector3(to, 0, 0), thing.view.gameObject.Transform.LocalPosition, Near);
    }

    /// <summary>
    /// The second object has no distance to cover, which must not lead to a division by zero: it
    /// lands at once and stays where it is.
    /// </summary>
    [Fact]
    public void Two_movers_make_it_twice_as_fast_and_no_way_at_all_is_no_trouble()
    {
        var (far, here) = (Throw(default, new(4, 0), speed: 1 / Frame), Throw(new(1, 1), new(1, 1), speed: 1));
        // The same system is listed twice on purpose. Each moves the object by 1 unit per frame,
        // so it is at 2 after one step.
        Run(new DeltaTimeSystem(Contexts), new FlingSystem(Contexts), new FlingSystem(Contexts));

        Step();
        Assert.Equal(2, far.view.gameObject!.Transform.LocalPosition.X, 0.001f);
        Assert.False(here.hasFling);
        Assert.Equal(new Vector3(1, 1, 0), here.view.gameObject!.Transform.LocalPosition, Near);
    }

    /// <summary>
    /// If the projectile's asset is missing, nothing may be left behind: neither a multiplier on
    /// the guest nor an entity carrying the happiness.
    /// </summary>
    [Fact]
    public void A_boost_that_has_no_picture_is_not_thrown_and_leaves_its_target_as_it_was()
    {
        ExpectErrors("happiness_microboost_projectile");
        var (button, guest) = (Place("Button"), Place("Guest"));

        FlingUtils.FlingBoostEffect(button, guest, new(BoostEffect.Type.SetHappinessPercent, 40), 1);

        Assert.False(guest.hasHappinessDecayMultiplier);
        Assert.Equal(0, Game.GetGroup(GameMatcher.SetHappinessPercent).Count);
    }

    [Fact]
    public void An_ingredient_flies_straight_and_its_arrival_is_known_for_one_frame()
    {
        var thing = Place("Tomato");
        // The flight lasts two frames, so one step leads to the middle, (1, 1, 1). The object must
        // outlive its arrival because its position is read afterwards.
        thing.AddFlyTo(default, new Vector3(2, 2, 2), 0, 2 * Frame, 7, newSelfDestructsOnArrival: false);
        var arrivals = new List<int>();
        // The watcher runs after FlyToSystem in each frame. It would add 7 again for every further
        // frame in which flyFinished is still present.
        Run(new DeltaTimeSystem(Contexts), new FlyToSystem(Contexts), new Watcher(() =>
        {
            if (thing.hasFlyFinished)
                arrivals.Add(thing.flyFinished.destinationEntityId);
        }));

        Step();
        Assert.Equal(new Vector3(1), thing.view.gameObject!.Transform.Position, Near);
        Step(3);

        Assert.Equal([7], arrivals);
        Assert.Equal(new Vector3(2), thing.view.gameObject.Transform.Position, Near);
    }

    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.001f;

    private static GameEntity Throw(Vector2 from, Vector2 to, float speed, Action? landed = null)
    {
        var thing = Place("Thing");
        thing.AddFling(from, to, 0, speed, 45, landed);
        return thing;
    }

    /// <summary>
    /// Lets a test look at the state in each frame, at the place in the order where it is listed.
    /// </summary>
    private sealed class Watcher(Action look) : Entities.IExecuteSystem
    {
        public void Execute() => look();
    }
}
