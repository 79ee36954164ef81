/*
 * Identifies a chapter by two ids, each of which counts as set only above zero. Parse reads both
 * from the record's own fields, with 0 for a missing one, and LevelPath reuses it for its first
 * two ids.
 */
namespace Marrowick.Game;

/// <summary>Venue and chapter id. Records store them as two separate members.</summary>
public record struct ChapterPath(int venueId, int chapterId) : IComparable<ChapterPath>
{
    public static readonly Func<DictParser, ChapterPath> Parse = ParseImpl;

    public int venueId = venueId;
    public int chapterId = chapterId;

    public readonly bool IsVenueIdDefined => venueId > 0;

    public readonly bool IsChapterIdDefined => chapterId > 0;

    public readonly bool IsDefined => IsVenueIdDefined && IsChapterIdDefined;

    public readonly Dictionary<string, object?> ToDict() => new() { ["venueId"] = venueId, ["chapterId"] = chapterId };

    /// <summary>
    /// Compares as tuples, so the venue decides first: V1 C9 sorts before V2 C1.
    /// </summary>
    public readonly int CompareTo(ChapterPath other) =>
        (venueId, chapterId).CompareTo((other.venueId, other.chapterId));

    public override readonly string ToString() => $"V{venueId} C{chapterId}";

    private static ChapterPath ParseImpl(DictParser parser) =>
        new(parser.GetOptInt("venueId", 0), parser.GetOptInt("chapterId", 0));
}
