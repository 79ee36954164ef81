/*
 * Issues the server requests for limited-time events and passes each outcome to the listener given
 * for its kind in the constructor. The public Issue methods supply a key, a request factory and
 * two handlers to the private Issue, which registers the request, sends it and removes it again
 * when it is answered. The requests for runs and for bonus streaks are also throttled by time,
 * each with its own clock, and bonus streaks can be answered from a cache.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Sends the requests for limited-time events: one at a time of each kind for the same run or level. Each kind has one
/// listener, which is told of failures too.
/// </summary>
public sealed class LTEventHttpController(
    LTEventHttpController.GetEventInstancesRequestDelegate onInstances,
    LTEventHttpController.GetEventLeaderboardRequestDelegate onLeaderboard,
    LTEventHttpController.GetEventBonusStreaksRequestDelegate onBonusStreaks,
    LTEventHttpController.GetSuggestedNextLevelRequestDelegate onSuggestedNextLevel,
    LTEventHttpController.CollectRewardsRequestDelegate onRewards,
    LTEventHttpController.GetEventLeaderboardRanksRequestDelegate onRanks,
    LTEventHttpController.RefreshEventPlaysRequestDelegate onPlays)
{
    /// <summary>Minimum seconds between two unforced requests for the runs.</summary>
    private const double MinRefreshInterval = 900;

    /// <summary>
    /// Requests in flight. An entry lives from just before sending until the success or failure
    /// handler runs, and while it exists a second request with the same type and key is not sent.
    /// </summary>
    private readonly Dictionary<(Type Kind, LTEventLevelKey Key), HttpRequest> m_Requests = [];

    /// <summary>In server time.</summary>
    private DateTime m_LastRefreshTime;

    /// <summary>
    /// Latest response by run id. One sync time covers all entries, so they expire together.
    /// </summary>
    private readonly Dictionary<int, LTGetEventBonusStreaksResponse> m_CachedBonusStreaks = [];

    /// <summary>In seconds of real time; −1 before the first request.</summary>
    private double m_CachedBonusStreaksLastSyncTime = -1;

    public delegate void GetEventInstancesRequestDelegate(bool succeeded, LTEventInstanceAndState[]? instances);

    public delegate void GetEventLeaderboardRequestDelegate(
        bool succeeded, LTEventLevelKey key, MarrowickLeaderboardRow[]? rows);

    public delegate void GetEventBonusStreaksRequestDelegate(
        bool succeeded, int eventInstanceId, LTEventBonusStreak[]? streaks, int currentStreak);

    public delegate void GetSuggestedNextLevelRequestDelegate(bool succeeded, int eventInstanceId, LevelPath level);

    public delegate void CollectRewardsRequestDelegate(bool succeeded, LTEventLevelKey key, ItemQuantity[]? rewards);

    public delegate void GetEventLeaderboardRanksRequestDelegate(
        bool succeeded, int eventInstanceId, LTEventLevelRank[]? ranks);

    public delegate void RefreshEventPlaysRequestDelegate(
        bool succeeded, int eventInstanceId, LTEventRefreshPlaysResponse? answer);

    /// <summary>
    /// The list of runs belongs to no single run, so it uses the default key, as does the method
    /// that issues it. Both sides must build the same key or the lookup misses.
    /// </summary>
    public bool IsRequestingEventInstances() => IsRequesting<LTEventGetInstancesRequest>(default);

    public bool IsRequestingEventLeaderboard(LTEventLevelKey key) => IsRequesting<LTEventGetLeaderboardRequest>(key);

    public bool IsRequestingEventBonusStreaks(int eventInstanceId) =>
        IsRequesting<LTGetEventBonusStreaksRequest>(new(eventInstanceId));

    public bool IsRequestingGetSuggestedNextLevel(int eventInstanceId) =>
        IsRequesting<LTEventGetSuggestedNextLevelRequest>(new(eventInstanceId));

    public bool IsRequestingCollectRewards(LTEventLevelKey key) => IsRequesting<LTEventCollectRewardsRequest>(key);

    public bool IsRequestingEventLeaderboardRanks(int eventInstanceId) =>
        IsRequesting<NIPGetEventLeaderboardRanksRequest>(new(eventInstanceId));

    public bool IsRequestingRefreshEventPlays(int eventInstanceId) =>
        IsRequesting<LTEventRefreshPlaysRequest>(new(eventInstanceId));

    /// <summary>Makes the next refresh ask the server even if the last response is recent.</summary>
    public void MarkEventInstancesAsDirty() => m_LastRefreshTime = default;

    /// <returns>False when the last response is still fresh.</returns>
    public bool IssueGetEventInstancesRequest(bool force)
    {
        // True here means that an answer is on its way, even though this call sends nothing. A
        // forced call also joins the pending request.
        if (IsRequestingEventInstances())
            return true;
        var now = ServerTimeController.Instance.GetServerDateTime();
        // With 900 seconds, a call 899 seconds after the last request is turned down and one at
        // 900 goes through. The default date set by MarkEventInstancesAsDirty lies so far back
        // that the check passes.
        if (!force && (now - m_LastRefreshTime).TotalSeconds < MinRefreshInterval)
            return false;
        // Stamped on sending, not on the response, so a failed request also starts the interval.
        // Force or MarkEventInstancesAsDirty allows an earlier retry.
        m_LastRefreshTime = now;
        Issue<LTEventGetInstancesResponse>(
            default,
            static (onSuccess, onFailure) => new LTEventGetInstancesRequest(onSuccess, onFailure),
            response => onInstances(true, response.eventInstancesAndStates),
            (_, _) => onInstances(false, null));
        return true;
    }

    /// <summary>
    /// The handlers capture the key, so the listener learns which leaderboard an answer or a
    /// failure belongs to.
    /// </summary>
    public void IssueGetEventLeaderboardRequest(LTEventLevelKey key) => Issue<LeaderboardResponse>(
        key,
        (onSuccess, onFailure) => new LTEventGetLeaderboardRequest(key, onSuccess, onFailure),
        response => onLeaderboard(true, key, response.leaderboardRows),
        (_, _) => onLeaderboard(false, key, null));

    /// <summary>Reuses the last response for a while unless forced.</summary>
    public void IssueGetEventBonusStreaksRequest(int eventInstanceId, bool force)
    {
        // Nothing is reported from here. For a pending request the listener hears when that one
        // completes; without constants there is no cooldown to apply and no request is made.
        if (IsRequestingEventBonusStreaks(eventInstanceId)
            || StaticConfigController.Instance.GetConstants() is not { } constants)
            return;
        var now = Runtime.Clock.RealTime;
        if (!force)
        {
            // With a cooldown of 60 and a last sync at 100, a call at 150 may use the cache, while
            // one at 161 empties it for all runs. Before the first request the cache is empty, so
            // the −1 does no harm.
            if (now - m_CachedBonusStreaksLastSyncTime > constants.eventBonusStreakApiCooldown)
                m_CachedBonusStreaks.Clear();
            if (m_CachedBonusStreaks.TryGetValue(eventInstanceId, out var known))
            {
                // The listener runs inside this call, not later as with a request, so callers must
                // be ready for an immediate answer.
                onBonusStreaks(true, eventInstanceId, known.bonusStreaks, known.currentBonusStreak);
                return;
            }
        }
        m_CachedBonusStreaksLastSyncTime = now;
        Issue<LTGetEventBonusStreaksResponse>(
            new(eventInstanceId),
            (onSuccess, onFailure) => new LTGetEventBonusStreaksRequest(eventInstanceId, onSuccess, onFailure),
            response =>
            {
                // Stored before the listener runs, so an unforced request made from the listener
                // can already find this response. Failures are not cached.
                m_CachedBonusStreaks[eventInstanceId] = response;
                onBonusStreaks(true, eventInstanceId, response.bonusStreaks, response.currentBonusStreak);
            },
            (_, _) => onBonusStreaks(false, eventInstanceId, null, 0));
    }

    /// <summary>
    /// The level is not nullable, so a failure reports LevelPath.Undefined.
    /// </summary>
    public void IssueGetSuggestedNextLevelRequest(int eventInstanceId) => Issue<LTEventGetSuggestedNextLevelResponse>(
        new(eventInstanceId),
        (onSuccess, onFailure) => new LTEventGetSuggestedNextLevelRequest(eventInstanceId, onSuccess, onFailure),
        response => onSuggestedNextLevel(true, eventInstanceId, response.levelPath),
        (_, _) => onSuggestedNextLevel(false, eventInstanceId, LevelPath.Undefined));

    /// <summary>Applies side effects of the rewards before it calls the listener.</summary>
    public void IssueCollectRewardsRequest(LTEventLevelKey key) => Issue<LTEventCollectRewardsResponse>(
        key,
        (onSuccess, onFailure) => new LTEventCollectRewardsRequest(key, onSuccess, onFailure),
        response =>
        {
            // The player's data, quests and map must be current by the time the listener runs, as
            // it may read them to show the outcome.
            var player = PlayerDataController.Instance;
            player.ReplaceActiveTotemBoosts(response.ActiveTotems);
            player.AddUpdatedMementos(response.UpdatedMementos);
            QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.UpdatedQuests);
            player.UpdateMapItemGroupState(response.UpdatedMap);
            onRewards(true, key, response.Rewards);
        },
        (status, text) =>
        {
            onRewards(false, key, null);
            DebugUtils.LogError(
                $"LTEventHttpController.OnCollectRewardsRequestFailed: {text} ({status})", maxRepetitions: 1);
        });

    public void IssueGetEventLeaderboardRanksRequest(int eventInstanceId) => Issue<NIPGetEventLeaderboardRanksResponse>(
        new(eventInstanceId),
        (onSuccess, onFailure) => new NIPGetEventLeaderboardRanksRequest(eventInstanceId, onSuccess, onFailure),
        response => onRanks(true, eventInstanceId, response.ranks),
        (_, _) => onRanks(false, eventInstanceId, null));

    public void IssueRefreshEventPlaysRequest(int eventInstanceId) => Issue<LTEventRefreshPlaysResponse>(
        new(eventInstanceId),
        (onSuccess, onFailure) => new LTEventRefreshPlaysRequest(eventInstanceId, onSuccess, onFailure),
        response => onPlays(true, eventInstanceId, response),
        (_, _) => onPlays(false, eventInstanceId, null));

    /// <summary>
    /// TRequest must be the exact class that the factory creates, because entries are stored under
    /// the runtime type; a base class would not match.
    /// </summary>
    private bool IsRequesting<TRequest>(LTEventLevelKey key) where TRequest : HttpRequest =>
        m_Requests.ContainsKey((typeof(TRequest), key));

    /// <summary>
    /// Registers and sends one request. The factory receives wrapped handlers that clear the entry
    /// and then call the ones passed in.
    /// </summary>
    private void Issue<TResponse>(
        LTEventLevelKey key, Func<SuccessHandler, FailureHandler, HttpRequest> make, Action<TResponse> onSuccess,
        Action<long, string> onFailure)
        where TResponse : BaseSuccessResponse
    {
        var request = make(
            HttpUtils.IfSuccessful<TResponse>((request, response) =>
            {
                // Removed before the callback, so a listener can issue the same request again from
                // within it. Otherwise TryAdd would find the old entry and drop the new request.
                m_Requests.Remove((request.GetType(), key));
                onSuccess(response);
            }),
            (request, status, text) =>
            {
                // Failures free the key as well; a leftover entry would block this kind of request
                // for the key from then on.
                m_Requests.Remove((request.GetType(), key));
                onFailure(status, text);
            });
        // The request exists before this check because its type is part of the key. A duplicate is
        // dropped unsent and its handlers do not run. Adding comes before sending, so a handler
        // that ran at once would find its entry to remove.
        if (m_Requests.TryAdd((request.GetType(), key), request))
            SessionManager.Instance.ApiRequest(request);
    }
}
