/*
 * Checks that a wheel turn can be played as a pinch of two touches round the pointer. The wheel
 * itself shows in the first frame and the touches begin in the next, which leaves a component one
 * frame to claim the turn with TakeWheel.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class WheelPinchTests : EngineTest
{
    private static readonly Vector2 s_Place = new(300, 200);

    [Theory]
    [InlineData(1)]
    [InlineData(-3)]
    public void The_wheel_moves_two_fingers_round_the_pointer(int steps)
    {
        Host.Input.WheelPinches = true;
        Turn(steps);
        Step();
        Assert.Equal(new Vector2(0, steps), Host.Input.Wheel);
        Assert.Equal(0, Host.Input.Touches.Length);

        var phases = new List<TouchPhase>();
        var distances = new List<float>();
        for (Step(); Host.Input.Touches.Length > 0; Step())
        {
            var (first, second) = (Host.Input.Touches[0], Host.Input.Touches[1]);
            Assert.Equal(2, Host.Input.Touches.Length);
            Assert.Equal(s_Place, (first.Position + second.Position) / 2);
            Assert.False(Host.Input.Pointer.IsHeld);
            phases.Add(first.Phase);
            distances.Add(Vector2.Distance(first.Position, second.Position));
        }

        // At least one frame must lie between the first and the last, or the check for Moved would
        // pass on an empty list.
        Assert.True(phases.Count >= 3);
        Assert.Equal(TouchPhase.Began, phases[0]);
        Assert.All(phases[1..^1], phase => Assert.Equal(TouchPhase.Moved, phase));
        Assert.Equal(TouchPhase.Ended, phases[^1]);
        // Each step scales the distance by 1.15, so -3 steps bring the fingers to about 0.66 of
        // it.
        Assert.Equal(MathF.Pow(1.15f, steps), distances[^1] / distances[0], 0.001f);
    }

    [Fact]
    public void The_wheel_pinches_only_where_asked_where_nobody_took_it_and_with_no_finger_down()
    {
        Turn(1);
        Step(2);
        Assert.Equal(0, Host.Input.Touches.Length);

        Host.Input.WheelPinches = true;
        Turn(1);
        Step();
        Assert.Equal(new Vector2(0, 1), Host.Input.TakeWheel());
        Step();
        Assert.Equal(0, Host.Input.Touches.Length);

        // The pinch has begun when a real finger comes down: it ends at once, and the finger is
        // listed ahead of the two ending touches. That finger stays down, so the last turn below
        // adds no touches.
        Turn(1);
        Step(2);
        Host.Send(new PlatformEvent(PlatformEventKind.PointerDown, 0, s_Place));
        Step();
        Assert.Equal(
            [TouchPhase.Began, TouchPhase.Ended, TouchPhase.Ended],
            Host.Input.Touches.ToArray().Select(touch => touch.Phase));
        Turn(1);
        Step(2);
        Assert.Equal(1, Host.Input.Touches.Length);
    }

    private void Turn(int steps) =>
        Host.Send(new PlatformEvent(PlatformEventKind.Wheel, Position: s_Place, Amount: new Vector2(0, steps)));
}
