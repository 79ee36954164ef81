namespace Marrowick.Game;

/// <summary>Questions about limited-time events. None is running yet.</summary>
public static class LTEventUtils
{
    public static LevelInfo? GetNIPLevelWithLowestStarToEarn(ChapterPath chapterPath) => null;

    /// <summary>False for an event that nobody knows.</summary>
    public static bool PlayerHasPlayedAnyEventLevel(int eventId) =>
        StaticConfigController.Instance.GetLtEventById(eventId) is { } ltEvent && ltEvent.WasPreviouslyPlayed();
}
