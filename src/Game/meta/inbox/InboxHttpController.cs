/*
 * Runs the get, update and collect requests for the inbox through one shared gate. The public
 * methods wrap their callback and a request factory and pass both to Issue, which refuses while
 * m_InboxRequestInProgress is set. Its local function End reopens the gate, reports the result and
 * then starts one waiting update. A successful collection first applies the response to the
 * player's data and then shows the reward before calling back.
 */
namespace Marrowick.Game;

/// <summary>Receives the mail, or null after a failure.</summary>
public delegate void InboxGetRequestDelegate(bool succeeded, InboxResponse? response);

/// <inheritdoc cref="InboxGetRequestDelegate"/>
public delegate void InboxCollectRequestDelegate(bool succeeded, InboxCollectResponse? response);

/// <summary>
/// Sends the requests for in-game mail, one at a time. Calls during a request are refused without a callback, except
/// marking as read and deleting, which are queued.
/// </summary>
public sealed class InboxHttpController : ASingleton<InboxHttpController>
{
    private readonly Queue<Action> m_WaitingUpdates = [];
    private bool m_InboxRequestInProgress;

    /// <returns>Whether the request was sent.</returns>
    public bool IssueInboxGetRequest(InboxGetRequestDelegate? onEnd) =>
        Issue<InboxResponse>(
            (succeeded, response) => onEnd?.Invoke(succeeded, response),
            static (done, failed) => new InboxGetRequest(done, failed));

    public void IssueInboxUpdateRequest(List<string> readIds, List<string> deletedIds, InboxGetRequestDelegate? onEnd)
    {
        // A refused update is queued as a call to this same method, so it can be refused and
        // queued again. The queued call keeps the caller's lists themselves, so they must not
        // change while it waits.
        if (!Issue<InboxResponse>(
            (succeeded, response) => onEnd?.Invoke(succeeded, response),
            (done, failed) => new InboxUpdateRequest(readIds, deletedIds, done, failed)))
            m_WaitingUpdates.Enqueue(() => IssueInboxUpdateRequest(readIds, deletedIds, onEnd));
    }

    /// <param name="onEnd">Called when the player has seen the reward.</param>
    /// <inheritdoc cref="IssueInboxGetRequest"/>
    public bool IssueInboxCollectRequest(string messageId, InboxCollectRequestDelegate? onEnd) =>
        Issue<InboxCollectResponse>(
            (succeeded, response) =>
            {
                if (response is null)
                    onEnd?.Invoke(false, null);
                else
                    OnInboxCollectSuccess(response, onEnd);
            },
            (done, failed) => new InboxCollectRequest(messageId, done, failed));

    private static void OnInboxCollectSuccess(InboxCollectResponse response, InboxCollectRequestDelegate? onEnd)
    {
        var player = PlayerDataController.Instance;
        player.ReplaceActiveTotemBoosts(response.ActiveTotemBoosts);
        QuestManager.Instance.HandleQuestStatusDeltaUpdate(response.UpdatedQuests);
        player.AddUpdatedMementos(response.Mementos);
        if (response.UpdatedMap is { } map)
            player.UpdateMapItemGroupState(map);
        // CurrentInstance is used only after this check, since the player may have closed the
        // inbox during the request.
        if (InboxModal.IsInboxModalOpen)
            InboxModal.CurrentInstance!.ShowCollected();
        // The message may define the appearance of its reward.
        var look = InboxManager.Instance.CollectingMessage?.reward
            ?? new RewardForClient(0, "", "", [], [], isLootTable: false);
        // The items come from the response; look only sets their appearance. End has already
        // cleared the flag, so another request may start before onEnd is called.
        PlayerDataUtils.ShowRewardAndCollectRewardItems(
            look, response.Rewards, () => onEnd?.Invoke(true, response),
            StringManager.Instance.GetString("RewardsModal:Letter"));
    }

    private bool Issue<T>(Action<bool, T?> onEnd, Func<SuccessHandler, FailureHandler, HttpRequest> make)
        where T : BaseSuccessResponse
    {
        if (m_InboxRequestInProgress)
            return false;
        // Must be set before sending: if a handler ran during ApiRequest, setting it afterwards
        // would leave the gate closed for good.
        m_InboxRequestInProgress = true;
        SessionManager.Instance.ApiRequest(make(
            HttpUtils.IfSuccessful<T>((_, response) => End(true, response)),
            (request, code, message) =>
            {
                if (request is InboxCollectRequest)
                    DebugUtils.LogError(
                        $"InboxHttpController.OnInboxCollectFailure: {message} ({code})", maxRepetitions: 1);
                End(false, null);
            }));
        return true;

        void End(bool succeeded, T? response)
        {
            // Cleared before the callback, so that the callback itself can issue a request.
            m_InboxRequestInProgress = false;
            try
            {
                onEnd(succeeded, response);
            }
            finally
            {
                // Runs even when the callback throws, so the queue does not stall. One update is
                // enough, because its own End takes the next.
                if (m_WaitingUpdates.TryDequeue(out var update))
                    update();
            }
        }
    }
}
