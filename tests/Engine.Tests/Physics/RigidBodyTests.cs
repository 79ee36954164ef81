/*
 * Tests how bodies move when they fall, bounce, rest, are pushed, frozen, switched off or placed
 * by code, and what carries them. Tests build a scene with AddFloor, AddBall and AddBody, advance
 * it with Step and compare with simple mechanics, counting 30 Step calls as one second. Ground is
 * often a collider without a body, which stands still. The test of equal worlds makes its own
 * hosts, one on each thread, and steps those instead.
 */
using System.Numerics;
using System.Text;

namespace Marrowick.Engine.Tests;

public class RigidBodyTests : EngineTest
{
    [Fact]
    public void A_ball_falls_bounces_and_comes_to_rest()
    {
        AddFloor();
        var ball = AddBall(new Vector2(0, 5), bounce: 0.6f);
        Step(15);
        // Half a second of fall gives a speed of 9.81 * 0.5 and a drop of 9.81 * 0.125, about
        // 1.23.
        Assert.Equal(-9.81f * 0.5f, ball.Velocity.Y, 0.1f);
        Assert.Equal(5 - 9.81f * 0.125f, ball.Transform.Position.Y, 0.15f);

        var highest = 0f;
        for (var i = 0; i < 60; i++)
        {
            Step();
            // Only the way up counts, as the first fall starts higher than any bounce reaches.
            // From 4.5 above its resting place, a bounce of 0.6 returns 0.36 of the height, so the
            // centre gets to about 2.1.
            if (ball.Velocity.Y > 0)
                highest = Math.Max(highest, ball.Transform.Position.Y);
        }
        Assert.InRange(highest, 1.5f, 3);

        Step(300);
        Assert.False(ball.IsAwake);
        Assert.Equal(0.5f, ball.Transform.Position.Y, 0.02f);

        // An impulse divided by the mass is the change of speed, here 3; it must also wake the
        // sleeping ball.
        ball.AddImpulse(new Vector2(0, 3 * ball.Mass));
        Step(3);
        Assert.True(ball.Transform.Position.Y > 0.6f);
    }

    [Fact]
    public void Code_can_put_a_body_anywhere_and_what_lay_on_it_falls()
    {
        var floor = AddFloor();
        var box = AddBody<BoxCollider>("box", new Vector2(0, 0.5f));
        Step(60);
        Assert.False(box.IsAwake);

        // The floor has no body, so its transform alone tells that the sleeping box has lost its
        // hold. The box then rests half its height above -3.
        floor.Transform.Position = new Vector3(0, -3, 0);
        Step(60);
        Assert.Equal(-2.5f, box.Transform.Position.Y, 0.02f);

        box.Transform.Position = new Vector3(2, 4, 7);
        Step();
        Assert.Equal(new Vector3(2, 4, 7), Round(box.Transform.Position));
    }

    [Fact]
    public void Nothing_passes_through_a_wall_and_a_fast_ball_not_through_another()
    {
        // At a speed of 90 the ball covers 3 units per Step, far more than the wall's thickness of
        // 0.02 or a ball's width of 0.1, so checking only where it stands after each Step would
        // miss both. The other ball is not marked fast, yet the wall must stop it too.
        AddBody<BoxCollider>("wall", new Vector2(10, 0), BodyKind.Static).Transform.LocalScale = new Vector3(0.02f, 9, 1);
        var other = AddBall(new Vector2(5, 0), radius: 0.05f);
        var ball = AddBall(Vector2.Zero, radius: 0.05f);
        (other.GravityFactor, ball.GravityFactor, ball.IsFast) = (0, 0, true);
        (ball.Velocity, other.Mass) = (new Vector2(90, 0), 0.1f);

        Step(60);

        Assert.InRange(other.Transform.Position.X, 5.5f, 10);
        Assert.InRange(ball.Transform.Position.X, 4.5f, 10);
    }

    [Fact]
    public void Force_drag_gravity_and_frozen_axes_do_what_they_say()
    {
        var pushed = AddBall(Vector2.Zero);
        var slowed = AddBall(new Vector2(0, 5));
        var floating = AddBall(new Vector2(0, 10));
        var frozen = AddBall(new Vector2(0, 15));
        var heavy = AddBall(new Vector2(20, 0));
        pushed.GravityFactor = slowed.GravityFactor = floating.GravityFactor = 0;
        heavy.GravityFactor = 2;
        (pushed.Mass, slowed.Drag, slowed.Velocity) = (2, 2, new Vector2(3, 0));
        (frozen.FreezesY, frozen.FreezesRotation, frozen.Velocity, frozen.AngularVelocity) =
            (true, true, new Vector2(1, 0), 90);
        for (var i = 0; i < 30; i++)
        {
            // A force of 4 on a mass of 2 acting throughout would reach a speed of 2 after a
            // second. The range expected below is 1 to 1.3, so one call pushes for only part of a
            // Step.
            pushed.AddForce(new Vector2(4, 0));
            Step();
        }

        Assert.InRange(pushed.Velocity.X, 1, 1.3f);
        Assert.Equal(3 * MathF.Exp(-2), slowed.Velocity.X, 0.05f);
        Assert.Equal(10, floating.Transform.Position.Y);
        Assert.Equal(new Vector3(1, 15, 0), Round(frozen.Transform.Position));
        Assert.Equal(0, frozen.Rotation, 0.001f);
        Assert.Equal(-9.81f * 2, heavy.Velocity.Y, 0.1f);
    }

