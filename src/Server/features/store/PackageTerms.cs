namespace Marrowick.Server;

/// <summary>When a package is sold, and how often to one player.</summary>
/// <param name="Tile">The tile of the shop that it belongs to; null when another screen offers it.</param>
/// <param name="Limit">How often he can buy it in each period; 0 for no limit.</param>
/// <param name="Period">"day" or "week"; null when it is sold for ever.</param>
/// <param name="Weekday">Sold on this day of the week only.</param>
/// <param name="After">Sold to players who have passed this level, such as 1-4-5.</param>
/// <param name="IsDoor">Not sold at all: it leads to where its contents are to be had.</param>
internal sealed record PackageTerms(
    string? Tile = null,
    int Limit = 0,
    string? Period = null,
    string? Weekday = null,
    PackageTerms.Discount? Sale = null,
    string? After = null,
    bool IsDoor = false)
{
    /// <summary>The number of the period, and its two ends in Unix milliseconds: 0 for ever.</summary>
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

    /// <summary>A lower price on one day of the week.</summary>
    internal sealed record Discount(string Weekday, ItemQuantity[] Cost, string LocIdSaleBanner)
    {
        public bool IsOnAt(long moment) => Weekday == $"{Calendar.WeekdayOf(moment)}";
    }
}
