/*
 * Identifies a level by its venue, chapter and level ids plus a type, and compares such
 * identities. The operators and Equals end in CompareTo, which builds a LevelSelection for each
 * side and lets that type decide, so a change to its ordering also changes equality here.
 */
namespace Marrowick.Game;

/// <summary>Level and its type in the current context. The unknown type equals any other.</summary>
public sealed class LevelInfo(int venueId, int chapterId, int levelId, Level.LevelType type = Level.LevelType.unknown)
    : IComparable<LevelInfo>
{
    public readonly int venueId = venueId;
    public readonly int chapterId = chapterId;
    public readonly int levelId = levelId;
    public readonly Level.LevelType type = type;

    public LevelInfo(LevelSelection selection)
        : this(selection.path.venueId, selection.path.chapterId, selection.path.levelId, selection.type) { }

    public LevelSelection Selection => new(venueId, chapterId, levelId, type);
    public LevelPath Path => new(venueId, chapterId, levelId);

    public static bool operator ==(LevelInfo? a, LevelInfo? b) => a is null ? b is null : a.CompareTo(b) == 0;

    public static bool operator !=(LevelInfo? a, LevelInfo? b) => !(a == b);

    public static bool operator >(LevelInfo? a, LevelInfo? b) => a is not null && a.CompareTo(b) > 0;

    /// <summary>
    /// Swaps the operands so that null handling stays in the other operator: null &lt; x becomes x
    /// &gt; null, where CompareTo returns 1, so null sorts first. Two nulls give false.
    /// </summary>
    public static bool operator <(LevelInfo? a, LevelInfo? b) => b > a;

    public int CompareTo(LevelInfo? other) => other is null ? 1 : Selection.CompareTo(other.Selection);

    public override bool Equals(object? obj) => obj is LevelInfo other && this == other;

    /// <summary>Includes the type, so in hash tables the unknown type only matches itself.</summary>
    public override int GetHashCode() => HashCode.Combine(Path, type);

    public override string ToString() => $"LevelInfo({venueId}, {chapterId}, {levelId})";
}