    [Fact]
    public void Turns_are_counted_and_can_be_set()
    {
        var wheel = AddBall(Vector2.Zero);
        (wheel.Kind, wheel.AngularVelocity) = (BodyKind.Kinematic, 720);
        Step(30);
        Assert.Equal(720, wheel.Rotation, 0.5f);

        wheel.AngularVelocity = 0;
        wheel.Rotation += 30;
        Step();
        // Rotation counts whole turns, so 720 + 30 is 750, while the transform's angle drops them
        // and shows 30.
        Assert.Equal(750, wheel.Rotation, 0.5f);
        Assert.Equal(30, wheel.Transform.Angles.Z, 0.5f);
    }

    [Fact]
    public void A_body_that_is_not_simulated_rests_and_can_still_be_asked_for()
    {
        var ball = AddBall(Vector2.Zero);
        ball.IsSimulated = false;
        var faller = AddBall(new Vector2(0, 3));
        Step(30);
        Assert.Equal(0, ball.Transform.Position.Y);
        // The faller starts above the ball and ends below it, so a ball that is not simulated
        // holds nothing up.
        Assert.True(faller.Transform.Position.Y < 0);
        Assert.True(ball.SceneObject.GetComponent<CircleCollider>()!.Contains(Vector2.Zero));

        ball.IsSimulated = true;
        ball.Kind = BodyKind.Kinematic;
        Step(10);
        Assert.Equal(0, ball.Transform.Position.Y);
        ball.Kind = BodyKind.Dynamic;
        Step(10);
        Assert.True(ball.Transform.Position.Y < -0.2f);
    }

    /// <summary>
    /// Each outline has its surface at the origin, right under the ball, so one expected height,
    /// the ball's radius of 0.2, fits them all.
    /// </summary>
    public static TheoryData<string, Vector2[], bool> Outlines => new()
    {
        { "a line", [new(-3, 1), new(0, 0), new(3, 1)], false },
        { "a bowl, clockwise", [new(-3, 1), new(0, 0), new(3, 1), new(3, -1), new(-3, -1)], true },
        { "many corners", [.. Enumerable.Range(0, 24).Select(i => Corner(i * 15))], true },
    };

    [Theory]
    [MemberData(nameof(Outlines))]
    public void Outlines_of_any_form_hold_a_ball(string _, Vector2[] points, bool isClosed)
    {
        var ground = SceneObject.Create("ground");
        if (isClosed)
            ground.AddComponent<PolygonCollider>().Points = points;
        else
            ground.AddComponent<EdgeCollider>().Points = points;
        var ball = AddBall(new Vector2(0, 2), radius: 0.2f);
        Step(90);
        Assert.Equal(0.2f, ball.Transform.Position.Y, 0.05f);
    }

    [Fact]
    public void Parts_of_a_composite_are_solid_as_one()
    {
        var ground = SceneObject.Create("ground");
        ground.AddComponent<CompositeCollider>();
        // The two slabs have their tops at 0 and cover x from -2 to 2, so the ball at 0.9 comes to
        // rest with its centre at its radius.
        foreach (var x in new[] { -1, 1 })
        {
            var part = SceneObject.Create("part", ground).AddComponent<BoxCollider>();
            (part.Size, part.IsPart) = (new Vector2(2, 1), true);
            part.Transform.Position = new Vector3(x, -0.5f, 0);
        }
        var ball = AddBall(new Vector2(0.9f, 1), radius: 0.2f);
        Step(60);
        Assert.Equal(0.2f, ball.Transform.Position.Y, 0.02f);
    }

    [Fact]
    public void Equal_worlds_go_equal_ways_also_side_by_side()
    {
        var ways = new string[4];
        var threads = Enumerable.Range(0, ways.Length).Select(i => new Thread(() => ways[i] = TopplePile())).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        Assert.Single(ways.Distinct());

        static string TopplePile()
        {
            // Calls such as SceneObject.Create name no host, so each thread has to work in the one
            // it made itself.
            using var host = new EngineHost(new HostOptions());
            AddFloor();
            var pile = Enumerable.Range(0, 40)
                .Select(i => AddBody<BoxCollider>("box", new Vector2(i % 3 * 0.4f, 1 + i * 1.1f))).ToList();
            // Place and turn of each box are written down after each step, so worlds that part on
            // the way differ even if their piles end alike.
            var way = new StringBuilder();
            for (var i = 0; i < 90; i++)
            {
                host.Step();
                pile.ForEach(box => way.Append(box.Transform.Position).Append(box.Rotation));
            }
            return way.ToString();
        }
    }

    /// <summary>
    /// Goes clockwise round a circle of radius 1 centred on (0, -1): 0 degrees gives (0, 0) and 90
    /// gives (1, -1).
    /// </summary>
    private static Vector2 Corner(float angle)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        return new Vector2(sin, cos - 1);
    }

    /// <summary>
    /// Shifting the box down by half its thickness of 1 puts its top at y = 0.
    /// </summary>
    private static BoxCollider AddFloor()
    {
        var floor = SceneObject.Create("floor").AddComponent<BoxCollider>();
        (floor.Size, floor.Offset) = (new Vector2(100, 1), new Vector2(0, -0.5f));
        return floor;
    }

    private static RigidBody AddBall(Vector2 place, float radius = 0.5f, float bounce = 0)
    {
        var ball = AddBody<CircleCollider>("ball", place);
        var collider = ball.SceneObject.GetComponent<CircleCollider>()!;
        (collider.Radius, collider.Bounce) = (radius, bounce);
        return ball;
    }

    internal static RigidBody AddBody<T>(string name, Vector2 place, BodyKind kind = default) where T : Collider, new()
    {
        var body = SceneObject.Create(name).AddComponent<RigidBody>();
        body.SceneObject.AddComponent<T>();
        body.Transform.Position = new Vector3(place, 0);
        body.Kind = kind;
        return body;
    }

    private static Vector3 Round(Vector3 place) =>
        new(MathF.Round(place.X, 1), MathF.Round(place.Y, 1), MathF.Round(place.Z, 1));
}
