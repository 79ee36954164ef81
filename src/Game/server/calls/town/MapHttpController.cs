/*
 * Keeps requests about the same place from overlapping. The public methods describe a request,
 * Issue attaches its handlers, and IssueMapGroupRequest sends it or queues it behind the one
 * running for that group. On completion, HandleMapGroupRequestCompleteEvent frees the group,
 * starts the next request and then informs the caller. Two dictionaries keyed by group id hold the
 * running and the waiting requests. Collecting spawned objects and set rewards bypasses both.
 */
namespace Marrowick.Game;

/// <summary>Sends requests about places in town: one at a time for each place, in order.</summary>
public sealed partial class MapHttpController
{
    /// <summary>Requests in progress by group id.</summary>
    private readonly Dictionary<int, AMapGroupRequest> m_MapGroupRequests = [];

    /// <summary>
    /// Waiting requests by group id, oldest first. A key exists only while its queue holds
    /// something, so its presence alone shows that requests are waiting.
    /// </summary>
    private readonly Dictionary<int, Queue<AMapGroupRequest>> m_MapGroupRequestQueue = [];

    /// <summary>Receives the ids of all sets whose reward was collected.</summary>
    [PerGame]
    public static partial event Action<int[]> OnSetRewardsCollectedUpdated;

    /// <summary>
    /// During a completion callback the finished request no longer counts, so true then means that
    /// another one is running or waiting.
    /// </summary>
    public bool GroupHasIssuedRequests(int mapGroupId) =>
        m_MapGroupRequests.ContainsKey(mapGroupId) || m_MapGroupRequestQueue.ContainsKey(mapGroupId);

    /// <summary>
    /// The state id is passed on as the design's id and reaches the server as "mapItemId".
    /// </summary>
    public void IssueMapUpdateRequest(
        int mapGroupId, int mapStateId, Action<bool, MapGroupResponse?>? onRequestComplete) =>
        Issue(onRequestComplete, (onSuccess, onFailure) =>
            new MapUpdateRequest(mapGroupId, mapStateId, onSuccess, onFailure));

    public void IssueMapAccelerateRequest(int mapGroupId, Action<bool, MapGroupResponse?>? onRequestComplete) =>
        Issue(onRequestComplete, (onSuccess, onFailure) => new MapAccelerateRequest(mapGroupId, onSuccess, onFailure));

    public void IssueMapAcknowledgeRequest(int mapGroupId, Action<bool, MapGroupResponse?>? onRequestComplete) =>
        Issue(onRequestComplete, (onSuccess, onFailure) =>
            new MapAcknowledgeRequest(mapGroupId, onSuccess, onFailure));

    public void IssueNIPMapPPGeneratorActivateRequest(
        int mapGroupId, int mapItemId, Action<bool, NIPMapPPGeneratorResponse?>? onRequestComplete) =>
        Issue(onRequestComplete, (onSuccess, onFailure) =>
            new NIPMapPPGeneratorActivateRequest(mapGroupId, mapItemId, onSuccess, onFailure));

    public void IssueNIPMapPPGeneratorCollectRequest(
        int mapGroupId, int mapItemId, Action<bool, NIPMapPPGeneratorResponse?>? onRequestComplete) =>
        Issue(onRequestComplete, (onSuccess, onFailure) =>
            new NIPMapPPGeneratorCollectRequest(mapGroupId, mapItemId, onSuccess, onFailure));

    /// <summary>Does not wait for other requests.</summary>
    public void IssueMapSpawnObjectCollectRequest(
        int spawnId, int configId, Action<bool, MapSpawnObjectCollectResponse?>? onRequestComplete) =>
        SessionManager.Instance.ApiRequest(new MapSpawnObjectCollectRequest(
            spawnId,
            configId,
            HttpUtils.IfSuccessful<MapSpawnObjectCollectResponse>(
                (_, response) => InvokeUtils.ProtectedInvoke(onRequestComplete, true, response)),
            (_, _, _) => InvokeUtils.ProtectedInvoke(onRequestComplete, false, null)));

