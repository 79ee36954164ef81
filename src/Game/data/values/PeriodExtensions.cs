namespace Marrowick.Game;

/// <summary>All times in seconds.</summary>
public static class PeriodExtensions
{
    public static double GetTotalTime(this IPeriod period) => (period.EndDate - period.StartDate).TotalSeconds;

    public static double GetTimeUntilStart(this IPeriod period, DateTime now) =>
        Math.Max((period.StartDate - now).TotalSeconds, 0);

    public static bool HasStarted(this IPeriod period, DateTime now) => period.GetTimeUntilStart(now) == 0;

    /// <summary>Before the start, the whole time.</summary>
    public static double GetTimeLeft(this IPeriod period, DateTime now) =>
        period.HasStarted(now) ? Math.Max((period.EndDate - now).TotalSeconds, 0) : period.GetTotalTime();

    public static bool IsActive(this IPeriod period, DateTime now) =>
        period.HasStarted(now) && period.GetTimeLeft(now) > 0;
}
