namespace Marrowick.Server;

/// <summary>
/// Works out all dates of the game. Days and weeks are counted from 1970, in UTC, and a week begins on Monday. All
/// moments are Unix milliseconds.
/// </summary>
internal static class Calendar
{
    private const long MillisecondsPerDay = 24 * 60 * 60 * 1000;

    /// <summary>From the first day of all to the Monday after it.</summary>
    private const int DaysBeforeFirstMonday = 4;

    public static long DayOf(long moment) => moment / MillisecondsPerDay;

    public static long StartOfDay(long day) => day * MillisecondsPerDay;

    /// <summary>Week 0 has four days.</summary>
    public static long WeekOf(long moment) => (DayOf(moment) + 7 - DaysBeforeFirstMonday) / 7;

    public static long StartOfWeek(long week) => StartOfDay((week - 1) * 7 + DaysBeforeFirstMonday);

    /// <summary>From the first of December to the end of February: the winter that is, or else the next one.</summary>
    public static (long Start, long End) WinterAt(long moment)
    {
        const int december = 12;
        const int march = 3;
        var date = DateTimeOffset.FromUnixTimeMilliseconds(moment);
        var year = date.Month < march ? date.Year - 1 : date.Year;
        return (StartOfMonth(year, december), StartOfMonth(year + 1, march));
    }

    public static DayOfWeek WeekdayOf(long moment) => (DayOfWeek)((DayOf(moment) + (int)DayOfWeek.Thursday) % 7);

    private static long StartOfMonth(int year, int month) =>
        new DateTimeOffset(year, month, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeMilliseconds();
}
