namespace Marrowick.Game;

/// <summary>Questions about limited-time events. None is running yet.</summary>
public static class LTEventUtils
{
    public static LevelInfo? GetNIPLevelWithLowestStarToEarn(ChapterPath chapterPath) => null;
}
