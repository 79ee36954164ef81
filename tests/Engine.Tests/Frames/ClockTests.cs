/*
 * Checks how the clock turns measured time into frame lengths and physics steps. The tests build
 * their own host on a HandTime, whose seconds move only when a test adds to them, so each expected
 * length follows from the sum just added.
 */
namespace Marrowick.Engine.Tests;

public class ClockTests
{
    [Fact]
    public void Measured_frames_are_held_within_bounds()
    {
        var time = new HandTime { Seconds = 1000 };
        using var host = new EngineHost(new HostOptions { Time = time });
        // The first frame has no earlier one to measure from, so it gets the standard length.
        AssertFrame(1 / 30f);
        time.Seconds += 0.05;
        AssertFrame(0.05f);
        time.Seconds += 3;
        AssertFrame(0.1f);
        // Real time counts the full 0.05 + 3 seconds, although the second frame was cut to 0.1.
        Assert.Equal(3.05, host.Clock.RealTime, 6);

        host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        host.Send(new PlatformEvent(PlatformEventKind.FocusLost));
        host.Step();
        time.Seconds += 60;
        host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
        // The minute away is not measured; the first frame after it has the standard length again.
        AssertFrame(1 / 30f);

        host.Clock.TimeScale = 0;
        time.Seconds += 0.05;
        AssertFrame(0);
        Assert.Equal(0.05f, host.Clock.UnscaledFrameTime, 6);

        void AssertFrame(float length)
        {
            var (before, number) = (host.Clock.GameTime, host.Clock.FrameNumber);
            host.Step();
            Assert.Equal(length, host.Clock.FrameTime, 6);
            Assert.Equal(length, host.Clock.GameTime - before, 6);
            Assert.Equal(number + 1, host.Clock.FrameNumber);
        }
    }

    [Fact]
    public void Physics_keeps_pace_in_fixed_steps()
    {
        var time = new HandTime { Seconds = 1000 };
        using var host = new EngineHost(new HostOptions { Time = time });
        var counter = SceneObject.Create("o").AddComponent<Counter>();
        for (var i = 0; i < 300; i++)
        {
            host.Step();
            time.Seconds += 1.0 / 30;
        }
        // 300 frames of 1/30 s make 10 s, which holds 500 steps of 0.02 s.
        Assert.Equal(500, counter.Steps);
        Assert.Equal(10, host.Clock.PhysicsTime, 6);
        time.Seconds += 10;
        host.Step();
        // The long pause is cut to a frame of 0.1 s, so 5 steps follow and not 500.
        Assert.Equal(505, counter.Steps);
    }

    private sealed class Counter : Component
    {
        public int Steps { get; private set; }

        protected internal override void PhysicsStep() => Steps++;
    }
}
