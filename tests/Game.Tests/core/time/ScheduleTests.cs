/*
 * Checks three timers that are driven by hand and need no engine: IntervalTimer counts seconds,
 * FrameScheduler counts frames, and CountdownStateSchedule turns the remaining time into named
 * states. They do nothing until Update is called, and the tests then ask for, or listen to, what
 * came due.
 */
namespace Marrowick.Game.Tests;

public class ScheduleTests
{
    [Fact]
    public void An_interval_that_is_over_counts_towards_the_next()
    {
        var timer = new IntervalTimer { m_Interval = 2, Enabled = true };
        timer.Update(0.9f);
        timer.Update(0.9f);
        // After 1.8 of 2 seconds 0.2 remain, which are shown as a full second.
        Assert.Equal((1, false), (timer.RemainingSeconds, timer.RepeatInterval()));
        timer.Update(0.9f);
        // PassedInterval is read first because RepeatInterval uses the interval up. Of 2.7 seconds
        // 0.7 carry over, which leaves 1.3.
        Assert.True(timer.PassedInterval && timer.RepeatInterval() && !timer.RepeatInterval());
        Assert.Equal(1.3f, timer.RemainingTime, 3);

        timer.CriticalError = true;
        timer.Update(5);
        Assert.False(timer.PassedInterval);
    }

    [Fact]
    public void A_frame_scheduler_fires_once_an_interval_or_runs_steps_one_interval_apart()
    {
        var repeating = new FrameScheduler { enabled = true, interval = 3 };
        var stepping = new FrameScheduler { enabled = true, interval = 10 };
        var row = new List<string>();
        for (var frame = 1; frame <= 45; frame++)
        {
            repeating.Update();
            // RepeatLastInterval comes first so that it is called in every frame, also after the
            // tenth.
            if (repeating.RepeatLastInterval() && frame < 10)
                row.Add($"{frame}");
            stepping.Update();
            for (var step = 1; step <= 3; step++)
            {
                // The place of the call within the frame decides which step it asks about. Step n
                // comes at frame 10 × (n + 1), and just once.
                if (stepping.TryNextInterval())
                    row.Add($"step {step} at {frame}");
            }
        }
        Assert.Equal(["3", "6", "9", "step 1 at 20", "step 2 at 30", "step 3 at 40"], row);
    }

    [Theory]
    [InlineData("the looping one takes up the rest", 10, 1, new[] { 9.5f, 8.9f, 1.1f, 0.9f, 0 }, "a b* c end")]
    [InlineData("without one they follow each other", 4, -1, new[] { 3.5f, 2.9f, 1.1f, 0.9f, 0 }, "a b c end")]
    [InlineData("none is passed over", 4, -1, new[] { 0.5f, 0.4f, 0.3f, -1, -1 }, "a b c end")]
    public void A_countdown_steps_through_its_states(
        string why, float total, int loop, float[] remaining, string expected)
    {
        var row = new List<string>();
        var schedule = new CountdownStateSchedule();
        schedule.OnStateChanged += (name, loops) => row.Add(loops ? name + "*" : name);
        schedule.OnSequenceCompleted += () => row.Add("end");
        schedule.Start(new Dictionary<string, float> { ["a"] = 1, ["b"] = 2, ["c"] = 1 }, ["a", "b", "c"], total, loop);
        foreach (var time in remaining)
            schedule.Update(time);
        Assert.True(expected == string.Join(' ', row), $"{string.Join(' ', row)}: {why}");
    }
}
