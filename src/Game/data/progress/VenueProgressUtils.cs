namespace Marrowick.Game;

/// <summary>Questions about how far the player is. What has progress is unlocked.</summary>
public static class VenueProgressUtils
{
    public static readonly Func<Chapter, bool> StoryChaptersOnlyFilter = chapter => chapter.type == ChapterType.Story;
    public static readonly Func<Level, bool> StoryLevelsOnlyFilter = level => level.type == Level.LevelType.story;
}
