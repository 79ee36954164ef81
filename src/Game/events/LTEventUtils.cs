namespace Marrowick.Game;

/// <summary>Questions about limited-time events. None is running yet.</summary>
public static class LTEventUtils
{
    /// <summary>That of the selected level; null for a level outside of events.</summary>
    public static LTEvent? GetCurrentEvent() => LevelSelectionController.Instance.SelectedLTEventInstance?.ltEvent;

    public static int GetCurrentEventId() => GetCurrentEvent()?.id ?? 0;

    public static int GetCurrentEventCurrencyId() => GetCurrentEvent()?.currencyId ?? 0;

    public static bool IsCurrentEventOfType(LTEventType type) =>
        (GetCurrentEvent()?.type ?? LTEventType.unknown) == type;

    /// <summary>0 where stars earn none.</summary>
    public static int GetEventStarCurrencyId(LTEventInstance? eventInstance) =>
        eventInstance?.ltEvent is { type: not LTEventType.vve } ltEvent ? ltEvent.starCurrencyId : 0;

    public static bool IsEventActive(int eventId) =>
        LTEventManager.Instance.GetActiveInstanceForEventWithId(
            eventId, ServerTimeController.Instance.GetServerDateTime()) is not null;

    public static bool IsEventActiveAndUnlocked(int eventId, DateTime now) =>
        LTEventManager.Instance.GetActiveInstanceForEventWithId(eventId, now) is { } instance
        && LevelSelectionController.IsFiniteLevelUnlocked(instance.unlockLevel);

    public static bool IsValidEvent(int eventId) =>
        eventId >= 1 && StaticConfigController.Instance.GetLtEventById(eventId) is not null;

    public static bool IsInEventLevel(Level.LevelType levelType) =>
        LevelSelectionController.Instance is { LevelInProgress: true } selection
            && selection.SelectedLevelType == levelType;

    /// <summary>Its outro counts too.</summary>
    public static bool IsInEventLevel() =>
        GetLastLevelEventInstance() is not null
        && (LevelSelectionController.Instance.LevelInProgress
            || SceneManager.Instance.IsTopLoadedScene(ScenePaths.kLevelOutro));

    public static LTEventInstance? GetLastLevelEventInstance() =>
        (LevelConfigController.Instance.CurrentStartResponse?.Request as LevelStartRequest)?.LTEventInstance;

    [Unbuilt("events")]
    public static LevelInfo? GetNIPLevelWithLowestStarToEarn(ChapterPath chapterPath) => null;

    /// <summary>False for an event that nobody knows.</summary>
    public static bool PlayerHasPlayedAnyEventLevel(int eventId) =>
        StaticConfigController.Instance.GetLtEventById(eventId) is { } ltEvent && ltEvent.WasPreviouslyPlayed();

    [Unbuilt("events")]
    public static bool IsLevelUnlockedInAnyEvent(LevelPath levelPath) => false;

    [Unbuilt("events")]
    public static LTEventInstance? GetFirstActiveEventInstWithType(LTEventType type) => null;

    [Unbuilt("events")]
    public static LTEventInstance? GetFirstUnlockedActiveEventInstWithType(LTEventType type) => null;

    /// <summary>Undefined for none in particular.</summary>
    [Unbuilt("events")]
    public static LevelPath GetLTLevelWithLowestStarToEarn(LTEventInstance instance) => LevelPath.Undefined;

    [Unbuilt("events")]
    public static LTEventInstance? GetFirstActiveEventInstanceForVVELevel(LevelPath levelPath) => null;

    [Unbuilt("events")]
    public static LTEventInstance? GetFirstActiveEventInstanceForChapter(ChapterPath chapterPath) => null;

    [Unbuilt("events")]
    public static bool IsActiveEventChapter(int venueId, int chapterId) => false;

    /// <summary>Also one that is over, or is still to come.</summary>
    [Unbuilt("events")]
    public static LTEventInstance? GetFirstEventInstanceForChapter(ChapterPath chapterPath) => null;

    /// <summary>The level's stars in that run of an event.</summary>
    public static int GetWinConditionsMet(LTEventInstance? eventInstance, LevelPath levelPath) =>
        eventInstance is null
            ? 0
            : PlayerDataController.Instance.GetStateForLTEventInstanceWithId(eventInstance.instanceId)
                ?.eventLevelStates.GetValueOrDefault(levelPath)?.winConditionsMet.Length ?? 0;

    public static bool IsEventInstanceOfType(LTEventType type, LTEventInstance eventInstance) =>
        eventInstance.ltEvent?.type == type;

    /// <summary>The home screen of an event may lie under a window.</summary>
    [Unbuilt("events")]
    public static LTEventInstance? GetEventOfOpenHomeScreen() => null;

    [Unbuilt("events")]
    public static void RefreshEventInstances(bool force) => GGWUtils.TriggerTutorial();

    [Unbuilt("events")]
    public static void OpenVVENoCheck(LTEventInstance? instance) { }
}
