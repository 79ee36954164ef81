/*
 * Stores a period in which a default date marks an open side. Parse reads both dates from Unix
 * milliseconds, and GetTimeTense places a moment before, within or after the period, on which
 * IsActive rests.
 */
namespace Marrowick.Game;

/// <summary>
/// Period that includes its start but not its end; null means open. Records store them as two separate members.
/// </summary>
public record struct DateRange(DateTime startDate, DateTime endDate)
{
    public static readonly Func<DictParser, DateRange> Parse = ParseImpl;
    /// <summary>
    /// With both dates at default, HasStarted is true and HasEnded false for every moment, so this
    /// range is always active.
    /// </summary>
    public static readonly DateRange Unlimited = default;

    public DateTime startDate = startDate;
    public DateTime endDate = endDate;

    public readonly bool IsStartDefined => startDate != default;

    public readonly bool IsEndDefined => endDate != default;

    public readonly bool IsDefined => IsStartDefined || IsEndDefined;

    public readonly bool IsFullyDefined => IsStartDefined && IsEndDefined;

    public readonly bool HasStarted(DateTime now) => !IsStartDefined || now >= startDate;

    public readonly bool HasEnded(DateTime now) => IsEndDefined && now >= endDate;

    public readonly TimeTense GetTimeTense(DateTime now)
    {
        // The end is tested first, so from its end on a range is Past even if its start is still
        // to come.
        if (HasEnded(now))
            return TimeTense.Past;
        return HasStarted(now) ? TimeTense.Present : TimeTense.Future;
    }

    public readonly bool IsActive(DateTime now) => GetTimeTense(now) == TimeTense.Present;

    public override readonly string ToString() => $"Start: {Describe(startDate)} End: {Describe(endDate)}";

    private static string Describe(DateTime date) => date == default ? "[UNDEFINED]" : date.ToString();

    private static DateRange ParseImpl(DictParser parser) => new(
        parser.GetOptDateTimeFromUnixTimeMs("startDate", default),
        parser.GetOptDateTimeFromUnixTimeMs("endDate", default));
}
