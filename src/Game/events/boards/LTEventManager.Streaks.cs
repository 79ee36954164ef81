/*
 * Holds the bonus steps of each run and passes the player's current streak on to their saved
 * state. A refresh registers its callback and issues a request each time, since there is no cache
 * time here as there is for leaderboards and ranks. The completion handler stores the steps,
 * updates the state, raises the event and runs the callbacks last, so that listeners and callbacks
 * find both up to date.
 */
namespace Marrowick.Game;

/// <summary>Point bonuses for successful runs in a row.</summary>
public sealed partial class LTEventManager
{
    /// <summary>Bonuses by run id, sorted by streak length.</summary>
    private readonly Dictionary<int, LTEventBonusStreak[]> m_EventBonusStreaks = [];

    private readonly KeyedCallbacks<int, Action<bool, int>> m_OnEventBonusStreaksRefreshCompleteActions = new();

    /// <summary>Receives the id of the run.</summary>
    public event Action<int>? OnEventBonusStreaksRefreshed;

    public LTEventBonusStreak[]? GetBonusStreaksForEventInstanceWithId(int eventInstanceId) =>
        m_EventBonusStreaks.GetValueOrDefault(eventInstanceId);

    /// <summary>
    /// Only an exact length matches: with steps for 2 and 5, a streak of 3 finds none.
    /// </summary>
    public LTEventBonusStreak? GetBonusStreakForEventInstanceWithId(int eventInstanceId, int streakNumber) =>
        Array.Find(GetBonusStreaksForEventInstanceWithId(eventInstanceId) ?? [], step => step.length == streakNumber);

    /// <summary>Only asks for runs in which the player takes part.</summary>
    public void RefreshEventBonusStreaksForEventInstances(DateTime now)
    {
        // Runs that have not started are left out. The selection is copied first, so the list of
        // runs may change while requests are issued.
        foreach (var instance in m_EventInstances.Where(instance => TakesPart(instance) && now >= instance.startDate).ToArray())
            RefreshEventBonusStreaks(instance.instanceId, null);
    }

    public void RefreshEventBonusStreaks(int eventInstanceId, Action<bool, int>? onComplete)
    {
        if (!TakesPart(GetEventInstanceWithId(eventInstanceId)))
        {
            InvokeUtils.ProtectedInvoke(onComplete, false, eventInstanceId);
            return;
        }
        m_OnEventBonusStreaksRefreshCompleteActions.Add(eventInstanceId, onComplete);
        m_HttpController.IssueGetEventBonusStreaksRequest(eventInstanceId, force: false);
    }

    private void OnGetEventBonusStreaksRequestComplete(
        bool succeeded, int eventInstanceId, LTEventBonusStreak[]? streaks, int currentStreak)
    {
        var callbacks = m_OnEventBonusStreaksRefreshCompleteActions.Take(eventInstanceId);
        if (succeeded)
        {
            // Sorting comes first, and then one step is kept for each length: lengths 3, 1, 3
            // become 1, 3. Without steps in the response, the earlier ones stay.
            if (streaks is not null)
                m_EventBonusStreaks[eventInstanceId] = [.. streaks.Order().DistinctBy(static step => step.length)];
            // Updated even when the response has no steps. A run without a saved state is skipped.
            PlayerDataController.Instance.GetStateForLTEventInstanceWithId(eventInstanceId)
                ?.UpdateCurrentBonusStreak(currentStreak);
            InvokeUtils.ProtectedInvoke(OnEventBonusStreaksRefreshed, eventInstanceId);
        }
        foreach (var callback in callbacks)
            InvokeUtils.ProtectedInvoke(callback, succeeded, eventInstanceId);
    }
}
