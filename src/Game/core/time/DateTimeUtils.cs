using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Between Unix times and dates in UTC.</summary>
public static class DateTimeUtils
{
    public static readonly DateTime kUnixTimeEpoch = new(1970, 1, 1);
    public static readonly DateTime kUnixTimeEpochUTC = DateTime.UnixEpoch;

    /// <summary>By the clock of this machine; the server's is <see cref="ServerTimeController"/>.</summary>
    public static long GetCurrentUnixTimeInMilliseconds() => Runtime.Clock.UtcDate.ToUnixTimeMilliseconds();

    /// <summary>Times beyond the calendar are its first or last moment: a huge number is how to say "never".</summary>
    public static DateTime GetDateTimeFromUnixTimeInMilliseconds(long unixTimeMilliseconds) =>
        kUnixTimeEpochUTC.AddMilliseconds(Math.Clamp(
            unixTimeMilliseconds,
            DateTimeOffset.MinValue.ToUnixTimeMilliseconds(),
            DateTimeOffset.MaxValue.ToUnixTimeMilliseconds()));

    public static DateTime GetDateTimeFromUnixTimeInSeconds(long unixTimeSeconds) =>
        kUnixTimeEpochUTC.AddSeconds(unixTimeSeconds);

    /// <summary>0 for dates before the epoch. The date is taken for UTC whatever it says.</summary>
    public static long GetUnixTimeInMillisecondsFromDateTime(DateTime dateTime) =>
        Math.Max(0, (dateTime.Ticks - kUnixTimeEpochUTC.Ticks) / TimeSpan.TicksPerMillisecond);
}
