namespace Marrowick.Game;

/// <summary>What becomes of the server's list of runs.</summary>
public sealed partial class LTEventManager
{
    /// <summary>In the order of the server.</summary>
    private readonly List<LTEventInstance> m_EventInstances = [];

    private readonly Dictionary<int, LTEventInstance> m_EventInstancesByInstanceId = [];
    private readonly Dictionary<int, LTEventGroup> m_EventGroupsById = [];
    private readonly List<Action<bool>> m_OnInstancesRefreshed = [];

    /// <summary>Fires when the next run begins or ends.</summary>
    private DelayedCallback? m_EventStatusChangedCallback;

    public event Action<IReadOnlyList<LTEventInstance>>? OnEventInstancesAdded;

    public event Action<IReadOnlyList<LTEventInstance>>? OnEventInstancesRemoved;

    /// <summary>Something else than its start has changed.</summary>
    public event Action<LTEventInstance>? OnEventInstanceUpdated;

    /// <summary>Also when the call has failed.</summary>
    public event Action? OnEventInstancesRefreshed;

    /// <summary>One may have begun or ended.</summary>
    public event Action? OnEventStatusChanged;

    public IReadOnlyList<LTEventInstance> EventInstances => m_EventInstances;

    /// <summary>The server has told them at least once.</summary>
    public bool EventInstancesValid { get; private set; }

    /// <summary>Asks the server, unless it has answered in the last quarter of an hour.</summary>
    /// <param name="onComplete">Gets false at once when it is not asked.</param>
    public void RefreshEventInstances(bool force, Action<bool>? onComplete = null)
    {
        if (onComplete is not null)
            m_OnInstancesRefreshed.Add(onComplete);
        if (m_HttpController.IssueGetEventInstancesRequest(force) || onComplete is null)
            return;
        m_OnInstancesRefreshed.Remove(onComplete);
        onComplete(false);
    }

    /// <summary>The player has changed something about them.</summary>
    public void MarkEventInstancesAsDirty() => m_HttpController.MarkEventInstancesAsDirty();

    private void OnGetEventInstancesRequestComplete(bool succeeded, LTEventInstanceAndState[]? refreshed)
    {
        var callbacks = m_OnInstancesRefreshed.ToArray();
        m_OnInstancesRefreshed.Clear();
        EventInstancesValid |= succeeded;
        if (refreshed is not null)
            HandleRefreshedEvents(refreshed);
        InvokeUtils.ProtectedInvoke(OnEventInstancesRefreshed);
        foreach (var callback in callbacks)
            InvokeUtils.ProtectedInvoke(callback, succeeded);
    }

    private void HandleRefreshedEvents(LTEventInstanceAndState[] refreshed)
    {
        var instances = Array.ConvertAll(refreshed, static pair => pair.instance);
        if (StaticConfigController.Instance.Config is { } config)
        {
            foreach (var instance in instances)
                instance.DoPostProcessing(config);
        }

        var (removed, added, changed) = Compare(m_EventInstances, instances);
        ActivateRefreshed(instances);

        m_EventInstances.Clear();
        m_EventInstances.AddRange(instances);
        m_EventInstancesByInstanceId.Clear();
        foreach (var instance in instances)
            m_EventInstancesByInstanceId[instance.instanceId] = instance;
        LTEventGroup.BuildGroups(instances, m_EventGroupsById);

        var player = PlayerDataController.Instance;
        foreach (var (_, state) in refreshed)
            player.ReplaceStateForLTEventInstanceWithId(state.eventInstanceId, state);
        DropStaleLeaderboards();
        player.DiscardStaleNIPEventInstanceState();

        Tell(removed, added, changed);
        ActivateNew(added);
        ScheduleNextEventStatusChange();
        RestoreActivationLists();
    }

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
            if (added.Exists(LTEventUtils.ShouldForceQuestRefreshForNewLTEventInstance))
                QuestManager.Instance.QuestRefreshCooldownTimer.End();
            InvokeUtils.ProtectedInvoke(OnEventInstancesAdded, added);
            if (m_EventInstances.Count == 1)
                InvokeUtils.ProtectedInvoke(OnEventStatusChanged);
        }
        foreach (var instance in changed)
            InvokeUtils.ProtectedInvoke(OnEventInstanceUpdated, instance);
    }

    /// <summary>At the next start or end. A run that has not begun also counts after as long a time as it will last.</summary>
    private void ScheduleNextEventStatusChange()
    {
        DelayedCallbackExecutor.Instance.Cancel(m_EventStatusChangedCallback);
        m_EventStatusChangedCallback = null;
        var now = ServerTimeController.Instance.GetServerDateTime();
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
