using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Converts between Unix time and UTC dates.</summary>
public static class DateTimeUtils
{
    public static readonly DateTime kUnixTimeEpoch = new(1970, 1, 1);
    public static readonly DateTime kUnixTimeEpochUTC = DateTime.UnixEpoch;

    /// <summary>Uses the local clock; for server time see <see cref="ServerTimeController"/>.</summary>
    public static long GetCurrentUnixTimeInMilliseconds() => Runtime.Clock.UtcDate.ToUnixTimeMilliseconds();

    /// <summary>Clamps to the range of <see cref="DateTime"/>: a huge number means "never".</summary>
    public static DateTime GetDateTimeFromUnixTimeInMilliseconds(long unixTimeMilliseconds) =>
        kUnixTimeEpochUTC.AddMilliseconds(Math.Clamp(
            unixTimeMilliseconds,
            DateTimeOffset.MinValue.ToUnixTimeMilliseconds(),
            DateTimeOffset.MaxValue.ToUnixTimeMilliseconds()));

    public static DateTime GetDateTimeFromUnixTimeInSeconds(long unixTimeSeconds) =>
        kUnixTimeEpochUTC.AddSeconds(unixTimeSeconds);

    /// <summary>Returns 0 for dates before the epoch. Treats any date as UTC.</summary>
    public static long GetUnixTimeInMillisecondsFromDateTime(DateTime dateTime) =>
        Math.Max(0, (dateTime.Ticks - kUnixTimeEpochUTC.Ticks) / TimeSpan.TicksPerMillisecond);
}
