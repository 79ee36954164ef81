/*
 * Answers which run counts for an event, type, level or chapter, reading the list and lookups that
 * a refresh rebuilds and changing nothing. Time comes from the server clock, either passed in by
 * the caller or read through Now. Lookups return null when nothing fits. The feature checks stand
 * apart: they depend on the config and the player's unlocks, not on the runs.
 */
namespace Marrowick.Game;

/// <summary>Finds the run that matters now. Among equals, the first in server order wins.</summary>
public sealed partial class LTEventManager
{
    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public static bool IsNIPFeatureAvailable() =>
        IsFeatureAvailable(static constants => constants.nipEventsEnabled, FeatureUnlockType.NIPEvents);

    public static bool IsVVEFeatureAvailable() =>
        IsFeatureAvailable(static constants => constants.vveEventsEnabled, FeatureUnlockType.VVEEvents);

    public static bool IsCookingFeatureAvailable() =>
        IsFeatureAvailable(static constants => constants.cookingEventsEnabled, FeatureUnlockType.CookingEvent);

    public static LTEventRewardTier? GetEventRewardTier(LTEventInstance? instance, int tier) =>
        instance?.GetRewardTier(tier);

    /// <summary>Tier 0 is the grand prize.</summary>
    public static RewardForClient? GetLeaderboardTierReward(LTEventInstance? instance, int tier) =>
        GetEventRewardTier(instance, tier)?.reward;

    /// <summary>
    /// Other level types become unknown, which Matches accepts for every run. GetSelectedEvent
    /// without a path can therefore return an active run of any type for them.
    /// </summary>
    public static LTEventType GetEventTypeByLevelType(Level.LevelType levelType) => levelType switch
    {
        Level.LevelType.nip => LTEventType.nip,
        Level.LevelType.cooking => LTEventType.cooking,
        Level.LevelType.vve => LTEventType.vve,
        _ => LTEventType.unknown,
    };

    public LTEventInstance? GetEventInstanceWithId(int eventInstanceId) =>
        m_EventInstancesByInstanceId.GetValueOrDefault(eventInstanceId);

    public LTEventGroup? GetEventGroupWithId(int groupId) => m_EventGroupsById.GetValueOrDefault(groupId);

    public List<LTEventInstance> GetActiveEvents() => LTEventUtils.GetActiveEvents();

    /// <summary>Returns the current run of the event, or the next one, or the last one.</summary>
    public LTEventInstance? GetInstanceForEventWithId(int eventId)
    {
        // The lowest pair of tense and instance id wins, so the result depends on the declared
        // order of TimeTense. Within one tense, id 12 beats id 15 whatever their start dates.
        var (now, first) = (Now, (LTEventInstance?)null);
        foreach (var instance in m_EventInstances)
        {
            if (instance.eventId == eventId && (first is null || Place(instance).CompareTo(Place(first)) < 0))
                first = instance;
        }
        return first;

        (TimeTense, int) Place(LTEventInstance instance) => (instance.GetTimeTense(now), instance.instanceId);
    }

    /// <summary>
    /// Passing unknown leaves only the id as filter. An id below 1 lifts that filter too and gives
    /// the latest active run of any event.
    /// </summary>
    public LTEventInstance? GetActiveInstanceForEventWithId(int eventId, DateTime now) =>
        GetActiveEventOfType(LTEventType.unknown, now, eventId);

    /// <summary>
    /// Picks the earliest start; an empty selection gives null.
    /// </summary>
    public LTEventInstance? GetUpcomingInstanceForEventWithId(int eventId, DateTime now) => m_EventInstances
        .Where(instance => instance.eventId == eventId && instance.IsUpcoming(now))
        .MinBy(instance => instance.startDate);

    public LTEventInstance? GetActiveOrUpcomingInstanceForEventWithId(int eventId, DateTime now) =>
        GetActiveInstanceForEventWithId(eventId, now) ?? GetUpcomingInstanceForEventWithId(eventId, now);

    /// <summary>
    /// Only the first stage is compared with the id, so the event of a later stage does not find
    /// its group.
    /// </summary>
    public LTEventGroup? FindActiveOrUpcomingGroupForEventId(int eventId)
    {
        var now = Now;
        return m_EventGroupsById.Values.FirstOrDefault(group =>
            group.GetFirstEventStage()?.eventId == eventId && group.GetActiveOrUpcomingEventStage(now) is not null);
    }

