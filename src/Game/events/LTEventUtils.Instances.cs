/*
 * Offers static lookups of runs on top of the event manager, partly by passing the call on and
 * partly by filtering its list. Overloads without a time use the current one and hand over to
 * those that take it, so a caller making several checks can pass a single time to all of them.
 * RefreshEventInstances also starts the manager's refresh and, when that succeeds, asks for the
 * bonus streaks.
 */
namespace Marrowick.Game;

/// <remarks>Finds runs of events. Lists are in server order.</remarks>
public static partial class LTEventUtils
{
    /// <summary>Shared callback, so that the listeners are told only once.</summary>
    private static readonly Action<bool> s_RefreshStreaks = static succeeded =>
    {
        // The manager also passes false when it makes no request, so a skipped refresh does not
        // ask for streaks either.
        if (succeeded)
            Events.RefreshEventBonusStreaksForEventInstances(Now);
    };

    /// <summary>
    /// May return a run that is over or has not begun; use GetActiveEventInstance where it must be
    /// active.
    /// </summary>
    public static LTEventInstance? GetEventInstance(int eventId) => Events.GetInstanceForEventWithId(eventId);

    /// <summary>
    /// An id below 1 matches any event, and IsEventActive inherits this.
    /// </summary>
    public static LTEventInstance? GetActiveEventInstance(int eventId, DateTime now) =>
        Events.GetActiveInstanceForEventWithId(eventId, now);

    public static bool IsEventActive(int eventId) => IsEventActive(eventId, Now);

    public static bool IsEventActive(int eventId, DateTime now) => GetActiveEventInstance(eventId, now) is not null;

    /// <summary>
    /// False both when no run is active and when the player has not reached the unlock level.
    /// </summary>
    public static bool IsEventActiveAndUnlocked(int eventId, DateTime now) =>
        GetActiveEventInstance(eventId, now)?.IsUnlockLevelReached() == true;

    public static List<LTEventInstance> GetActiveEvents() => GetActiveEvents(Now);

    /// <summary>
    /// Builds a new list, so the result stays intact when a refresh refills the manager's own. The
    /// manager's GetActiveEvents ends up here; calling it from this method would recurse without
    /// end.
    /// </summary>
    public static List<LTEventInstance> GetActiveEvents(DateTime now) =>
        [.. Events.EventInstances.Where(instance => instance.IsActive(now))];

    public static List<LTEventInstance> GetActiveEventsOfType(LTEventType type, DateTime now) =>
        GetActiveEvents(now).FindAll(instance => IsEventInstanceOfType(type, instance));

    public static LTEventInstance? GetFirstActiveEventInstWithType(LTEventType type) =>
        GetFirstActiveEventInstWithType(type, Now);

    /// <summary>
    /// Takes the first in server order, unlike the manager's GetActiveEventOfType, which takes the
    /// latest start. Listed runs that began on day 1 and day 3 give day 1 here and day 3 there.
    /// </summary>
    public static LTEventInstance? GetFirstActiveEventInstWithType(LTEventType type, DateTime now) =>
        GetActiveEventsOfType(type, now).FirstOrDefault();

    /// <summary>
    /// Passes over runs that are still locked for the player, so it may return a later one than
    /// GetFirstActiveEventInstWithType.
    /// </summary>
    public static LTEventInstance? GetFirstUnlockedActiveEventInstWithType(LTEventType type) =>
        GetActiveEventsOfType(type, Now).Find(static instance => instance.IsUnlockLevelReached());

    public static bool IsActiveEventChapter(int venueId, int chapterId) => IsActiveEventChapter(venueId, chapterId, Now);

    public static bool IsActiveEventChapter(int venueId, int chapterId, DateTime now) =>
        GetFirstActiveEventInstanceForChapter(new ChapterPath(venueId, chapterId), now) is not null;

    public static LTEventInstance? GetFirstActiveEventInstanceForChapter(ChapterPath chapterPath) =>
        GetFirstActiveEventInstanceForChapter(chapterPath, Now);

    public static LTEventInstance? GetFirstActiveEventInstanceForChapter(ChapterPath chapterPath, DateTime now) =>
        GetActiveEvents(now).Find(instance => instance.chapterPath == chapterPath);

