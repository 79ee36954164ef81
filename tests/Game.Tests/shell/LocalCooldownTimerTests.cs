/*
 * Checks a restartable cooldown, both against the stepped game clock and against explicit times
 * that hit the exact end.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class LocalCooldownTimerTests : GameTest
{
    [Fact]
    public void The_next_request_waits_until_the_time_is_up()
    {
        var timer = new LocalCooldownTimer(TimeSpan.FromSeconds(1));
        Assert.True(timer.IsEnded());

        timer.Restart();
        // One frame short of a second must not be enough; two more frames pass it.
        Step(Clock.FrameRate - 1);
        Assert.False(timer.IsEnded());
        Step(2);
        Assert.True(timer.IsEnded());

        timer.Restart();
        Assert.False(timer.IsEnded());
        timer.End();
        Assert.True(timer.IsEnded());
    }

    [Theory]
    [InlineData(600, 599, false)]
    [InlineData(600, 600, true)]
    [InlineData(0, 0, true)]
    [InlineData(-5, -1, false)]
    [InlineData(-5, 0, true)]
    public void It_ends_at_the_very_moment(int duration, int later, bool isEnded)
    {
        var now = new DateTime(2020, 2, 29, 23, 59, 0);
        var timer = new LocalCooldownTimer(TimeSpan.FromHours(1));
        timer.Restart(now);
        // The new duration counts from the earlier restart. A negative one acts as zero: with -5,
        // one second before the start is still not ended.
        timer.SetDuration(TimeSpan.FromSeconds(duration));
        Assert.Equal(isEnded, timer.IsEnded(now.AddSeconds(later)));
    }
}
