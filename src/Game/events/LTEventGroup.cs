/*
 * Gathers the runs that share a stage group id and finds stages by order or by time. BuildGroups
 * fills a dictionary owned by the caller and sorts each group last; the lookups that read the
 * first or last element rely on that order.
 */
namespace Marrowick.Game;

/// <summary>An event that comes in stages, each a run of its own.</summary>
public sealed class LTEventGroup(int stageGroupId)
{
    public const int kFirstEventStageOrder = 1;

    public int stageGroupId { get; } = stageGroupId;

    /// <summary>Sorted by stage.</summary>
    public List<LTEventInstance> events { get; private set; } = [];

    public static bool IsValidStageGroupId(int id) => id > 0;

    public static void BuildGroups(IEnumerable<LTEventInstance> instances, Dictionary<int, LTEventGroup> groups)
    {
        // Groups are created anew on each call, so a group kept from before no longer follows the
        // dictionary.
        groups.Clear();
        foreach (var instance in instances.Where(instance => IsValidStageGroupId(instance.stageGroupId)))
        {
            if (!groups.TryGetValue(instance.stageGroupId, out var group))
                groups.Add(instance.stageGroupId, group = new LTEventGroup(instance.stageGroupId));
            group.events.Add(instance);
        }
        foreach (var group in groups.Values)
            group.SortEventInstances();
    }

    /// <summary>Returns 0 when there are no stages.</summary>
    public int GetEventId() => events is [var first, ..] ? first.eventId : 0;

    public LTEventInstance? GetFirstEventStage() => GetEventStageWithOrder(kFirstEventStageOrder);

    public LTEventInstance? GetEventStageWithOrder(int order) => events.Find(stage => stage.stageOrder == order);

    /// <summary>
    /// Reads the order of the last stage, not the count: stages 1, 2 and 4 give 4.
    /// </summary>
    public int GetMaxStageOrder() => events is [.., var last] ? last.stageOrder : 0;

    public LTEventInstance? GetActiveEventStage(DateTime now) => events.Find(stage => stage.IsActive(now));

    /// <summary>
    /// An active stage wins over an upcoming one. Among upcoming stages the lowest order wins,
    /// whatever the start dates.
    /// </summary>
    public LTEventInstance? GetActiveOrUpcomingEventStage(DateTime now) =>
        GetActiveEventStage(now) ?? events.Find(stage => stage.IsUpcoming(now));

    /// <summary>Returns true while the first stage is still to come.</summary>
    public bool IsPreviewStageActive(DateTime now) => GetFirstEventStage()?.GetTimeTense(now) == TimeTense.Future;

    /// <summary>
    /// Puts a new list in place of the old one. OrderBy is stable, so stages of equal order stay as
    /// they were added.
    /// </summary>
    public void SortEventInstances() => events = [.. events.OrderBy(stage => stage.stageOrder)];
}
