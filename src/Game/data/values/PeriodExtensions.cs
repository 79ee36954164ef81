/*
 * Measures an IPeriod against a moment passed in by the caller. Waiting, remaining and elapsed
 * times stop at 0, and GetTimeLeft uses HasStarted to choose between the remaining and the total
 * time.
 */
namespace Marrowick.Game;

/// <summary>Times are in seconds.</summary>
public static class PeriodExtensions
{
    /// <summary>
    /// Not clamped, so it is negative if the end precedes the start.
    /// </summary>
    public static double GetTotalTime(this IPeriod period) => (period.EndDate - period.StartDate).TotalSeconds;

    public static double GetTimeUntilStart(this IPeriod period, DateTime now) =>
        Math.Max((period.StartDate - now).TotalSeconds, 0);

    public static bool HasStarted(this IPeriod period, DateTime now) => now >= period.StartDate;

    /// <summary>Returns the total duration before the start.</summary>
    public static double GetTimeLeft(this IPeriod period, DateTime now) =>
        period.HasStarted(now) ? Math.Max((period.EndDate - now).TotalSeconds, 0) : period.GetTotalTime();

    public static double GetTimeSinceEnd(this IPeriod period, DateTime now) =>
        Math.Max((now - period.EndDate).TotalSeconds, 0);

    public static bool HasEnded(this IPeriod period, DateTime now) => now > period.EndDate;

    /// <summary>
    /// Includes the start but not the end, so a period whose dates are equal is never active.
    /// </summary>
    public static bool IsActive(this IPeriod period, DateTime now) => period.HasStarted(now) && now < period.EndDate;
}
