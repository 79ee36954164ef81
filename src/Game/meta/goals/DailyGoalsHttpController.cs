/*
 * Keeps at most one request pending per slot and reports how it ended. The public methods that
 * send a request choose an array of slots and a factory, and the generic Issue does the common
 * work: it refuses a taken slot, stores and sends the new request, and frees the slot when a
 * handler runs. A filled slot thus means a pending request, which is what the HasActive properties
 * test. Callbacks get true with the response, or false with null after a failure.
 */
namespace Marrowick.Game;

/// <summary>
/// Sends the requests for daily goals: one at a time of each kind, and of each goal type where that is a parameter.
/// Callbacks are not called after a failure.
/// </summary>
public sealed class DailyGoalsHttpController
{
    /// <summary>
    /// Null marks a free slot. Kinds without a goal type have a single slot and pass default as the
    /// type, which is index 0. The longer arrays are indexed by goal type, so a pending swap for
    /// one type does not hold up a swap for another.
    /// </summary>
    private readonly HttpRequest?[] m_GetRequest = new HttpRequest?[1];
    private readonly HttpRequest?[] m_CheatGetAllRequest = new HttpRequest?[1];
    private readonly HttpRequest?[] m_CheatSetGoalRequest = new HttpRequest?[1];
    private readonly HttpRequest?[] m_CollectRewardRequests = new HttpRequest?[DailyGoalSet.kNumTypes];
    private readonly HttpRequest?[] m_SwapRequests = new HttpRequest?[DailyGoalSet.kNumTypes];
    private readonly HttpRequest?[] m_CheatAdvanceRequests = new HttpRequest?[DailyGoalSet.kNumTypes];
    private readonly HttpRequest?[] m_CheatResetRequests = new HttpRequest?[DailyGoalSet.kNumTypes];

    /// <summary>
    /// Stays set once Abandon has run. Requests can still be sent afterwards, but their callbacks
    /// are suppressed too, so another player needs a new controller.
    /// </summary>
    private bool m_IsAbandoned;

    /// <summary>
    /// Covers get, collect, swap, advance and reset requests. The cheats that list all goals or set
    /// one are not counted, and have properties of their own.
    /// </summary>
    public bool HasActiveRequests =>
        HasActiveGetRequest || HasActiveCollectRewardRequests || HasActiveSwapRequests || HasActiveCheatAdvanceRequests
        || HasActiveCheatResetRequests;

    public bool HasActiveGetRequest => AreAnyRequestsActive(m_GetRequest);

    public bool HasActiveCollectRewardRequests => AreAnyRequestsActive(m_CollectRewardRequests);

    public bool HasActiveSwapRequests => AreAnyRequestsActive(m_SwapRequests);

    public bool HasActiveCheatAdvanceRequests => AreAnyRequestsActive(m_CheatAdvanceRequests);

    public bool HasActiveCheatResetRequests => AreAnyRequestsActive(m_CheatResetRequests);

    public bool HasActiveCheatGetAllGoalsRequest => AreAnyRequestsActive(m_CheatGetAllRequest);

    public bool HasActiveCheatSetGoalRequest => AreAnyRequestsActive(m_CheatSetGoalRequest);

    /// <summary>
    /// Checks the range before reading the slot, so a negative or too large type is refused instead
    /// of throwing. For an array with one slot, only type 0 passes.
    /// </summary>
    public static bool CanIssueRequestOfType(DailyGoalSet.Type type, HttpRequest?[] slots) =>
        type >= 0 && (int)type < slots.Length && slots[(int)type] is null;

    public static bool AreAnyRequestsActive(HttpRequest?[] slots) =>
        Array.Exists(slots, static request => request is not null);

    /// <summary>Ignores pending responses, which belong to another player.</summary>
    public void Abandon() => m_IsAbandoned = true;

    public void IssueGetRequest(Action<bool, DailyGoalsGetResponse?> onEnd) => Issue(
        m_GetRequest, default, onEnd, static (done, failed) => new DailyGoalsGetRequest(done, failed));

    public void IssueCollectRewardRequest(
        DailyGoalSet.Type type, int goalNumber, Action<bool, DailyGoalsCollectRewardResponse?> onEnd) => Issue(
        m_CollectRewardRequests, type, onEnd,
        (done, failed) => new DailyGoalsCollectRewardRequest(type, goalNumber, done, failed));

    public void IssueSwapRequest(DailyGoalSet.Type type, Action<bool, DailyGoalsSwapResponse?> onEnd) => Issue(
        m_SwapRequests, type, onEnd, (done, failed) => new DailyGoalsSwapRequest(type, done, failed));

    public void IssueCheatAdvanceRequest(
        DailyGoalSet.Type type, int goalNumber, int progressToAdd, Action<bool, DailyGoalsCheatResponse?> onEnd) => Issue(
        m_CheatAdvanceRequests, type, onEnd,
        (done, failed) => new DailyGoalsCheatAdvanceRequest(type, goalNumber, progressToAdd, done, failed));

    public void IssueCheatResetRequest(DailyGoalSet.Type type, Action<bool, DailyGoalsCheatResponse?> onEnd) => Issue(
        m_CheatResetRequests, type, onEnd, (done, failed) => new DailyGoalsCheatResetRequest(type, done, failed));

    public void IssueCheatGetAllGoalsRequest(Action<bool, DailyGoalsCheatGetGoalsResponse?> onEnd) => Issue(
        m_CheatGetAllRequest, default, onEnd,
        static (done, failed) => new DailyGoalsCheatGetGoalsRequest(done, failed));

    public void IssueCheatSetGoalRequest(int configId, Action<bool, BaseSuccessResponse?> onEnd) => Issue(
        m_CheatSetGoalRequest, default, onEnd,
        (done, failed) => new DailyGoalsCheatSetGoalRequest(configId, done, failed));

    private void Issue<T>(
        HttpRequest?[] slots, DailyGoalSet.Type type, Action<bool, T?> onEnd,
        Func<SuccessHandler, FailureHandler, HttpRequest> make) where T : BaseSuccessResponse
    {
        // A refused request ends here without calling onEnd, so a caller that relies on the
        // callback has to check for an active request first.
        if (!CanIssueRequestOfType(type, slots))
            return;
        // Stored before it is sent, so that a handler that ran during ApiRequest would still leave
        // the slot empty.
        slots[(int)type] = make(
            HttpUtils.IfSuccessful<T>((_, response) => End(true, response)), (_, _, _) => End(false, null));
        SessionManager.Instance.ApiRequest(slots[(int)type]!);

        void End(bool succeeded, T? response)
        {
            // Freed before onEnd, so that the callback can send the next request of the same kind
            // and type, which would otherwise be refused. The slot is freed after Abandon as well;
            // only the callback is left out.
            slots[(int)type] = null;
            if (!m_IsAbandoned)
                onEnd(succeeded, response);
        }
    }
}
