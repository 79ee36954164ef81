/*
 * Keeps the known runs in step with the server's list. RefreshEventInstances stores the caller's
 * callback and asks the HTTP controller; the completion handler takes in the answer, then tells
 * the listeners and the waiting callers. Taking in a list means comparing it with the old one,
 * replacing the list and its lookups, updating the player's states and only then raising events. A
 * single timer raises OnEventStatusChanged at the next start or end and then sets itself again.
 */
namespace Marrowick.Game;

/// <summary>Handles the server's list of runs.</summary>
public sealed partial class LTEventManager
{
    /// <summary>In server order.</summary>
    private readonly List<LTEventInstance> m_EventInstances = [];

    private readonly Dictionary<int, LTEventInstance> m_EventInstancesByInstanceId = [];
    private readonly Dictionary<int, LTEventGroup> m_EventGroupsById = [];
    /// <summary>
    /// Callers waiting for an answer. The next completed request serves them all, whichever call
    /// caused it.
    /// </summary>
    private readonly List<Action<bool>> m_OnInstancesRefreshed = [];

    /// <summary>Fires when the next run begins or ends.</summary>
    private DelayedCallback? m_EventStatusChangedCallback;

    public event Action<IReadOnlyList<LTEventInstance>>? OnEventInstancesAdded;

    public event Action<IReadOnlyList<LTEventInstance>>? OnEventInstancesRemoved;

    /// <summary>Raised when anything but the start of a run has changed.</summary>
    public event Action<LTEventInstance>? OnEventInstanceUpdated;

    /// <summary>Raised after failed requests too.</summary>
    public event Action? OnEventInstancesRefreshed;

    /// <summary>Raised when a run may have begun or ended.</summary>
    public event Action? OnEventStatusChanged;

    /// <summary>
    /// Exposes the live list, which a refresh clears and refills. Copy it before doing anything in
    /// a loop that could lead to a refresh.
    /// </summary>
    public IReadOnlyList<LTEventInstance> EventInstances => m_EventInstances;

    /// <summary>True once the server has sent the runs.</summary>
    public bool EventInstancesValid { get; private set; }

    /// <summary>Asks the server, unless it answered within the last 15 minutes.</summary>
    /// <param name="onComplete">Called with false at once when no request is made.</param>
    public void RefreshEventInstances(bool force, Action<bool>? onComplete = null)
    {
        // Added before the request is issued, so that the callback is already waiting if the
        // answer comes during the call.
        if (onComplete is not null)
            m_OnInstancesRefreshed.Add(onComplete);
        if (m_HttpController.IssueGetEventInstancesRequest(force) || onComplete is null)
            return;
        // Takes out one entry only. If the same delegate is also waiting for an earlier request,
        // that other entry stays and is called later.
        m_OnInstancesRefreshed.Remove(onComplete);
        onComplete(false);
    }

    /// <summary>Called after the player changed something about the runs.</summary>
    public void MarkEventInstancesAsDirty() => m_HttpController.MarkEventInstancesAsDirty();

    private void OnGetEventInstancesRequestComplete(bool succeeded, LTEventInstanceAndState[]? refreshed)
    {
        // Copied and cleared first, so that a callback that asks for another refresh joins the
        // next round instead of changing the list during the loop.
        var callbacks = m_OnInstancesRefreshed.ToArray();
        m_OnInstancesRefreshed.Clear();
        // A later failure leaves this true, since the runs received before are still held.
        EventInstancesValid |= succeeded;
        // Null keeps the known runs as they are; listeners and callers are still told.
        if (refreshed is not null)
            HandleRefreshedEvents(refreshed);
        InvokeUtils.ProtectedInvoke(OnEventInstancesRefreshed);
        foreach (var callback in callbacks)
            InvokeUtils.ProtectedInvoke(callback, succeeded);
    }

