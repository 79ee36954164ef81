/*
 * Identifies a level by three ids, each set only above zero, and converts it to and from text,
 * records and request data. Parse takes venue and chapter through ChapterPath.Parse and the level
 * from the same record. Both text readers go through FromTexts, which gives Undefined as soon as
 * one number fails. The comparison operators rest on CompareTo, and IsAlwaysUnlocked uses them in
 * turn.
 */
using System.Text.RegularExpressions;

namespace Marrowick.Game;

/// <summary>Venue, chapter and level id, compared in this order.</summary>
public partial record struct LevelPath(int venueId, int chapterId, int levelId) : IComparable<LevelPath>
{
    public static readonly Func<DictParser, LevelPath> Parse = ParseImpl;
    public static readonly LevelPath Undefined = default;
    /// <summary>
    /// Upper bound for IsAlwaysUnlocked, itself included. V1 C1 L0 sorts below it and passes, while
    /// V1 C1 L2 does not.
    /// </summary>
    public static readonly LevelPath s_MaxAlwaysUnlockedPath = new(1, 1, 1);

    public int venueId = venueId;
    public int chapterId = chapterId;
    public int levelId = levelId;

    public LevelPath(ChapterPath chapterPath, int levelId) : this(chapterPath.venueId, chapterPath.chapterId, levelId)
    {
    }

    public readonly ChapterPath chapterPath => new(venueId, chapterId);

    public readonly bool IsVenueIdDefined => venueId > 0;

    public readonly bool IsChapterIdDefined => chapterId > 0;

    public readonly bool IsLevelIdDefined => levelId > 0;

    public readonly bool IsDefined => IsVenueIdDefined && IsChapterIdDefined && IsLevelIdDefined;

    public static bool operator <(LevelPath a, LevelPath b) => a.CompareTo(b) < 0;

    public static bool operator <=(LevelPath a, LevelPath b) => a.CompareTo(b) <= 0;

    public static bool operator >(LevelPath a, LevelPath b) => a.CompareTo(b) > 0;

    public static bool operator >=(LevelPath a, LevelPath b) => a.CompareTo(b) >= 0;

    /// <summary>Includes paths without chapter and level.</summary>
    public static bool IsAlwaysUnlocked(LevelPath levelPath) =>
        levelPath <= s_MaxAlwaysUnlockedPath || !levelPath.IsChapterIdDefined && !levelPath.IsLevelIdDefined;

    /// <summary>Finds "V1C2L3" anywhere in the text.</summary>
    public static LevelPath ParseFromString(string text)
    {
        // Without a match the named groups have empty values, which int.TryParse rejects, so the
        // result is Undefined with no separate check for success.
        var groups = ShortForm().Match(text).Groups;
        var path = FromTexts(groups["v"].Value, groups["c"].Value, groups["l"].Value);
        // Digits alone are not enough: "V1C0L3" parses but has no chapter, so it becomes Undefined
        // as a whole. ParseFromCSV has no such check and keeps "1,0,3" as it is.
        return path.IsDefined ? path : Undefined;
    }

    /// <summary>Format: "1,2,3".</summary>
    public static LevelPath ParseFromCSV(string text) =>
        text.Split(',') is [var venue, var chapter, var level] ? FromTexts(venue, chapter, level) : Undefined;

    /// <summary>Format for requests to the server.</summary>
    public readonly Dictionary<string, object?> ToDict() => new()
    {
        ["venueId"] = venueId,
        ["chapterId"] = chapterId,
        ["levelId"] = levelId,
    };

    /// <summary>
    /// A "level" entry that is missing or not a dictionary becomes null here, which EqualsDict
    /// answers with false.
    /// </summary>
    public readonly bool EqualsRequestParams(Dictionary<string, object?> requestParams) =>
        EqualsDict(requestParams.GetValueOrDefault("level") as Dictionary<string, object?>);

    public readonly bool EqualsDict(Dictionary<string, object?>? levelDict) =>
        levelDict is not null
        && IntEquals(levelDict, "venueId", venueId)
        && IntEquals(levelDict, "chapterId", chapterId)
        && IntEquals(levelDict, "levelId", levelId);

    public static bool IntEquals(Dictionary<string, object?> levelDict, string fieldName, int expectedValue)
    {
        var parser = new DictParser(levelDict, typeof(LevelPath));
        // Requires the field to exist, because a missing one would read as 0 and so equal an id
        // that is not set.
        return parser.HasField(fieldName) && parser.GetOptInt(fieldName, 0) == expectedValue;
    }

    public readonly int CompareTo(LevelPath other) =>
        (venueId, chapterId, levelId).CompareTo((other.venueId, other.chapterId, other.levelId));

    public override readonly string ToString() => $"V{venueId} C{chapterId} L{levelId}";

    public readonly string ToShiftId() => $"{venueId}.{chapterId}.{levelId}";

    private static LevelPath ParseImpl(DictParser parser) =>
        new(ChapterPath.Parse(parser), parser.GetOptInt("levelId", 0));

    /// <summary>
    /// TryParse also fails on numbers beyond the int range, so an overlong id gives Undefined
    /// instead of an exception.
    /// </summary>
    private static LevelPath FromTexts(string venue, string chapter, string level) =>
        int.TryParse(venue, out var v) && int.TryParse(chapter, out var c) && int.TryParse(level, out var l)
            ? new LevelPath(v, c, l)
            : Undefined;

    /// <summary>
    /// Allows no characters between the parts, so the output of ToString, such as "V1 C2 L3" with
    /// spaces, does not match.
    /// </summary>
    [GeneratedRegex("[Vv](?<v>[0-9]+)[Cc](?<c>[0-9]+)[Ll](?<l>[0-9]+)")]
    private static partial Regex ShortForm();
}
