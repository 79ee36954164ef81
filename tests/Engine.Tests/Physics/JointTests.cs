/*
 * Tests joints by letting bodies swing, hang and drop, with 30 Step calls to a simulated second. A
 * joint without a ConnectedBody holds its body to a point in the world, and the rod takes its
 * length from where the weight starts, 2 from the origin. Bodies come from RigidBodyTests.AddBody,
 * whose default kind falls.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class JointTests : EngineTest
{
    [Fact]
    public void A_weight_swings_on_its_rod_whose_end_may_move()
    {
        var weight = RigidBodyTests.AddBody<CircleCollider>("weight", new Vector2(2, 0));
        var rod = weight.SceneObject.AddComponent<DistanceJoint>();
        var lowest = 0f;
        for (var i = 0; i < 60; i++)
        {
            Step();
            Assert.Equal(2, weight.Transform.Position.Length(), 0.05f);
            lowest = Math.Min(lowest, weight.Transform.Position.Y);
        }
        Assert.Equal(2, rod.Distance!.Value, 0.001f);
        Assert.True(lowest < -1.9f);

        // Drag lets the swing die down within the 600 steps, so the weight ends 2 below the new
        // anchor, at (10, 2).
        weight.Drag = 5;
        rod.ConnectedAnchor = new Vector2(10, 4);
        Step(600);
        Assert.Equal(10, weight.Transform.Position.X, 0.1f);
        Assert.Equal(2, weight.Transform.Position.Y, 0.1f);

        rod.IsEnabled = false;
        // After so long a rest the weight may be asleep, and then it would not fall.
        weight.Wake();
        Step(30);
        Assert.True(weight.Transform.Position.Y < 1);
    }

    [Fact]
    public void A_hinge_stops_at_its_limits()
    {
        var flap = RigidBodyTests.AddBody<BoxCollider>("flap", new Vector2(1, 0));
        var hinge = flap.SceneObject.AddComponent<HingeJoint>();
        (hinge.Anchor, hinge.HasLimits, hinge.LowerLimit) = (new Vector2(-1, 0), true, -40);
        // The anchor puts the pivot at the origin, 1 from the flap's centre, so at -40 degrees x
        // is cos 40, about 0.77.
        flap.AngularDrag = 3;
        Step(200);
        Assert.Equal(-40, hinge.Angle, 2.2f);
        Assert.Equal(-40, flap.Rotation, 2.2f);
        Assert.Equal(MathF.Cos(40 * MathF.PI / 180), flap.Transform.Position.X, 0.05f);

        hinge.LowerLimit = -80;
        Step(200);
        Assert.Equal(-80, hinge.Angle, 2.2f);
    }

    [Fact]
    public void Bodies_hang_on_each_other_until_one_is_gone()
    {
        var hook = RigidBodyTests.AddBody<CircleCollider>("hook", new Vector2(0, 5), BodyKind.Kinematic);
        var lamp = RigidBodyTests.AddBody<CircleCollider>("lamp", new Vector2(0, 3));
        lamp.SceneObject.AddComponent<DistanceJoint>().ConnectedBody = hook;
        // 2 seconds at speed 1 lift the hook to 7, with the lamp 2 below it.
        hook.Velocity = new Vector2(0, 1);
        Step(60);
        Assert.Equal(5, lamp.Transform.Position.Y, 0.1f);

        hook.SceneObject.DestroyNow();
        Step(30);
        Assert.True(lamp.Transform.Position.Y < 3);
    }
}
