/*
 * Wraps four server requests and reports each outcome through a delegate given to the constructor.
 * A pending request is kept in a field or the dictionary, which serves both as the guard against a
 * second one and as the source of the IsRequesting properties. Each Issue method stores its
 * request, sends it, and ends in a local End that clears the entry and then calls the delegate. A
 * call made while its kind is pending is dropped without calling the delegate, so callers that
 * need to know must check the property first.
 */
namespace Marrowick.Game;

/// <summary>Sends the requests for VIP levels, one at a time of each kind.</summary>
public sealed class VIPHttpController(
    VIPHttpController.GetSessionRequestDelegate onSession,
    VIPHttpController.GetEventRequestDelegate onEvent,
    VIPHttpController.CollectRewardsRequestDelegate onRewards,
    VIPHttpController.CheatResetSessionRequestDelegate onReset)
{
    /// <summary>
    /// Keyed by level index, yet holds one entry at most, since a pending request for any level
    /// blocks the next.
    /// </summary>
    private readonly Dictionary<int, VIPCollectRewardsRequest> m_CollectRewardsRequests = [];
    private VIPGetSessionRequest? m_GetSessionRequest;
    private VIPGetEventRequest? m_GetEventRequest;
    private VIPCheatResetSessionRequest? m_CheatResetSessionRequest;

    /// <summary>
    /// Passes back the clean value the request was sent with, so the receiver can tell which kind
    /// of refresh ended. The session is null on failure.
    /// </summary>
    public delegate void GetSessionRequestDelegate(bool succeeded, bool clean, VIPSession? session);

    public delegate void GetEventRequestDelegate(bool succeeded, VIPEvent? vipEvent);

    /// <summary>
    /// The level index tells the receiver which level the outcome belongs to, also on failure, when
    /// rewards is null.
    /// </summary>
    public delegate void CollectRewardsRequestDelegate(bool succeeded, int levelIndex, ItemQuantity[]? rewards);

    public delegate void CheatResetSessionRequestDelegate(bool succeeded, VIPSession? session);

    public bool IsRequestingSession => m_GetSessionRequest is not null;

    public bool IsRequestingEvent => m_GetEventRequest is not null;

    public bool IsRequestingCollectRewards => m_CollectRewardsRequests.Count > 0;

    public bool IsRequestingCheatResetSession => m_CheatResetSessionRequest is not null;

    /// <param name="executeFirst">Puts the request at the front of the queue.</param>
    public void IssueGetSessionRequest(bool clean, bool executeFirst)
    {
        if (IsRequestingSession)
            return;
        // Stored before sending, so that End finds it to clear even if the answer came at once.
        m_GetSessionRequest = new VIPGetSessionRequest(
            clean,
            HttpUtils.IfSuccessful<VIPGetSessionResponse>((_, response) => End(true, response.vipSession)),
            (_, _, _) => End(false, null));
        SessionManager.Instance.ApiRequest(m_GetSessionRequest, executeFirst: executeFirst);

        void End(bool succeeded, VIPSession? session)
        {
            // Cleared before the delegate runs, so the receiver sees the request as finished and
            // may issue the next one from inside the callback.
            m_GetSessionRequest = null;
            onSession(succeeded, clean, session);
        }
    }

    public void IssueGetEventRequest()
    {
        if (IsRequestingEvent)
            return;
        m_GetEventRequest = new VIPGetEventRequest(
            HttpUtils.IfSuccessful<VIPGetEventResponse>((_, response) => End(true, response.vipEvent)),
            (_, _, _) => End(false, null));
        SessionManager.Instance.ApiRequest(m_GetEventRequest);

        void End(bool succeeded, VIPEvent? vipEvent)
        {
            m_GetEventRequest = null;
            onEvent(succeeded, vipEvent);
        }
    }

    public void IssueCollectRewardsRequest(int levelIndex)
    {
        // Tests for any level, not just this one: while level 3 is being collected, a call for
        // level 4 is ignored.
        if (IsRequestingCollectRewards)
            return;
        var request = new VIPCollectRewardsRequest(
            levelIndex,
            HttpUtils.IfSuccessful<CollectRewardsResponse>((_, response) => End(true, response.Rewards)),
            (_, code, message) =>
            {
                // The receiver is told before the error is logged; this is the only one of the
                // requests whose failure is logged here.
                End(false, null);
                DebugUtils.LogError(
                    $"VIPHttpController.OnCollectRewardsRequestFailed: {message} ({code})", maxRepetitions: 1);
            });
        m_CollectRewardsRequests.Add(levelIndex, request);
        SessionManager.Instance.ApiRequest(request);

        void End(bool succeeded, ItemQuantity[]? rewards)
        {
            // Frees the guard before reporting, so the receiver can go straight on to collect
            // another level.
            m_CollectRewardsRequests.Remove(levelIndex);
            onRewards(succeeded, levelIndex, rewards);
        }
    }

    public void IssueCheatResetSessionRequest()
    {
        if (IsRequestingCheatResetSession)
            return;
        m_CheatResetSessionRequest = new VIPCheatResetSessionRequest(
            HttpUtils.IfSuccessful<VIPGetSessionResponse>((_, response) => End(true, response.vipSession)),
            (_, _, _) => End(false, null));
        SessionManager.Instance.ApiRequest(m_CheatResetSessionRequest);

        void End(bool succeeded, VIPSession? session)
        {
            m_CheatResetSessionRequest = null;
            // Goes to its own delegate although the response has the same type as that of a normal
            // session request.
            onReset(succeeded, session);
        }
    }
}
