/*
 * Sends the daily goal requests through m_HttpController and keeps the callers' callbacks in lists
 * until an answer comes. Refreshes share one list, while collections, swaps and two of the cheats
 * have a list for each goal type. An answer first takes its callbacks out of the list, then
 * applies the updates in the response, then calls the callbacks, so that they find the new state.
 * Collections form a queue that CollectNext works off. ForgetPlayer ends the wait through
 * GiveUpWaiting.
 */
namespace Marrowick.Game;

/// <remarks>Requests to the server and their callbacks.</remarks>
public sealed partial class DailyGoalsManager
{
    /// <summary>
    /// Filled only when a request is issued. The first answer calls everyone waiting here, also
    /// those who joined after its request went out.
    /// </summary>
    private readonly List<Action<bool>> m_RefreshCompletionCallbacks = [];

    /// <summary>
    /// Indexed by the number of the type, so a type must pass IsValidType before it is used here.
    /// </summary>
    private readonly CompletionCallbacks[] m_CompletionCallbacks =
        [.. Enumerable.Range(0, DailyGoalSet.kNumTypes).Select(static _ => new CompletionCallbacks())];

    /// <summary>Receives the reward definition for display, and the obtained items.</summary>
    public delegate void RewardCollected(bool succeeded, RewardForClient? definition, ItemQuantity[]? items);

    public bool HasActiveRequests => m_HttpController.HasActiveRequests;

    public bool IsCollectRewardInProgress() => m_HttpController.HasActiveCollectRewardRequests;

    public bool IsSwapCurrentGoalInProgress() => m_HttpController.HasActiveSwapRequests;

    public bool IsCheatAdvanceInProgress() => m_HttpController.HasActiveCheatAdvanceRequests;

    public bool IsCheatResetInProgress() => m_HttpController.HasActiveCheatResetRequests;

    /// <summary>Reloads all types when one is due.</summary>
    public void RefreshDailyGoals(Action<bool>? onComplete = null)
    {
        // Without a reason to reload, the callback gets true at once, before this method returns
        // and without a request.
        if (!ShouldRefreshDailyGoals())
        {
            InvokeUtils.ProtectedInvoke(onComplete, true);
            return;
        }
        if (onComplete is not null)
            m_RefreshCompletionCallbacks.Add(onComplete);
        m_HttpController.IssueGetRequest((succeeded, response) =>
        {
            var waiting = Take(m_RefreshCompletionCallbacks);
            // A failure does not undo an earlier success. If the first load fails, the flag stays
            // false and the next call asks again.
            m_WasRefreshed |= succeeded;
            response?.HandleClientModelUpdates();
            waiting.ForEach(callback => InvokeUtils.ProtectedInvoke(callback, succeeded));
        });
    }

    /// <summary>Reloads all types, even if none is due.</summary>
    public void ReloadDailyGoals()
    {
        // A false flag makes ShouldRefreshDailyGoals true whatever the timers say. It stays false
        // until an answer succeeds, so a failed reload is tried again by the next
        // RefreshDailyGoals.
        m_WasRefreshed = false;
        RefreshDailyGoals();
    }

    /// <param name="goalNumber">0 for the whole set.</param>
    public void CollectReward(DailyGoalSet.Type type, int goalNumber, RewardCollected? onComplete)
    {
        if (!DailyGoalSet.IsValidType(type))
        {
            onComplete?.Invoke(false, null, null);
            return;
        }
        m_CompletionCallbacks[(int)type].rewardsCollected.Add((goalNumber, onComplete));
        // Asks for the head of the queue, which is the goal just added only if nothing else was
        // waiting.
        CollectNext(type);
    }

    /// <summary>Replaces the current goal.</summary>
    /// <param name="onComplete">Receives the price.</param>
    public void SwapCurrentGoal(DailyGoalSet.Type type, Action<bool, ItemQuantity[]?>? onComplete)
    {
        if (!DailyGoalSet.IsValidType(type))
        {
            InvokeUtils.ProtectedInvoke(onComplete, false, null);
            return;
        }
        var callbacks = m_CompletionCallbacks[(int)type].goalsSwapped;
        callbacks.Add(onComplete);
        m_HttpController.IssueSwapRequest(type, (succeeded, response) =>
        {
            var waiting = Take(callbacks);
            response?.HandleClientModelUpdates();
            waiting.ForEach(callback => InvokeUtils.ProtectedInvoke(callback, succeeded, response?.Costs));
        });
    }

    public void CheatAdvanceGoal(
        DailyGoalSet.Type type, int goalNumber, int progressToAdd, Action<bool>? onComplete = null) => Cheat(
        type, static callbacks => callbacks.cheatAdvanced, onComplete,
        onEnd => m_HttpController.IssueCheatAdvanceRequest(type, goalNumber, progressToAdd, onEnd));

