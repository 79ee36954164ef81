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

    public static DayOfWeek WeekdayOf(long moment) => (DayOfWeek)((DayOf(moment) + (int)DayOfWeek.Thursday) % 7);
}
