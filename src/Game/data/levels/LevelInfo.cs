namespace Marrowick.Game;

/// <summary>A level and the type under which it is played. The unknown type equals every other.</summary>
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
}