    public void CheatResetGoals(DailyGoalSet.Type type, Action<bool>? onComplete = null) => Cheat(
        type, static callbacks => callbacks.cheatResetGoals, onComplete,
        onEnd => m_HttpController.IssueCheatResetRequest(type, onEnd));

    /// <summary>
    /// Has no waiting list, so the callback is held by the request alone and GiveUpWaiting does not
    /// reach it. The same goes for CheatSetGoal.
    /// </summary>
    public void CheatGetAllGoals(Action<bool, DailyGoalsCheatGetGoalsResponse?>? onComplete) =>
        m_HttpController.IssueCheatGetAllGoalsRequest(
            (succeeded, response) => InvokeUtils.ProtectedInvoke(onComplete, succeeded, response));

    public void CheatSetGoal(int configId, Action<bool, BaseSuccessResponse?>? onComplete) =>
        m_HttpController.IssueCheatSetGoalRequest(
            configId, (succeeded, response) => InvokeUtils.ProtectedInvoke(onComplete, succeeded, response));

    /// <summary>Clears the list first, so that a callback may request again.</summary>
    private static List<T> Take<T>(List<T> callbacks)
    {
        // A copy is needed, since Clear would empty the returned list as well if it were the same
        // one.
        List<T> taken = [.. callbacks];
        callbacks.Clear();
        return taken;
    }

    /// <summary>Collects the rewards of a set one at a time.</summary>
    private void CollectNext(DailyGoalSet.Type type)
    {
        var callbacks = m_CompletionCallbacks[(int)type].rewardsCollected;
        // Ends the chain on an empty queue. The entry is only read here and stays queued until the
        // answer, so that GiveUpWaiting can still find it.
        if (callbacks is not [var (number, _), ..])
            return;
        m_HttpController.IssueCollectRewardRequest(type, number, (succeeded, response) =>
        {
            // One answer serves all entries with the same number: with 2, 0, 2 queued, the answer
            // for 2 calls both and leaves 0. They are removed after a failure too, so the queue
            // moves on instead of repeating the request.
            var waiting = callbacks.FindAll(entry => entry.GoalNumber == number);
            callbacks.RemoveAll(waiting.Contains);
            if (response is not null)
            {
                HudDeferredCurrency.Add(response.Rewards);
                response.HandleClientModelUpdates(markQuestProgressAsViewed: false);
            }
            foreach (var (_, callback) in waiting)
                InvokeUtils.ProtectedInvoke(
                    () => callback?.Invoke(succeeded, response?.RewardDefinition, response?.Rewards));
            CollectNext(type);
        });
    }

    private void Cheat(
        DailyGoalSet.Type type, Func<CompletionCallbacks, List<Action<bool>?>> choose, Action<bool>? onComplete,
        Action<Action<bool, DailyGoalsCheatResponse?>> issue)
    {
        if (!DailyGoalSet.IsValidType(type))
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        // Chosen after the check, as an invalid type has no entry in the array.
        var callbacks = choose(m_CompletionCallbacks[(int)type]);
        callbacks.Add(onComplete);
        issue((succeeded, response) =>
        {
            var waiting = Take(callbacks);
            response?.HandleClientModelUpdates();
            waiting.ForEach(callback => InvokeUtils.ProtectedInvoke(callback, succeeded));
        });
    }

    /// <summary>Calls pending callbacks with a failure.</summary>
    private void GiveUpWaiting()
    {
        // ForgetPlayer calls this last, so a callback that asks again meets the new controller and
        // an empty cache.
        Take(m_RefreshCompletionCallbacks).ForEach(static callback => InvokeUtils.ProtectedInvoke(callback, false));
        foreach (var callbacks in m_CompletionCallbacks)
        {
            Take(callbacks.rewardsCollected).ForEach(static entry =>
                InvokeUtils.ProtectedInvoke(() => entry.Callback?.Invoke(false, null, null)));
            Take(callbacks.goalsSwapped).ForEach(static callback => InvokeUtils.ProtectedInvoke(callback, false, null));
            Take(callbacks.cheatAdvanced).ForEach(static callback => InvokeUtils.ProtectedInvoke(callback, false));
            Take(callbacks.cheatResetGoals).ForEach(static callback => InvokeUtils.ProtectedInvoke(callback, false));
        }
    }

    private sealed class CompletionCallbacks
    {
        public readonly List<(int GoalNumber, RewardCollected? Callback)> rewardsCollected = [];
        public readonly List<Action<bool, ItemQuantity[]?>?> goalsSwapped = [];
        public readonly List<Action<bool>?> cheatAdvanced = [];
        public readonly List<Action<bool>?> cheatResetGoals = [];
    }
}
