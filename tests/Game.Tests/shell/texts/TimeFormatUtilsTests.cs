/*
 * Checks how TimeFormatUtils words a span in one or two units, the time until a moment, and a
 * running clock. Missing texts come back with their ids, so the tests can see which wording was
 * chosen without any translations.
 */
namespace Marrowick.Game.Tests;

/// <summary>Missing texts are shown as their ids.</summary>
public sealed class TimeFormatUtilsTests : GameTest
{
    /// <summary>
    /// One unit is rounded: 7140 seconds are 1 hour 59 minutes in two units but the plural of hours
    /// in one. A second unit of zero is left out, so 7259 seconds give hours alone.
    /// </summary>
    [Theory]
    [InlineData(90000, "DaysHours", "DaysFullSingular")]
    [InlineData(2 * 86400 + 3599, "Days", "DaysFull")]
    [InlineData(3661, "HoursMins", "HoursFullSingular")]
    [InlineData(7259, "Hours", "HoursFull")]
    [InlineData(61, "MinsSecs", "MinutesFullSingular")]
    [InlineData(120, "Mins", "MinutesFull")]
    [InlineData(2 * 3600 - 60, "HoursMins", "HoursFull")]
    [InlineData(3599, "MinsSecs", "HoursFullSingular")]
    [InlineData(2, "Secs", "SecondsFull")]
    [InlineData(0, "Secs", "SecondsFullSingular")]
    public void A_span_is_told_in_its_largest_units(int seconds, string twoUnits, string oneUnit)
    {
        Assert.StartsWith($"Util:TimeFormat:{twoUnits}=", TimeFormatUtils.TextFormatTimeToTwoUnits(seconds));
        Assert.StartsWith($"TimeFormat:{oneUnit}=", TimeFormatUtils.TextFormatTimeToOneUnit(seconds, false));
    }

    [Fact]
    public void The_end_of_a_round_and_the_start_of_the_next_are_equally_far_away()
    {
        for (var second = 0; second < 60; second++)
        {
            ServerTimeController.Instance.SetServerTime(1_780_000_020_000 + second * 1000);
            // Shrinks as the server time grows, so it means the same moment in each pass. Ten
            // seconds before and after it must read alike.
            var midnight = 3 * 3600 + 600 - second;

            Assert.Equal(
                TimeFormatUtils.TextFormatTimeUntil(midnight - 10), TimeFormatUtils.TextFormatTimeUntil(midnight + 10));
        }
    }

    /// <summary>
    /// Seconds are rounded up: 125.2 becomes 126, shown as 02 : 06. Minutes run on past 59, so 6000
    /// seconds give 100.
    /// </summary>
    [Theory]
    [InlineData(0, "00 : 00")]
    [InlineData(0.02f, "00 : 01")]
    [InlineData(59.5f, "01 : 00")]
    [InlineData(125.2f, "02 : 06")]
    [InlineData(6000, "100 : 00")]
    public void A_clock_shows_its_last_second_to_the_end(float seconds, string shown) =>
        Assert.Equal(shown, TimeFormatUtils.GetFormattedTime(seconds));
}
