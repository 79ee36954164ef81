namespace Marrowick.Game;

/// <summary>
/// Named period. Tagged content is available while one of its tags is active; a tag without dates is always active.
/// </summary>
public sealed class Tag(string? id, string? locIdName, string? locIdDescription, DateRange dateRange)
    : IComparable<Tag>, IComparable<string>
{
    public static readonly Func<DictParser, Tag> Parse = ParseImpl;

    public readonly string id = id ?? "";
    public readonly string locIdName = locIdName ?? "";
    public readonly string locIdDescription = locIdDescription ?? "";
    public readonly DateRange dateRange = dateRange;

    public int CompareTo(Tag? other) => CompareTo(other?.id);

    public int CompareTo(string? other) => string.CompareOrdinal(id, other);

    private static Tag ParseImpl(DictParser parser) => new(
        parser.GetString("id"),
        parser.GetOptString("locIdName", ""),
        parser.GetOptString("locIdDescription", ""),
        DateRange.Parse(parser));
}