    /// <summary>Does not wait for other requests.</summary>
    public void IssueMapSetRewardCollectRequest(
        int itemId, MapSetRewardCollectRequestDelegate? rewardCollectRequestDelegate) =>
        SessionManager.Instance.ApiRequest(new MapSetRewardCollectRequest(
            itemId,
            HttpUtils.IfSuccessful<MapSetRewardCollectResponse>((_, response) =>
            {
                // Listeners are told before the caller, so the caller's delegate sees whatever
                // they have updated.
                OnSetRewardsCollectedUpdatedListeners?.Invoke(response.SetsCollected);
                rewardCollectRequestDelegate?.Invoke(true, response);
            }),
            (_, _, _) => rewardCollectRequestDelegate?.Invoke(false, null)));

    /// <summary>
    /// Gives each queued request handlers that end in HandleMapGroupRequestCompleteEvent, without
    /// which its group would not be freed. They use the request passed to them, as it does not
    /// exist yet when they are created.
    /// </summary>
    private void Issue<TResponse>(
        Action<bool, TResponse?>? onRequestComplete, Func<SuccessHandler, FailureHandler, AMapGroupRequest> make)
        where TResponse : BaseSuccessResponse =>
        IssueMapGroupRequest(make(
            HttpUtils.IfSuccessful<TResponse>((request, response) =>
                HandleMapGroupRequestCompleteEvent(request, true, response, onRequestComplete)),
            (request, _, _) => HandleMapGroupRequestCompleteEvent(request, false, null, onRequestComplete)));

    private void IssueMapGroupRequest(AMapGroupRequest request)
    {
        // TryAdd both tests and claims the place: the first request for group 7 is stored and
        // sent, while a second one finds the key taken and is queued.
        if (!m_MapGroupRequests.TryAdd(request.GroupId, request))
        {
            PushMapGroupRequestToQueue(request);
            return;
        }
        try
        {
            SessionManager.Instance.ApiRequest(request);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "Unhandled exception while attempting to start executing a map group request!",
                maxRepetitions: 1, forwardedException: fault);
            // Treats the exception as a failure with code 0, which runs the usual completion.
            // Otherwise the group would stay occupied and its queue would stall.
            request.OnFailure?.Invoke(request, 0, fault.Message);
        }
    }

    private void PushMapGroupRequestToQueue(AMapGroupRequest request)
    {
        if (!m_MapGroupRequestQueue.TryGetValue(request.GroupId, out var queue))
            m_MapGroupRequestQueue.Add(request.GroupId, queue = []);
        queue.Enqueue(request);
    }

    /// <summary>
    /// Returns null if nothing is waiting. With two requests queued, the first call leaves one, the
    /// second also removes the key, and the third returns null.
    /// </summary>
    private AMapGroupRequest? PopMapGroupRequestFromQueue(int mapGroupId)
    {
        if (!m_MapGroupRequestQueue.TryGetValue(mapGroupId, out var queue))
            return null;
        var next = queue.Dequeue();
        if (queue.Count == 0)
            m_MapGroupRequestQueue.Remove(mapGroupId);
        return next;
    }

    private void RemoveCurrentMapGroupRequestAndStartNext(int mapGroupId)
    {
        // The entry must go first, or IssueMapGroupRequest would find the group occupied and put
        // the next request back at the end of the queue.
        m_MapGroupRequests.Remove(mapGroupId);
        if (PopMapGroupRequestFromQueue(mapGroupId) is { } next)
            IssueMapGroupRequest(next);
    }

    private void HandleMapGroupRequestCompleteEvent<TResponse>(
        HttpRequest request, bool success, TResponse? response, Action<bool, TResponse?>? onRequestComplete)
    {
        // The cast holds because this handler is attached only in Issue, whose requests all derive
        // from AMapGroupRequest.
        var groupId = ((AMapGroupRequest)request).GroupId;
        // A rejected request may be retried and succeed while the next one is already running.
        if (m_MapGroupRequests.GetValueOrDefault(groupId) == request)
            RemoveCurrentMapGroupRequestAndStartNext(groupId);
        // Called even for a late success whose place has moved on. The next request has already
        // been started, so one issued by the callback for the same place lines up behind it.
        InvokeUtils.ProtectedInvoke(onRequestComplete, success, response);
    }
}
