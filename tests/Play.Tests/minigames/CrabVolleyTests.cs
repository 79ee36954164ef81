using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Play.Tests;

public sealed class CrabVolleyTests : MiniGameTest
{
    private const int Volley = 9;

    private Key? m_Held;

    [Fact]
    public void Whoever_runs_below_the_ball_wins_and_the_ball_stays_inside()
    {
        Begin(Volley);
        Assert.True(Play(Chase));
        Picture("volley-won");
    }

    [Fact]
    public void Whoever_does_nothing_loses_and_a_pause_holds_the_ball()
    {
        Begin(Volley);
        Run.Wait(1);
        var ball = Find("Ball").Transform;
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericConfirmation");
        var place = ball.Position;
        Run.Wait(5);
        Assert.Equal(place, ball.Position);
        Run.Tap("GenericConfirmation/No");
        AwaitPlay();
        Assert.False(Play());
    }

    [Fact]
    public void In_a_narrow_window_all_can_be_seen_and_the_buttons_steer()
    {
        Options = Options with { Size = (1200, 900) };
        Begin(Volley);
        var crab = Find("crab-player").Transform;
        var before = crab.Position.X;
        var button = Run.PlaceOf(Find("crab-right"));
        Run.Drag(button, button, 0.4);
        Assert.True(crab.Position.X > before + 1);
        Run.Wait(1);
        var place = crab.Position.X;
        Run.Wait(0.5);
        Assert.Equal(place, crab.Position.X, 0.01f);
        foreach (var corner in (Vector3[])[new(-9, -5.6f, 0), new(9, 5.6f, 0)])
        {
            Assert.InRange(Run.PlaceOf(corner).X, -1, 1201);
            Assert.InRange(Run.PlaceOf(corner).Y, -1, 901);
        }
    }

    private SceneObject Find(string name) => Things.First(thing => thing.Name == name);

    /// <summary>Moves to the left of the landing point, so that the ball flies to the far corner.</summary>
    private void Chase()
    {
        var (ball, crab) = (Find("Ball"), Find("crab-player").Transform.Position);
        var place = ball.Transform.Position;
        Assert.InRange(place.X, -9, 9);
        var body = ball.GetComponent<RigidBody>()!;
        const float gravity = 5.9f, force = 9, touch = 1.67f, corner = 7;
        var drop = Math.Max(place.Y - crab.Y - 1.6f, 0);
        var seconds = (body.Velocity.Y + MathF.Sqrt(body.Velocity.Y * body.Velocity.Y + 2 * gravity * drop)) / gravity;
        var goal = place.X + body.Velocity.X * seconds;
        var aim = Enumerable.Range(15, 30).Select(static angle => float.DegreesToRadians(angle))
            .MinBy(angle => MathF.Abs(goal + 2 * force * force * MathF.Sin(angle) * MathF.Cos(angle) / gravity - corner));
        var way = (goal > 0 ? -4 : goal - touch * MathF.Sin(aim)) - crab.X;
        Hold(MathF.Abs(way) < 0.15f ? null : way < 0 ? Key.Left : Key.Right);
    }

    private void Hold(Key? key)
    {
        if (key == m_Held)
            return;
        if (m_Held is { } old)
            Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyUp, Key: old));
        if (key is { } next)
            Run.Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: next));
        m_Held = key;
    }
}
