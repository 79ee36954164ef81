/*
 * Runs the GalleryEngine scene for 600 frames and judges the physics by the outcome: the ball
 * sleeps, the weight has swung and the hinge rests at its lower limit.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class GalleryEngineTests : ContentTest
{
    [Fact]
    public void A_ball_comes_to_rest_a_weight_swings_and_a_hinge_stops_at_its_limit()
    {
        Open("GalleryEngine");
        var ball = Find<GalleryBody>("Ball");
        var weight = Find<RigidBody>("Weight");
        var hinge = Find<HingeJoint>("Flap");
        // The weight's last position would not show a swing, so the furthest point to the left is
        // kept.
        var leftmost = weight.Transform.Position.X;
        for (var frame = 0; frame < 600; frame++)
        {
            Step();
            leftmost = Math.Min(leftmost, weight.Transform.Position.X);
        }

        Assert.False(ball.m_Body.IsAwake);
        Assert.InRange(ball.BumpCount, 3, 50);
        Assert.True(leftmost < Find<Transform>("Hook").Position.X - 0.5f);
        Assert.Equal(hinge.LowerLimit, hinge.Angle, 2.2f);
    }

    private T Find<T>(string name) where T : class =>
        Host.Scenes.Active!.Roots.First(root => root.Name == name).GetComponent<T>()!;
}