    /// <summary>Includes runs that are over or still to come.</summary>
    public static LTEventInstance? GetFirstEventInstanceForChapter(ChapterPath chapterPath) =>
        Events.EventInstances.FirstOrDefault(instance => instance.chapterPath == chapterPath);

    public static LTEventInstance? GetFirstActiveEventInstanceForVVELevel(LevelPath levelPath) =>
        GetFirstActiveEventInstanceForVVELevel(levelPath, Now);

    /// <summary>
    /// Asks the run itself whether it contains the level, because venue levels lie outside the
    /// chapters and a chapter path would not identify them.
    /// </summary>
    public static LTEventInstance? GetFirstActiveEventInstanceForVVELevel(LevelPath levelPath, DateTime now) =>
        GetActiveEventsOfType(LTEventType.vve, now)
            .Find(instance => instance is LTEventInstanceVVE venueEvent && venueEvent.ContainsLevel(levelPath));

    /// <summary>
    /// A venue level that no active venue run contains still falls back to the chapter lookup.
    /// </summary>
    internal static LTEventInstance? GetFirstActiveEventInstanceForLevel(Level level) =>
        (level.type == Level.LevelType.vve ? GetFirstActiveEventInstanceForVVELevel(level.Path) : null)
        ?? GetFirstActiveEventInstanceForChapter(level.Path.chapterPath);

    /// <summary>Returns the run of the last level if it matches, or else one that has ended.</summary>
    /// <param name="specificEventId">Below 1 for any event.</param>
    public static LTEventInstance? GetLastEventInstance(int specificEventId)
    {
        var now = Now;
        // The run of the last level may still be active. If event 7 is wanted and that run belongs
        // to event 5, the first ended run of event 7 in server order is returned, not the one that
        // ended last.
        return GetLastLevelEventInstance() is { } last && IsWanted(last)
            ? last
            : Events.EventInstances.FirstOrDefault(instance => instance.HasEnded(now) && IsWanted(instance));

        bool IsWanted(LTEventInstance instance) => specificEventId < 1 || instance.eventId == specificEventId;
    }

    /// <summary>Run of the current event.</summary>
    public static LTEventInstance? GetActiveOrLastEventInstance(DateTime now) =>
        GetActiveOrLastEventInstance(now, GetCurrentEventId());

    /// <summary>
    /// Returns null when the event has neither an active run nor one that GetLastEventInstance
    /// accepts.
    /// </summary>
    public static LTEventInstance? GetActiveOrLastEventInstance(DateTime now, int eventId) =>
        GetActiveEventInstance(eventId, now) ?? GetLastEventInstance(eventId);

    /// <summary>
    /// A run that is not valid counts as ended, so callers need no separate check.
    /// </summary>
    public static bool IsEventEnded(LTEventInstance? instance, DateTime now) =>
        !LTEventInstance.IsValid(instance) || instance!.HasEnded(now);

    /// <summary>Does nothing when no event is open to the player.</summary>
    public static void RefreshEventInstances(bool force)
    {
        // One available feature is enough, since a single request fetches the runs of all types.
        if (LTEventManager.IsNIPFeatureAvailable() || LTEventManager.IsCookingFeatureAvailable()
            || LTEventManager.IsVVEFeatureAvailable())
            Events.RefreshEventInstances(force, s_RefreshStreaks);
    }

    /// <summary>Returns true when the event has quests that the client does not know yet.</summary>
    public static bool ShouldForceQuestRefreshForNewLTEventInstance(LTEventInstance? instance)
    {
        var quests = QuestManager.Instance;
        // Three configured quests with two completed give true; with all three completed the
        // answer is false. It is also false when the client already has a quest of the event, or
        // when the config or its entry for the event is missing, because the null then fails the
        // comparison with true.
        return LTEventInstance.IsValid(instance)
            && !quests.HasQuests(quest => quest.config?.ltEventId == instance!.eventId)
            && StaticConfigController.Instance.Config?.questConfigsByLtEventId
                .GetValueOrDefault(instance!.eventId)?.Exists(quest => !quests.IsQuestWithIdCompleted(quest.id)) == true;
    }
}
