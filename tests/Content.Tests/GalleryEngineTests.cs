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
        var (leftmost, lowest) = (weight.Transform.Position.X, 0f);
        for (var frame = 0; frame < 600; frame++)
        {
            Step();
            leftmost = Math.Min(leftmost, weight.Transform.Position.X);
            lowest = Math.Min(lowest, hinge.Angle);
        }

        Assert.False(ball.m_Body!.IsAwake);
        Assert.InRange(ball.BumpCount, 3, 50);
        Assert.True(leftmost < Find<Transform>("Hook").Position.X - 0.5f);
        Assert.InRange(lowest, -53, -47);
    }

    private T Find<T>(string name) where T : class =>
        Host.Scenes.Active!.Roots.First(root => root.Name == name).GetComponent<T>()!;
}
