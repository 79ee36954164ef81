namespace Marrowick.Game;

/// <summary>Questions about limited-time events. The current event is that of the selected run.</summary>
public static partial class LTEventUtils
{
    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private static LTEventManager Events => LTEventManager.Instance;

    public static Constants? GetConstants() => StaticConfigController.Instance.GetConstants();

    public static LTEvent? GetEvent(int eventId) => StaticConfigController.Instance.GetLtEventById(eventId);

    public static bool IsValidEvent(int eventId) => eventId >= 1 && GetEvent(eventId) is not null;

    /// <summary>Null for a level outside of events.</summary>
    public static LTEvent? GetCurrentEvent() => Selection.SelectedLTEventInstance?.ltEvent;

    public static int GetCurrentEventId() => GetCurrentEvent()?.id ?? 0;

    public static LTEventType GetCurrentEventType() => GetCurrentEvent()?.type ?? LTEventType.unknown;

    public static bool IsCurrentEventOfType(LTEventType type) => GetCurrentEventType() == type;

    public static int GetCurrentEventCurrencyId() => GetCurrentEvent()?.currencyId ?? 0;

    /// <summary>0 where stars earn none.</summary>
    public static int GetCurrentEventStarCurrencyId() => GetEventStarCurrencyId(Selection.SelectedLTEventInstance);

    /// <inheritdoc cref="GetCurrentEventStarCurrencyId"/>
    public static int GetEventStarCurrencyId(LTEventInstance? eventInstance) =>
        eventInstance?.ltEvent is { type: not LTEventType.vve } ltEvent ? ltEvent.starCurrencyId : 0;

    public static bool IsEventInstanceOfType(LTEventType type, LTEventInstance eventInstance) =>
        IsEventOfType(type, eventInstance.ltEvent);

    public static bool IsEventOfType(LTEventType type, LTEvent? ltEvent) => ltEvent?.type == type;

    /// <returns>Whether it has a run.</returns>
    public static bool SelectEventWithId(int eventId)
    {
        var instance = GetEventInstance(eventId);
        Selection.SelectLTEventInstance(instance);
        return instance is not null;
    }

    /// <summary>False for an event that nobody knows.</summary>
    public static bool PlayerHasPlayedAnyEventLevel(int eventId) => GetEvent(eventId)?.WasPreviouslyPlayed() == true;

    public static Cost? GetNameChangeCost() =>
        StaticConfigController.Instance.GetCostById(GetConstants()?.changeDisplayNameCostId ?? -1);

    public static bool IsInEventLevel(Level.LevelType levelType, LevelSelectionController? selection = null) =>
        (selection ?? Selection) is { LevelInProgress: true } selected && selected.SelectedLevelType == levelType;

    /// <summary>Its outro counts too.</summary>
    public static bool IsInEventLevel() =>
        GetLastLevelEventInstance() is not null
        && (Selection.LevelInProgress || SceneManager.Instance.IsTopLoadedScene(ScenePaths.kLevelOutro));

    public static LTEventInstance? GetLastLevelEventInstance() =>
        (LevelConfigController.Instance.CurrentStartResponse?.Request as LevelStartRequest)?.LTEventInstance;
}
