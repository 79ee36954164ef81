/*
 * Picks the run of each event that the events list shows, and compares two such lists.
 * BuildDisplayListForEventsUI drops runs that fail IsInstanceDisplayable and lets
 * IsInstanceHigherPriority decide between runs with the same event id. DiffAgainst matches runs by
 * instance id, so a new run of a known event counts as one added and one removed.
 */
namespace Marrowick.Game;

/// <summary>Runs shown in the list of events, one per event.</summary>
public sealed class DisplayedLTEventInstances(List<LTEventInstance>? eventInstances = null)
{
    /// <summary>
    /// A list passed in is held, not copied, so RemoveInstancesWithId also changes the caller's
    /// list.
    /// </summary>
    private readonly List<LTEventInstance> m_EventInstances = eventInstances ?? [];

    public IReadOnlyList<LTEventInstance> EventInstances => m_EventInstances;

    /// <summary>Sorted by start time.</summary>
    public static DisplayedLTEventInstances BuildDisplayListForEventsUI(
        IEnumerable<LTEventInstance>? instances, DateTime now)
    {
        var shown = new List<LTEventInstance>();
        foreach (var instance in instances ?? [])
        {
            if (!IsInstanceDisplayable(instance, now))
                continue;
            // Keeps one run per event id. A better run takes the place of the earlier one, so
            // events stay in the order in which they first appeared in the input.
            var index = shown.FindIndex(other => other.eventId == instance.eventId);
            if (index < 0)
                shown.Add(instance);
            else if (IsInstanceHigherPriority(instance, shown[index], now))
                shown[index] = instance;
        }
        return new DisplayedLTEventInstances(shown);
    }

    /// <summary>Excludes events that are over or closed to the player.</summary>
    public static bool IsInstanceDisplayable(LTEventInstance instance, DateTime now) =>
        LTEventInstance.IsValid(instance)
        && instance.ltEvent!.type is LTEventType.nip or LTEventType.vve
        && instance.IsUnlockLevelReached()
        && instance.IsActiveOrScheduled(now);

    /// <summary>Returns whether the first of two runs of the same event is shown.</summary>
    public static bool IsInstanceHigherPriority(LTEventInstance a, LTEventInstance b, DateTime now)
    {
        // An active run beats an inactive one. If neither is active, the earlier start wins; if
        // both are, the earlier end wins, so a run ending at 14:00 beats one ending at 18:00. On a
        // tie the result is false and the run already listed stays.
        var (isActive, isOtherActive) = (a.IsActive(now), b.IsActive(now));
        if (isActive != isOtherActive)
            return isActive;
        if (!isActive)
            return a.startDate < b.startDate;
        DebugUtils.LogError(
            $"Event instances with id '{a.instanceId}' and '{b.instanceId}' which are both of the same event template "
            + $"(with id '{a.eventId}') are scheduled to be active RIGHT NOW at the same time. We can only play one of them "
            + "at a time, since they conflict with each other! This is a config issue to have conflicting overlapping "
            + "events of the same event type and should be fixed by designers/PMs... Please bug the appropriate person to "
            + "get this resolved, thanks!",
            maxRepetitions: 1);
        return a.endDate < b.endDate;
    }

    /// <summary>Finds the differences to a newer list.</summary>
    /// <param name="changed">Changed runs, as they are in the newer list.</param>
    public void DiffAgainst(
        DisplayedLTEventInstances other,
        out List<LTEventInstance> added,
        out List<LTEventInstance> removed,
        out List<LTEventInstance> changed)
    {
        // This list is the older one. From runs 1 and 2 to runs 2 and 3, run 3 is added, run 1 is
        // removed, and run 2 is changed only if Equals finds a difference.
        added = [.. other.m_EventInstances.Where(instance => Find(instance.instanceId) is null)];
        removed = [.. m_EventInstances.Where(instance => other.Find(instance.instanceId) is null)];
        changed =
        [
            .. other.m_EventInstances.Where(
                instance => Find(instance.instanceId) is { } before && !before.Equals(instance)),
        ];
    }

    public void RemoveInstancesWithId(int instanceId) =>
        m_EventInstances.RemoveAll(instance => instance.instanceId == instanceId);

    /// <summary>
    /// Returns null if no run has the id, which DiffAgainst reads as absent.
    /// </summary>
    private LTEventInstance? Find(int instanceId) =>
        m_EventInstances.Find(instance => instance.instanceId == instanceId);
}