    private void HandleRefreshedEvents(LTEventInstanceAndState[] refreshed)
    {
        var instances = Array.ConvertAll(refreshed, static pair => pair.instance);
        // Done before the comparison and activation, so that both see processed runs. Without a
        // config this step is skipped.
        if (StaticConfigController.Instance.Config is { } config)
        {
            foreach (var instance in instances)
                instance.DoPostProcessing(config);
        }

        // Needs the old list, so it must come before the list is cleared below.
        var (removed, added, changed) = Compare(m_EventInstances, instances);
        ActivateRefreshed(instances);

        m_EventInstances.Clear();
        m_EventInstances.AddRange(instances);
        m_EventInstancesByInstanceId.Clear();
        // The indexer lets the last run win if an id occurs twice, where Add would throw.
        foreach (var instance in instances)
            m_EventInstancesByInstanceId[instance.instanceId] = instance;
        LTEventGroup.BuildGroups(instances, m_EventGroupsById);

        var player = PlayerDataController.Instance;
        foreach (var (_, state) in refreshed)
            player.ReplaceStateForLTEventInstanceWithId(state.eventInstanceId, state);
        DropStaleLeaderboards();
        player.DiscardStaleNIPEventInstanceState();

        // Listeners may query runs, groups or player state, so they are told only after all of
        // these have been replaced.
        Tell(removed, added, changed);
        ActivateNew(added);
        ScheduleNextEventStatusChange();
        RestoreActivationLists();
    }

    /// <summary>
    /// Known runs A and B against refreshed B and C give A as removed and C as added; B is changed
    /// only if its two versions are not equal.
    /// </summary>
    private static (List<LTEventInstance> Removed, List<LTEventInstance> Added, List<LTEventInstance> Changed) Compare(
        IEnumerable<LTEventInstance> known, IEnumerable<LTEventInstance> refreshed)
    {
        List<LTEventInstance> remaining = [.. known], added = [], changed = [];
        foreach (var instance in refreshed)
        {
            var index = remaining.FindIndex(instance.IsSameEventInstanceAs);
            if (index < 0)
            {
                added.Add(instance);
                continue;
            }
            if (!remaining[index].Equals(instance))
                changed.Add(instance);
            // Each known run can be matched once. What is left at the end is no longer on the
            // server, and a second copy of a refreshed run would count as added.
            remaining.RemoveAt(index);
        }
        return (remaining, added, changed);
    }

    private void Tell(List<LTEventInstance> removed, List<LTEventInstance> added, List<LTEventInstance> changed)
    {
        if (removed.Count > 0)
            InvokeUtils.ProtectedInvoke(OnEventInstancesRemoved, removed);
        if (added.Count > 0)
        {
            // Ends the cooldown before listeners hear of the runs, so that it no longer holds when
            // they react.
            if (added.Exists(LTEventUtils.ShouldForceQuestRefreshForNewLTEventInstance))
                QuestManager.Instance.QuestRefreshCooldownTimer.End();
            InvokeUtils.ProtectedInvoke(OnEventInstancesAdded, added);
            // The list is already the new one here, so a count of 1 means that the added run is
            // the only one known.
            if (m_EventInstances.Count == 1)
                InvokeUtils.ProtectedInvoke(OnEventStatusChanged);
        }
        foreach (var instance in changed)
            InvokeUtils.ProtectedInvoke(OnEventInstanceUpdated, instance);
    }

    /// <summary>
    /// Schedules the callback for the next start or end. An upcoming run also triggers it once its own length has
    /// passed.
    /// </summary>
    private void ScheduleNextEventStatusChange()
    {
        // Cancels the earlier timer, so that refreshes do not leave several running side by side.
        DelayedCallbackExecutor.Instance.Cancel(m_EventStatusChangedCallback);
        m_EventStatusChangedCallback = null;
        var now = ServerTimeController.Instance.GetServerDateTime();
        // Delays of 100, 300 and 40 seconds set the timer to 40. Zero and negative values belong
        // to moments already reached and are dropped; if none remain, no timer is set.
        var delays = m_EventInstances
            .SelectMany(instance => new[] { instance.GetTimeUntilStart(now), instance.GetTimeLeft(now) })
            .Where(static delay => delay > 0)
            .ToArray();
        if (delays.Length > 0)
            m_EventStatusChangedCallback = DelayedCallbackExecutor.Instance.Add(EventStatusChanged, (float)delays.Min());
    }

    private void EventStatusChanged()
    {
        InvokeUtils.ProtectedInvoke(OnEventStatusChanged);
        ScheduleNextEventStatusChange();
    }
}
