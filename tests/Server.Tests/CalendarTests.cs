/*
 * Checks the timetable of every kind of run against a season of 28 days, counted in UTC from its
 * first Monday. One test compares whole seasons with written lists of days, one walks through time
 * to check neighbouring runs, and one covers the cooking goals, which have a lookup of their own.
 */
namespace Marrowick.Server.Tests;

/// <summary>The first day of a season is Monday, 1 June 2026.</summary>
public sealed class CalendarTests
{
    private const long Day = Calendar.MillisecondsPerDay;

    private static readonly long s_Season =
        new DateTimeOffset(2026, 6, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    /// <summary>Days of a season on which it is active, from 1.</summary>
    [Theory]
    [InlineData(nameof(RunKind.DailyGoals), "1-1, 2-2, 3-3, 4-4, 5-5, 6-6, 7-7, 8-8, 9-9")]
    [InlineData(nameof(RunKind.Episode), "1-28")]
    [InlineData(nameof(RunKind.MapEvent), "1-4, 8-11, 15-18, 22-25")]
    [InlineData(nameof(RunKind.VenueEvent), "5-7, 12-14, 19-21, 26-28")]
    [InlineData(nameof(RunKind.FirstCookingStage), "2-4, 9-11, 16-18, 23-25")]
    [InlineData(nameof(RunKind.SecondCookingStage), "5-7, 12-14, 19-21, 26-28")]
    [InlineData(nameof(RunKind.VipEvent), "4-7, 11-14, 18-21, 25-28")]
    [InlineData(nameof(RunKind.MiniGames), "1-7, 8-14, 15-21, 22-28")]
    [InlineData(nameof(RunKind.Vault), "1-14, 15-28")]
    [InlineData(nameof(RunKind.MilestoneTrack), "1-21")]
    [InlineData(nameof(RunKind.QuestChain), "8-28")]
    [InlineData(nameof(RunKind.WeeklyOffers), "1-7, 8-14, 15-21, 22-28")]
    public void Each_season_has_the_same_days(string kind, string days)
    {
        // The second start lies 65 whole seasons later: integer division makes 1825 / 28 * 28 =
        // 1820 days, so the same days must come out.
        foreach (var start in new[] { s_Season, s_Season + 5 * 365 / 28 * 28 * Day })
        {
            // Asks at noon of each day; OfType drops days without a run and Distinct joins days of
            // the same one. The end is exclusive, so a run from day 0 to day 4 prints as "1-4".
            var runs = Enumerable.Range(0, 28)
                .Select(day => Calendar.FindRun(Enum.Parse<RunKind>(kind), start + day * Day + Day / 2))
                .OfType<Run>()
                .Distinct()
                .Select(run => $"{(run.Start - start) / Day + 1}-{(run.End - start) / Day}");
            // Only the beginning is compared because the daily goals list nine of their 28 runs.
            Assert.StartsWith(days, string.Join(", ", runs), StringComparison.Ordinal);
        }
    }

    [Fact]
    public void The_next_run_and_the_one_before_are_neighbours_and_ids_rise()
    {
        foreach (var kind in Enum.GetValues<RunKind>())
        {
            var run = Calendar.NextRun(kind, s_Season);
            // Steps of six hours over 60 days cross the end of two seasons.
            for (var moment = s_Season; moment < s_Season + 60 * Day; moment += Day / 4)
            {
                var next = Calendar.NextRun(kind, moment);
                Assert.True(next.Start > moment);
                Assert.NotEqual(next, Calendar.FindRun(kind, next.Start - 1));
                Assert.Equal(next, Calendar.FindRun(kind, next.Start));
                Assert.NotEqual(next, Calendar.FindRun(kind, next.End));
                // Until a run starts, each step finds the same next one. Neighbours are compared
                // only when it changes.
                if (next == run)
                    continue;
                Assert.Equal(run, Calendar.RunBefore(next));
                Assert.True(next.Id > run.Id);
                run = next;
            }
        }
    }

    [Fact]
    public void Mondays_goals_of_the_cooking_event_last_through_Tuesday()
    {
        var runs = Enumerable.Range(0, 4).Select(day => Calendar.CookingGoalsAt(s_Season + day * Day)).ToArray();

        Assert.Equal(runs[0], runs[1]);
        // Monday and Tuesday share the run from day 0 to day 2; afterwards each day has its own.
        Assert.Equal([0, 0, 2, 3], runs.Select(run => (run.Start - s_Season) / Day));
        Assert.Equal([2, 2, 3, 4], runs.Select(run => (run.End - s_Season) / Day));
    }
}
