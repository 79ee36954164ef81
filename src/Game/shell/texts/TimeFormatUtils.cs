namespace Marrowick.Game;

/// <summary>Formats durations in the player's language.</summary>
public static class TimeFormatUtils
{
    private const string Short = "Util:TimeFormat:";
    private const string Long = "TimeFormat:";

    /// <summary>Omits a lower unit of 0, as in "1h 5m" and "2h".</summary>
    public static string TextFormatTimeToTwoUnits(int seconds) => Split(seconds) switch
    {
        ( >= 1 and var days, >= 1 and var hours, _, _) => Write(Short + "DaysHours", days, hours),
        (0, >= 1 and var hours, >= 1 and var minutes, _) => Write(Short + "HoursMins", hours, minutes),
        (0, 0, >= 1 and var minutes, >= 1 and var rest) => Write(Short + "MinsSecs", minutes, rest),
        _ => TextFormatTimeToOneUnit(seconds, useShorthandTimeUnits: true),
    };

    /// <summary>
    /// The same for the time until a date. Dates that are seconds apart, such as the end of a round and the start of the
    /// next, count as the same full minute while hours are left.
    /// </summary>
    public static string TextFormatTimeUntil(int seconds)
    {
        const int hour = 3600, minute = 60;
        if (seconds < hour + minute)
            return TextFormatTimeToTwoUnits(seconds);
        var now = ServerTimeController.Instance.GetServerTimeMS() / 1000;
        var date = (now + seconds + minute / 2) / minute * minute;
        return TextFormatTimeToTwoUnits((int)Math.Min(date - now, int.MaxValue));
    }

    /// <summary>Says that something ends after this time, as in "3h 5m left".</summary>
    /// <param name="isShort">Rounds to one unit, where there is little room.</param>
    public static string TextFormatTimeLeft(int seconds, bool isShort = false) =>
        StringManager.Instance.GetString(MarrowickUITimer.TimeLeft).Replace(
            "${TIME}",
            isShort ? TextFormatTimeToOneUnit(seconds, useShorthandTimeUnits: true) : TextFormatTimeUntil(seconds));

    /// <summary>Rounds to the nearest unit, so that 2h 58m is not told as "2h".</summary>
    /// <param name="useShorthandTimeUnits">Uses "5m" instead of "5 minutes".</param>
    public static string TextFormatTimeToOneUnit(int seconds, bool useShorthandTimeUnits)
    {
        var (unit, fullUnit, count) = Split(RoundToOneUnit(seconds)) switch
        {
            ( >= 1 and var days, _, _, _) => ("Days", "DaysFull", days),
            (_, >= 1 and var hours, _, _) => ("Hours", "HoursFull", hours),
            (_, _, >= 1 and var minutes, _) => ("Mins", "MinutesFull", minutes),
            var (_, _, _, rest) => ("Secs", "SecondsFull", rest),
        };
        return useShorthandTimeUnits
            ? Write(Short + unit, count)
            : Write(Long + fullUnit + (count > 1 ? "" : "Singular"), count);
    }

    /// <summary>Formats 3.2 as in "3.2s".</summary>
    public static string FormatSeconds(double seconds) =>
        StringManager.Instance.GetString(Short + "Secs", [StringUtils.FormatNumber(seconds, 2, trimTrailingZeros: true)]);

    /// <summary>Formats a countdown such as "01 : 05". Seconds are rounded up.</summary>
    public static string GetFormattedTime(float timeRemainingSeconds)
    {
        var seconds = (int)(timeRemainingSeconds + 0.99f);
        return $"{seconds / 60:D2} : {seconds % 60:D2}";
    }

    /// <summary>Formats a day as in "Aug 6, 2026" or "6 août 2026", which nobody can take for another one.</summary>
    public static string FormatDate(DateTime date)
    {
        var texts = StringManager.Instance;
        var months = texts.GetString("TimeFormat:Months").Split(' ');
        var day = date.Day == 1 ? texts.GetString("TimeFormat:FirstDay") : $"{date.Day}";
        return texts.GetString(
            "TimeFormat:Date", [day, months.ElementAtOrDefault(date.Month - 1) ?? "", $"{date:yyyy}"]);
    }

    public static string FormatDateAndTime(DateTime date) => $"{FormatDate(date)}, {date:HH:mm}";

    private static int RoundToOneUnit(int seconds)
    {
        foreach (var unit in (ReadOnlySpan<int>)[60, 3600, 86400])
        {
            if (seconds >= unit)
                seconds = (int)Math.Min(Math.Round((double)seconds / unit) * unit, int.MaxValue);
        }
        return seconds;
    }

    private static (int Days, int Hours, int Minutes, int Seconds) Split(int seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        return (span.Days, span.Hours, span.Minutes, span.Seconds);
    }

    private static string Write(string locId, params ReadOnlySpan<long> values) =>
        StringManager.Instance.GetString(locId, values);
}
