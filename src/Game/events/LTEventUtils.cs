namespace Marrowick.Game;

/// <summary>Questions about limited-time events. None is running yet.</summary>
public static class LTEventUtils
{
    public static LevelInfo? GetNIPLevelWithLowestStarToEarn(ChapterPath chapterPath) => null;

    /// <summary>False for an event that nobody knows.</summary>
    public static bool PlayerHasPlayedAnyEventLevel(int eventId) =>
        StaticConfigController.Instance.GetLtEventById(eventId) is { } ltEvent && ltEvent.WasPreviouslyPlayed();

    public static bool IsLevelUnlockedInAnyEvent(LevelPath levelPath) => false;

    public static LTEventInstance? GetFirstActiveEventInstWithType(LTEventType type) => null;

    public static LTEventInstance? GetFirstActiveEventInstanceForVVELevel(LevelPath levelPath) => null;

    public static LTEventInstance? GetFirstActiveEventInstanceForChapter(ChapterPath chapterPath) => null;

    /// <summary>The level's stars in that run of an event.</summary>
    public static int GetWinConditionsMet(LTEventInstance? eventInstance, LevelPath levelPath) =>
        eventInstance is null
            ? 0
            : PlayerDataController.Instance.GetStateForLTEventInstanceWithId(eventInstance.instanceId)
                ?.eventLevelStates.GetValueOrDefault(levelPath)?.winConditionsMet.Length ?? 0;

    public static bool IsEventInstanceOfType(LTEventType type, LTEventInstance eventInstance) =>
        eventInstance.ltEvent?.type == type;

    public static void RefreshEventInstances(bool force) { }
}
