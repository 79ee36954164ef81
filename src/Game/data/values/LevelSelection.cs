namespace Marrowick.Game;

/// <summary>
/// Level and the type under which it is played. The unknown type equals any other, so the hash code only includes the
/// path.
/// </summary>
public record struct LevelSelection(LevelPath path, Level.LevelType type) : IComparable<LevelSelection>
{
    public static readonly LevelSelection Undefined = default;

    public LevelPath path = path;
    public Level.LevelType type = type;

    public LevelSelection(int venueId, int chapterId, int levelId, Level.LevelType type)
        : this(new LevelPath(venueId, chapterId, levelId), type) { }

    public LevelSelection(ChapterPath chapterPath, int levelId, Level.LevelType type)
        : this(new LevelPath(chapterPath, levelId), type) { }

    public readonly int CompareTo(LevelSelection other)
    {
        var order = path.CompareTo(other.path);
        return order != 0 || type == Level.LevelType.unknown || other.type == Level.LevelType.unknown
            ? order
            : ((int)type).CompareTo((int)other.type);
    }

    public readonly bool Equals(LevelSelection other) => CompareTo(other) == 0;

    public override readonly int GetHashCode() => path.GetHashCode();

    public override readonly string ToString() =>
        type == Level.LevelType.unknown ? path.ToString() : $"{path} {type}";

    public readonly string ToShiftId() => path.ToShiftId();
}
