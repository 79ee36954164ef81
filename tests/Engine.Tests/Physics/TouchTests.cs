/*
 * Tests which sides hear of a touch and in what order. Listener components write touches into the
 * shared Recorder.Row, and News returns that row and empties it, so each check sees only what came
 * since the one before. Solid colliders report through the collision hooks; if one of the two is a
 * trigger, the trigger hooks are called instead.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class TouchTests : EngineTest
{
    [Fact]
    public void Both_sides_hear_when_they_bump_stay_and_part()
    {
        AddListener(RigidBodyTests.AddBody<BoxCollider>("floor", default, BodyKind.Static));
        var ball = AddListener(RigidBodyTests.AddBody<CircleCollider>("ball", new Vector2(0, 2)));
        Step(30);
        Assert.Equal("floor bumps ball; ball bumps floor", News());
        Assert.True(ball.Stays > 5);
        var blow = ball.First!.Value;
        // The ball falls, yet the speed is positive: it is the floor's motion as seen from the
        // ball.
        Assert.True(blow.RelativeVelocity.Y > 3);
        Assert.Equal(0.5f, blow.Points.Single().Y, 0.1f);
        Assert.Equal("floor", blow.Other.SceneObject.Name);

        ball.Transform.Position = new Vector3(5, 2, 0);
        Step(2);
        Assert.Equal("floor parts from ball; ball parts from floor", News());
    }

    [Fact]
    public void Triggers_tell_of_whatever_passes_and_of_what_ends_in_them()
    {
        var zone = AddListener(RigidBodyTests.AddBody<BoxCollider>("zone", default, BodyKind.Static));
        zone.SceneObject.GetComponent<BoxCollider>()!.IsTrigger = true;
        var ball = AddListener(RigidBodyTests.AddBody<CircleCollider>("ball", new Vector2(0, 2)));
        Step(60);
        Assert.Equal("zone meets ball; ball meets zone; zone leaves ball; ball leaves zone", News());
        Assert.True(ball.Transform.Position.Y < -5);

        ball.Transform.Position = default;
        Step(2);
        Assert.Equal("zone meets ball; ball meets zone", News());
        ball.SceneObject.DestroyNow();
        Step(2);
        // The ball's own listener went with it, so the zone alone reports the end.
        Assert.Equal("zone leaves ball", News());
    }

    [Fact]
    public void What_code_moves_meets_triggers_that_stand_still()
    {
        var crossing = AddListener(SceneObject.Create("crossing").AddComponent<BoxCollider>());
        var car = RigidBodyTests.AddBody<CircleCollider>("car", new Vector2(-3, 0), BodyKind.Kinematic);
        // The detector has no body of its own and rides on the car, 1 ahead of it. Its touches
        // reach the listener on the car, while crossing is told of the detector itself.
        var detector = SceneObject.Create("detector", car.SceneObject).AddComponent<BoxCollider>();
        (detector.IsTrigger, detector.Offset) = (true, new Vector2(1, 0));
        AddListener(car);
        // At 0.1 a step the car is at -0.9 when i is 20, with the detector at 0.1 and so over
        // crossing. When the loop ends the car is at 4, well past it.
        for (var i = 0; i < 70; i++)
        {
            car.Transform.Position += new Vector3(0.1f, 0, 0);
            Step();
            if (i == 20)
                Assert.Equal("car meets crossing; crossing meets detector", News());
        }
        Assert.Equal("car leaves crossing; crossing leaves detector", News());

        car.Transform.Position = default;
        Step(2);
        // An inactive object hears nothing, so only the car is told that they parted.
        crossing.SceneObject.IsActive = false;
        Step(2);
        Assert.Equal("car meets crossing; crossing meets detector; car leaves crossing", News());
    }

    [Fact]
    public void A_hook_may_end_the_last_body()
    {
        // With its body disabled the floor still stops things, and the ball is the only enabled
        // body in the scene.
        RigidBodyTests.AddBody<BoxCollider>("floor", default, BodyKind.Static).SceneObject.GetComponent<RigidBody>()!
            .IsEnabled = false;
        var ball = AddListener(RigidBodyTests.AddBody<CircleCollider>("ball", new Vector2(0, 2)));
        ball.EndsWithTouch = true;
        Step(60);
        // The variable still refers to the listener, so this relies on the engine's == treating a
        // destroyed component as null.
        Assert.True(ball == null);
        // A second round shows that the world still works after having had no enabled body.
        AddListener(RigidBodyTests.AddBody<CircleCollider>("ball", new Vector2(0, 2))).EndsWithTouch = true;
        Step(60);
        Assert.Null(Host.Scenes.FindObject("ball"));
    }

    private static Listener AddListener(Component owner) => owner.SceneObject.AddComponent<Listener>();

    /// <summary>Touches since the last call.</summary>
    private static string News()
    {
        var news = string.Join("; ", Recorder.Row);
        Recorder.Row.Clear();
        return news;
    }

    private sealed class Listener : Component
    {
        public Collision? First { get; private set; }

        public int Stays { get; private set; }

        public bool EndsWithTouch { get; set; }

        protected internal override void TriggerEntered(Collider other) => Note("meets", other);

        protected internal override void TriggerLeft(Collider other) => Note("leaves", other);

        protected internal override void CollisionEntered(Collision collision)
        {
            First ??= collision;
            Note("bumps", collision.Other);
            // Comes after First and Note, so the touch is on record before the object goes.
            if (EndsWithTouch)
                SceneObject.DestroyNow();
        }

        protected internal override void CollisionStayed(Collision collision) => Stays++;

        protected internal override void CollisionLeft(Collision collision) => Note("parts from", collision.Other);

        private void Note(string what, Collider other) =>
            Recorder.Row.Add($"{SceneObject.Name} {what} {other.SceneObject.Name}");
    }
}
