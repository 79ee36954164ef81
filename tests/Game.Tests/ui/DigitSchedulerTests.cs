/*
 * Checks how DigitScheduler rolls a row of digits from one number to the next. No game is running
 * here: the tests pass the time in by hand through UpdateRemainingTimes and read the row as text.
 */
namespace Marrowick.Game.Tests;

public sealed class DigitSchedulerTests
{
    private readonly DigitScheduler m_Scheduler = new()
    {
        Config = new() { idleAnimationName = "rest", transitionAnimationName = "roll", digitTransitionDuration = 0.1f },
    };

    /// <summary>
    /// The scheduler keeps the last digit first, so the row is turned round for reading. A rolling
    /// digit shows as ?.
    /// </summary>
    private string Shown => string.Concat(m_Scheduler.DigitsInReverse.Reverse().Select(digit =>
        digit.AnimationName == "roll" ? '?' : digit.Char));

    [Fact]
    public void The_last_digit_settles_first_and_those_before_it_follow()
    {
        m_Scheduler.SetNumDigits(4);
        Assert.Equal("   0", Shown);
        Assert.True(m_Scheduler.TryScheduleNextInt(105));
        // The same number is already scheduled, so nothing new begins.
        Assert.False(m_Scheduler.TryScheduleNextInt(105));
        var shown = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            // Taken before the time moves on. Each round adds 11 × 0.01 = 0.11 seconds, just over
            // the 0.1 of one transition, so one more digit settles each time.
            shown.Add(Shown);
            // Steps shorter than the interval at which digits are updated.
            for (var step = 0; step < 11; step++)
                m_Scheduler.UpdateRemainingTimes(0.01f);
        }
        Assert.Equal([" ???", " ??5", " ?05", " 105"], shown);
    }

    [Fact]
    public void A_number_that_comes_back_at_once_is_shown_again()
    {
        m_Scheduler.SetNumDigits(3);
        m_Scheduler.SetInt(123);
        m_Scheduler.TryScheduleNextInt(129);
        Assert.Equal("12?", Shown);
        // Only the last digit was rolling. Going back to 123 ends that at once, with no time
        // passed.
        m_Scheduler.TryScheduleNextInt(123);
        Assert.Equal("123", Shown);
    }

    /// <summary>
    /// Positions count from the right, starting at 0, and the leftmost change wins: 9 to 10 changes
    /// the tens, so 1. Equal numbers give -1.
    /// </summary>
    [Theory]
    [InlineData(123, 129, 0)]
    [InlineData(9, 10, 1)]
    [InlineData(1000, 0, 3)]
    [InlineData(7, 7, -1)]
    public void The_first_digit_that_changes_is_found(int previous, int next, int index) =>
        Assert.Equal(index, DigitScheduler.LastIndexOfChangedDigit(previous, next));
}
