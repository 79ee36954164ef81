namespace Marrowick.Server;

/// <summary>
/// Calculates all dates of the game. Days, weeks and seasons are counted from 1970 in UTC. A week begins on Monday, and
/// four weeks are a season. Times are Unix milliseconds.
/// </summary>
internal static class Calendar
{
    public const long MillisecondsPerDay = 24 * 60 * 60 * 1000;

    /// <summary>
    /// Milliseconds after its end during which a run still counts, because the game may still show it.
    /// </summary>
    public const long Grace = 2 * 60 * 1000;

    public const int IdsPerDay = 100;

    private const int DaysPerWeek = 7;
    private const int WeeksPerSeason = 4;
    private const int DaysPerSeason = WeeksPerSeason * DaysPerWeek;

    /// <summary>Days of week 0 before 1 January 1970.</summary>
    private const int DaysBeforeFirst = 3;

    private static readonly Dictionary<RunKind, Pattern> s_Patterns = new()
    {
        [RunKind.DailyGoals] = new(Period: 1, Offset: 0, Days: 1),
        [RunKind.Episode] = new(DaysPerSeason, 0, DaysPerSeason),
        [RunKind.MapEvent] = new(DaysPerWeek, 0, 4),
        [RunKind.VenueEvent] = new(DaysPerWeek, 4, 3),
        [RunKind.FirstCookingStage] = new(DaysPerWeek, 1, 3),
        [RunKind.SecondCookingStage] = new(DaysPerWeek, 4, 3),
        [RunKind.VipEvent] = new(DaysPerWeek, 3, 4),
        [RunKind.MiniGames] = new(DaysPerWeek, 0, DaysPerWeek),
        [RunKind.Vault] = new(DaysPerSeason / 2, 0, DaysPerSeason / 2),
        [RunKind.MilestoneTrack] = new(DaysPerSeason, 0, 21),
        [RunKind.QuestChain] = new(DaysPerSeason, 7, 21),
        [RunKind.WeeklyOffers] = new(DaysPerWeek, 0, DaysPerWeek),
        [RunKind.LanternNight] = new(2 * DaysPerWeek, 0, DaysPerWeek),
    };

    public static long DayOf(long moment) => moment / MillisecondsPerDay;

    public static long StartOfDay(long day) => day * MillisecondsPerDay;

    /// <summary>Index of the week. Week 0 has only four days.</summary>
    public static long WeekOf(long moment) => (DayOf(moment) + DaysBeforeFirst) / DaysPerWeek;

    public static long StartOfWeek(long week) => StartOfDay(week * DaysPerWeek - DaysBeforeFirst);

    public static long SeasonOf(long moment) => WeekOf(moment) / WeeksPerSeason;

    /// <summary>The current winter, or else the next one: from 1 December to the end of February.</summary>
    public static (long Start, long End) WinterAt(long moment)
    {
        const int december = 12;
        const int march = 3;
        var date = DateTimeOffset.FromUnixTimeMilliseconds(moment);
        var year = date.Month < march ? date.Year - 1 : date.Year;
        return (StartOfMonth(year, december), StartOfMonth(year + 1, march));
    }

    public static DayOfWeek WeekdayOf(long moment) =>
        (DayOfWeek)((DayOf(moment) + (int)DayOfWeek.Thursday) % DaysPerWeek);

    /// <summary>Current run of this kind; null if there is none.</summary>
    public static Run? FindRun(RunKind kind, long moment) =>
        RunAround(kind, moment) is var run && run.IsOnAt(moment) ? run : null;

    /// <summary>Run of that day's period. It may be in the future or over.</summary>
    public static Run RunAround(RunKind kind, long moment)
    {
        var (period, offset, days) = s_Patterns[kind];
        var periodStart = (DayOf(moment) + DaysBeforeFirst) / period * period - DaysBeforeFirst;
        return new Run(kind, periodStart + offset, days);
    }

    /// <summary>First run that begins after this time.</summary>
    public static Run NextRun(RunKind kind, long moment)
    {
        var run = RunAround(kind, moment);
        return run.Start > moment ? run : run with { FirstDay = run.FirstDay + s_Patterns[kind].Period };
    }

    public static bool IsRun(int id) => id > 0 && s_Patterns.ContainsKey((RunKind)(id % IdsPerDay));

    /// <summary>Run with this id.</summary>
    public static Run FindRun(int id) =>
        RunAround((RunKind)(id % IdsPerDay), StartOfDay(id / IdsPerDay));

    /// <summary>Runs of this kind that begin during a longer run.</summary>
    public static IEnumerable<Run> RunsWithin(RunKind kind, Run longer)
    {
        var run = NextRun(kind, longer.Start - 1);
        for (; run.Start < longer.End; run = run with { FirstDay = run.FirstDay + s_Patterns[kind].Period })
            yield return run;
    }

    /// <summary>Previous run of the same kind.</summary>
    public static Run RunBefore(Run run) => run with { FirstDay = run.FirstDay - s_Patterns[run.Kind].Period };

    /// <summary>
    /// Run of the cooking event's goals. They change daily except on Tuesday: those of Monday last two days.
    /// </summary>
    public static Run CookingGoalsAt(long moment)
    {
        var today = RunAround(RunKind.DailyGoals, moment);
        return WeekdayOf(moment) switch
        {
            DayOfWeek.Monday => today with { Days = 2 },
            DayOfWeek.Tuesday => RunBefore(today) with { Days = 2 },
            _ => today,
        };
    }

    private static long StartOfMonth(int year, int month) =>
        new DateTimeOffset(year, month, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();

    /// <summary>Schedule with one run in each period, in days.</summary>
    private sealed record Pattern(int Period, int Offset, int Days);
}
