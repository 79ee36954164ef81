/*
 * Works out the phase of a period from its dates and the caller's now. The start instant counts as
 * active and the end instant does not.
 */
namespace Marrowick.Game;

/// <summary>All times in seconds.</summary>
public static class VIPPeriodExtensions
{
    public static double GetTotalTime(this IVIPPeriod period) => (period.EndDate - period.StartDate).TotalSeconds;

    public static double GetTimeUntilStart(this IVIPPeriod period, DateTime now) =>
        Math.Max((period.StartDate - now).TotalSeconds, 0);

    /// <summary>
    /// The exact comparison with 0 works because GetTimeUntilStart clamps every past start to 0.
    /// </summary>
    public static bool HasStarted(this IVIPPeriod period, DateTime now) => period.GetTimeUntilStart(now) == 0;

    /// <summary>Before the start, the whole time.</summary>
    public static double GetTimeLeft(this IVIPPeriod period, DateTime now) =>
        period.HasStarted(now) ? Math.Max((period.EndDate - now).TotalSeconds, 0) : period.GetTotalTime();

    /// <summary>
    /// Both tests are needed: before the start GetTimeLeft returns the whole time, which is usually
    /// positive.
    /// </summary>
    public static bool IsActive(this IVIPPeriod period, DateTime now) =>
        period.HasStarted(now) && period.GetTimeLeft(now) > 0;
}
