namespace Marrowick.Server;

/// <summary>Conditions for selling a package.</summary>
/// <param name="Tile">Name of its tile in the shop; null when another screen offers it.</param>
/// <param name="Limit">Maximum number of purchases in each period; 0 for no limit.</param>
/// <param name="Period">"day" or "week"; null for a limit for all time.</param>
/// <param name="Weekday">Weekday on which it is sold; null for every day.</param>
/// <param name="After">Level that has to be passed, such as 1-4-5.</param>
/// <param name="IsDoor">Whether it is only a link to the screen that sells its contents.</param>
internal sealed record PackageTerms(
    string? Tile = null,
    int Limit = 0,
    string? Period = null,
    string? Weekday = null,
    PackageTerms.Discount? Sale = null,
    string? After = null,
    bool IsDoor = false)
{
    /// <summary>Index of the period with its start and end in Unix milliseconds; 0 for a limit for all time.</summary>
    public (long Number, long Start, long End) PeriodAt(long moment)
    {
        switch (Period)
        {
            case "day":
                var day = Calendar.DayOf(moment);
                return (day, Calendar.StartOfDay(day), Calendar.StartOfDay(day + 1));
            case "week":
                var week = Calendar.WeekOf(moment);
                return (week, Calendar.StartOfWeek(week), Calendar.StartOfWeek(week + 1));
            default:
                return (0, 0, 0);
        }
    }

    public bool IsSoldAt(long moment) => Weekday is null || Weekday == $"{Calendar.WeekdayOf(moment)}";

    /// <summary>Reduced price on one weekday.</summary>
    internal sealed record Discount(string Weekday, ItemQuantity[] Cost, string LocIdSaleBanner)
    {
        public bool IsOnAt(long moment) => Weekday == $"{Calendar.WeekdayOf(moment)}";
    }
}
