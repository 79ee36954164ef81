/*
 * Turns the calls of MiniGamesManager into requests to SessionManager and passes the answers to
 * the listeners given to the constructor. Simple kinds go through Issue, which builds the success
 * and failure handlers for them. The list of games has one pending request that later callers
 * share, and streaks have a cache of one response with a cooldown. Leaderboard and streak answers
 * carry a tag, by which the manager finds its data and callback.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Sends the requests for mini-games. Each kind has one listener, which receives whether it succeeded. After a failure,
/// the response is null except for leaderboards, where it contains the requested tag.
/// </summary>
public sealed class MiniGameHttpController(
    Action<bool, MiniGamesGetResponse?> m_GetMiniGamesRequestDelegate,
    Action<bool, MiniGameRewardClaimResponse?> m_MiniGamesRewardClaimRequestDelegate,
    Action<bool, MiniGameLeaderboardRewardClaimResponse?> m_MiniGamesLeaderboardRewardClaimRequestDelegate,
    Action<bool, PurchaseMinigameplayResponse?> m_PurchaseMinigameplayRequestDelegate,
    Action<bool, MinigameContinuePlayResponse?> m_MinigameContinuePlayRequestDelegate,
    Action<bool, MinigameCompleteResponse?> m_MinigameCompleteRequestDelegate,
    Action<bool, MinigameStartResponse?> m_MinigameStartRequestDelegate,
    Action<bool, MiniGameLeaderboardGetResponse> m_MiniGameGetLeaderboardDelegate,
    Action<bool, GetMinigameBonusStreaksResponse> m_MiniGameGetsStreaksRequestDelegate)
{
    /// <summary>
    /// Not null only while an answer is awaited; both handlers clear it.
    /// </summary>
    private MiniGamesGetRequest? m_GetMiniGamesRequest;
    /// <summary>
    /// Last streaks received, for a single leaderboard: an answer for another tag replaces them.
    /// </summary>
    private GetMinigameBonusStreaksResponse? m_CachedBonusStreak;

    /// <summary>Seconds since startup when streaks were last requested; −1 for never.</summary>
    private double m_CachedBonusStreaksLastSyncTime = -1;

    public bool IsRequestingMiniGames => m_GetMiniGamesRequest is not null;

    /// <summary>While a request is pending, its response serves all callers.</summary>
    public bool IssueGetMiniGamesRequest(bool force)
    {
        // No second request is needed, because MiniGamesManager queues the callbacks and calls
        // them when the pending answer arrives.
        if (IsRequestingMiniGames)
            return true;
        m_GetMiniGamesRequest = new MiniGamesGetRequest(
            HttpUtils.IfSuccessful<MiniGamesGetResponse>((_, response) =>
            {
                // Cleared before the listener runs, so that a callback which asks for the games
                // again sends a new request instead of waiting for this finished one.
                m_GetMiniGamesRequest = null;
                m_GetMiniGamesRequestDelegate(true, response);
            }),
            (_, _, _) =>
            {
                m_GetMiniGamesRequest = null;
                m_GetMiniGamesRequestDelegate(false, null);
            });
        // The field is set before sending, so an answer that came during this call would still
        // clear it.
        SessionManager.Instance.ApiRequest(m_GetMiniGamesRequest);
        return true;
    }

    public void IssueMinigameStartRequest(int instanceId) => Issue(
        m_MinigameStartRequestDelegate,
        (onSuccess, onFailure) => new MinigameStartRequest(instanceId, onSuccess, onFailure));

    /// <summary>
    /// Unwraps the plain number from the score for the request.
    /// </summary>
    public void IssueMinigameCompleteRequest(int instanceId, Score score, bool won) => Issue(
        m_MinigameCompleteRequestDelegate,
        (onSuccess, onFailure) => new MinigameCompleteRequest(instanceId, score.score, won, onSuccess, onFailure));

    public void IssueMinigameContinuePlayRequest(int instanceId) => Issue(
        m_MinigameContinuePlayRequestDelegate,
        (onSuccess, onFailure) => new MinigameContinuePlayRequest(instanceId, onSuccess, onFailure));

    public void IssuePurchaseMinigameplayRequest(int instanceId) => Issue(
        m_PurchaseMinigameplayRequestDelegate,
        (onSuccess, onFailure) => new PurchaseMinigameplayRequest(instanceId, onSuccess, onFailure));

    public void IssueMiniGamesRewardClaimRequest(int instanceId, IReadOnlyList<int> rewardIds) => Issue(
        m_MiniGamesRewardClaimRequestDelegate,
        (onSuccess, onFailure) => new MiniGameRewardClaimRequest(instanceId, rewardIds, onSuccess, onFailure));

    public void IssueMiniGamesLeaderboardRewardClaimRequest(string tag, IReadOnlyList<int> rewardIds) => Issue(
        m_MiniGamesLeaderboardRewardClaimRequestDelegate,
        (onSuccess, onFailure) => new MiniGameLeaderboardRewardClaimRequest(tag, rewardIds, onSuccess, onFailure));

    /// <summary>
    /// Does not use Issue, because its listener needs the tag after a failure too.
    /// </summary>
    public void IssueMiniGameLeaderboardGetRequest(string tag) =>
        SessionManager.Instance.ApiRequest(new MiniGameLeaderboardGetRequest(
            tag,
            HttpUtils.IfSuccessful<MiniGameLeaderboardGetResponse>((_, response) =>
            {
                // The manager stored its data and callback under the requested tag, so the
                // response must carry exactly that one to be matched.
                response.tag = tag;
                m_MiniGameGetLeaderboardDelegate(true, response);
            }),
            (_, _, _) => m_MiniGameGetLeaderboardDelegate(false, new MiniGameLeaderboardGetResponse { tag = tag })));

    /// <summary>Reuses a recent response for the same leaderboard.</summary>
    public void IssueGetMinigameBonusStreaksRequest(string tag, bool forceRefresh)
    {
        // Without the constants there is no cooldown to compare with, and the call ends with
        // neither a request nor an answer.
        if (StaticConfigController.Instance.GetConstants() is not { } constants)
            return;
        var now = Runtime.Clock.RealTime;
        // For another leaderboard the cached streaks are skipped but kept until a new answer
        // replaces them.
        if (!forceRefresh && (m_CachedBonusStreak is null || m_CachedBonusStreak.tag == tag))
        {
            // With a cooldown of 60, streaks requested at 100 are reused up to 160 and dropped at
            // 161, which leads to a new request below.
            if (m_CachedBonusStreaksLastSyncTime > 0
                && now - m_CachedBonusStreaksLastSyncTime > constants.eventBonusStreakApiCooldown)
                m_CachedBonusStreak = null;
            if (m_CachedBonusStreak is { } known)
            {
                // The listener runs before this method returns, so the caller must have stored its
                // callback already.
                m_MiniGameGetsStreaksRequestDelegate(true, known);
                return;
            }
        }
        SessionManager.Instance.ApiRequest(new GetMinigameBonusStreaksRequest(
            tag,
            HttpUtils.IfSuccessful<GetMinigameBonusStreaksResponse>((_, response) =>
            {
                m_CachedBonusStreak = response;
                // The listener is called only if the server's tag is the requested one, while the
                // cache takes the response either way.
                if (response.tag == tag)
                    m_MiniGameGetsStreaksRequestDelegate(true, response);
            }),
            (_, _, _) =>
                m_MiniGameGetsStreaksRequestDelegate(false, new GetMinigameBonusStreaksResponse { tag = tag })));
        // The cooldown counts from sending, not from the answer.
        m_CachedBonusStreaksLastSyncTime = now;
    }

    /// <summary>
    /// Lets the caller's function build the request around the two handlers made here. T comes from
    /// the listener and has to match the response type that the request names.
    /// </summary>
    private static void Issue<T>(Action<bool, T?> finished, Func<SuccessHandler, FailureHandler, HttpRequest> make)
        where T : BaseSuccessResponse =>
        SessionManager.Instance.ApiRequest(make(
            HttpUtils.IfSuccessful<T>((_, response) => finished(true, response)),
            (_, _, _) => finished(false, null)));
}
