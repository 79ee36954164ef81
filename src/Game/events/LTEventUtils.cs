namespace Marrowick.Game;

/// <summary>Queries about limited-time events. The current event is that of the selected run.</summary>
public static partial class LTEventUtils
{
    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private static LTEventManager Events => LTEventManager.Instance;

    public static Constants? GetConstants() => StaticConfigController.Instance.GetConstants();

    public static LTEvent? GetEvent(int eventId) => StaticConfigController.Instance.GetLtEventById(eventId);

    public static bool IsValidEvent(int eventId) => eventId >= 1 && GetEvent(eventId) is not null;

    /// <summary>Returns null for a level outside events.</summary>
    public static LTEvent? GetCurrentEvent() => Selection.SelectedLTEventInstance?.ltEvent;

    public static int GetCurrentEventId() => GetCurrentEvent()?.id ?? 0;

    public static LTEventType GetCurrentEventType() => GetCurrentEvent()?.type ?? LTEventType.unknown;

    public static bool IsCurrentEventOfType(LTEventType type) => GetCurrentEventType() == type;

    public static int GetCurrentEventCurrencyId() => GetCurrentEvent()?.currencyId ?? 0;

    /// <summary>Returns 0 when stars earn no currency.</summary>
    public static int GetCurrentEventStarCurrencyId() => GetEventStarCurrencyId(Selection.SelectedLTEventInstance);

    /// <inheritdoc cref="GetCurrentEventStarCurrencyId"/>
    public static int GetEventStarCurrencyId(LTEventInstance? eventInstance) =>
        eventInstance?.ltEvent is { type: not LTEventType.vve } ltEvent ? ltEvent.starCurrencyId : 0;

    public static bool IsEventInstanceOfType(LTEventType type, LTEventInstance eventInstance) =>
        IsEventOfType(type, eventInstance.ltEvent);

    public static bool IsEventOfType(LTEventType type, LTEvent? ltEvent) => ltEvent?.type == type;

    /// <returns>False when the event has no run.</returns>
    public static bool SelectEventWithId(int eventId)
    {
        var instance = GetEventInstance(eventId);
        Selection.SelectLTEventInstance(instance);
        return instance is not null;
    }

    /// <summary>Returns false for an unknown event.</summary>
    public static bool PlayerHasPlayedAnyEventLevel(int eventId) => GetEvent(eventId)?.WasPreviouslyPlayed() == true;

    public static Cost? GetNameChangeCost() =>
        StaticConfigController.Instance.GetCostById(GetConstants()?.changeDisplayNameCostId ?? -1);

    public static bool IsInEventLevel(Level.LevelType levelType, LevelSelectionController? selection = null) =>
        (selection ?? Selection) is { LevelInProgress: true } selected && selected.SelectedLevelType == levelType;

    /// <summary>True during the outro too.</summary>
    public static bool IsInEventLevel() =>
        GetLastLevelEventInstance() is not null
        && (Selection.LevelInProgress || SceneManager.Instance.IsTopLoadedScene(ScenePaths.kLevelOutro));

    public static LTEventInstance? GetLastLevelEventInstance() =>
        (LevelConfigController.Instance.CurrentStartResponse?.Request as LevelStartRequest)?.LTEventInstance;

    /// <summary>Text such as "Ends in 2d 6h", or "Opens in 5h" for an event that has not begun.</summary>
    public static string DescribeTimeLeft(double seconds, bool isUpcoming = false) =>
        DescribeTimeLeft(seconds, isUpcoming ? "vve:begins" : "nip:ends");

    /// <param name="textId">Text with a place for the time.</param>
    public static string DescribeTimeLeft(double seconds, string textId) => StringManager.Instance
        .GetString(textId)
        .Replace("${TIME}", TimeFormatUtils.TextFormatTimeUntil((int)Math.Ceiling(Math.Min(seconds, int.MaxValue))));
}