    public LTEventInstance? GetActiveEventOfType(LTEventType type) => GetActiveEventOfType(type, Now);

    /// <summary>Returns the active run that began last. <c>unknown</c> as type and ids below 1 match all.</summary>
    public LTEventInstance? GetActiveEventOfType(LTEventType type, DateTime now, int requiredEventId = 0)
    {
        // Only a strictly later start replaces the candidate: runs started on day 1, day 3 and day
        // 3 give the second one.
        LTEventInstance? latest = null;
        foreach (var instance in m_EventInstances)
        {
            if (Matches(instance, type)
                && (requiredEventId <= 0 || instance.eventId == requiredEventId)
                && instance.IsActive(now)
                && (latest is null || instance.startDate > latest.startDate))
                latest = instance;
        }
        return latest;
    }

    /// <summary>Returns the run of the level, or else one of the level's type.</summary>
    public LTEventInstance? GetSelectedEvent(LevelSelection selection)
    {
        var type = GetEventTypeByLevelType(selection.type);
        // A defined path demands a run that has a state for that level, with no fallback to the
        // type alone.
        return selection.path.IsDefined
            ? GetActiveEventOfTypeInLevel(type, Now, selection.path)
            : GetActiveEventOfType(type, Now);
    }

    /// <summary>
    /// A run without a chapter skips the chapter test and is judged by its level state alone. Of
    /// several matches, the one with the latest start is returned.
    /// </summary>
    public LTEventInstance? GetActiveEventOfTypeInLevel(LTEventType type, DateTime now, LevelPath levelPath) =>
        m_EventInstances
            .Where(instance => LTEventUtils.IsEventInstanceOfType(type, instance) && instance.IsActive(now))
            .Where(instance => instance.chapter is null || instance.chapter.Path == levelPath.chapterPath)
            .Where(instance => instance.GetStateForLevel(levelPath) is not null)
            .MaxBy(instance => instance.startDate);

    /// <summary>Returns an active run, or else the one that ended last.</summary>
    public LTEventInstance? GetActiveOrRecentEventOfType(LTEventType type, DateTime now)
    {
        // Calls IsEventInstanceOfType directly instead of Matches, so unknown is not handled as a
        // wildcard here.
        var instances = m_EventInstances.FindAll(instance => LTEventUtils.IsEventInstanceOfType(type, instance));
        if (instances.Find(instance => instance.IsActive(now)) is { } active)
            return active;
        LTEventInstance? latest = null;
        // One comparer, created with the given time, serves the whole loop. The run kept is the
        // last one whose end date it accepts.
        var ends = new DateTimeComparer(now);
        foreach (var instance in instances)
        {
            if (ends.IsMostRecent(instance.endDate))
                latest = instance;
        }
        return latest;
    }

    /// <summary>
    /// The fallback takes the first match in server order, which need not be the one that starts
    /// soonest.
    /// </summary>
    public LTEventInstance? GetActiveOrScheduledEventOfType(LTEventType type, DateTime now) =>
        GetActiveEventOfType(type, now)
        ?? m_EventInstances.Find(instance =>
            LTEventUtils.IsEventInstanceOfType(type, instance) && instance.IsActiveOrScheduled(now));

    /// <summary>
    /// Ignores time, so the run may be over or still to come.
    /// </summary>
    public LTEventInstance? FindFirstEventInstanceWithChapterPath(ChapterPath chapterPath, LTEventType type) =>
        m_EventInstances.Find(instance => instance.chapterPath == chapterPath && Matches(instance, type));

    /// <summary>
    /// The place where unknown becomes a wildcard; queries that call IsEventInstanceOfType
    /// themselves do not get this.
    /// </summary>
    private static bool Matches(LTEventInstance instance, LTEventType type) =>
        type == LTEventType.unknown || LTEventUtils.IsEventInstanceOfType(type, instance);

    /// <summary>
    /// The order matters: constants are read only once the config is loaded, and the unlock is
    /// checked last. A missing config or missing constants means unavailable, and client cheats
    /// cannot open the feature.
    /// </summary>
    private static bool IsFeatureAvailable(Func<Constants, bool> isEnabled, FeatureUnlockType type) =>
        StaticConfigController.Instance is { IsConfigLoaded: true } config
        && config.GetConstants() is { } constants
        && isEnabled(constants)
        && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(type, allowClientCheatOverrides: false);
}
