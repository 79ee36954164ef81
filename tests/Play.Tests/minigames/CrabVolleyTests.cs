using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class CrabVolleyTests : MiniGameTest
{
    private const int Volley = 9;

    private Key? m_Held;

    [Fact]
    public void Whoever_runs_below_the_ball_wins_three_times_and_the_ball_stays_inside()
    {
        const int goals = 3, patience = 8;
        Begin(Volley);
        for (var plays = 1; ; plays++)
        {
            var hasWon = Play(Chase);
            if (Wins == goals)
                break;
            Assert.True(plays < patience, $"{Wins} wins in {plays} plays");
            if (Run.TopScene != "MiniGameOutro")
                Run.Press(Key.Escape);
            Run.AwaitScene("MiniGameOutro");
            Run.Tap(hasWon ? "MiniGameOutro/Continue" : "MiniGameOutro/Retry");
            if (hasWon)
            {
                Run.Until(() => SceneManager.Instance.IsSceneInStack("Map") && Run.IsAtRest, 30);
                MiniGameplayManager.LoadMinigame(Game, null);
            }
            AwaitPlay();
        }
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

    [Theory]
    [InlineData("crab-left", -1)]
    [InlineData("crab-right", 0)]
    public void A_crab_at_the_end_of_its_field_is_seen_whole(string way, float side)
    {
        Begin(Volley);
        Hold(way == "crab-left" ? Key.Left : Key.Right);
        Run.Wait(2.5);
        for (var frame = 0; frame < 20; frame++)
        {
            Run.Step();
            var seen = Find("crab-player").FindAllBelow<SkeletonRenderer>().Single().Bounds;
            Assert.True(seen.Min.X > -9 && seen.Max.X < 9, $"{seen}");
            Assert.Equal(side, MathF.Floor(seen.Centre.X / 9 + 0.5f));
        }
        Picture($"volley-{way}");
    }

    [Fact]
    public void A_crab_that_jumps_at_the_net_stays_on_its_side()
    {
        Begin(Volley);
        var crab = Find("crab-player").Transform;
        Hold(Key.Right);
        for (var frame = 0; frame < 400 && Run.TopScene != "MiniGameOutro"; frame++)
        {
            if (frame % 40 == 0)
                Run.Press(Key.Space);
            Run.Step();
            Assert.True(crab.Position.X < 0, $"{crab.Position}");
        }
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
