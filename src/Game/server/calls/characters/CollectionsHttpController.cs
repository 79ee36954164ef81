/*
 * Sends the requests for collection state and for rolls, with a flag per kind that keeps a second
 * request from starting while one is open. Update callers queue up in a list and are all answered
 * by the one response, whereas a roll keeps a single callback. Answer and AnswerRoll end a request
 * on success and on failure alike, and reset the flag and the stored callbacks before they call
 * out.
 */
namespace Marrowick.Game;

/// <summary>Requests collections and rolls for their items. One request of each kind runs at a time.</summary>
public sealed partial class CollectionsHttpController : ASingleton<CollectionsHttpController>
{
    private const string UpdateFailed = "Failed to get Collections State.";
    private const string RollFailed = "Failed to get Collections Roll.";

    /// <summary>Callbacks that wait for the current request.</summary>
    private readonly List<CollectionsUpdateRequestDelegate> m_CollectionsUpdateRequestDelegates = [];

    private CollectionsRollRequestDelegate? m_CollectionsRollRequestDelegate;
    private bool m_CollectionsUpdateInProgress;
    private bool m_CollectionsRollInProgress;

    public CollectionsHttpController() => CollectionUtils.Init();

    [PerGame]
    public static partial event Action<CollectionsGetResponse> OnCollectionsUpdated;

    [PerGame]
    public static partial event Action<CollectionsRollResponse> OnCollectionsRolled;

    /// <summary>Callers during a running request share its response.</summary>
    public void IssueCollectionsUpdateRequest(CollectionsUpdateRequestDelegate? callback)
    {
        // Queued before the flag is checked, so a caller who arrives during a request is still
        // answered: three callers in that time cause one request and three callbacks.
        if (callback is not null)
            m_CollectionsUpdateRequestDelegates.Add(callback);
        if (m_CollectionsUpdateInProgress)
            return;
        m_CollectionsUpdateInProgress = true;
        SessionManager.Instance.ApiRequest(new CollectionsGetRequest(
            HttpUtils.IfSuccessful<CollectionsGetResponse>((_, response) =>
            {
                // Listeners hear of the new state before the waiting callbacks do; a roll does it
                // the other way round and answers its callback first.
                InvokeUtils.ProtectedInvoke(OnCollectionsUpdatedListeners, response);
                Answer(true, response, null);
                CollectionUtils.UpdateLastSyncTime();
            }),
            (_, _, _) => Answer(false, null, UpdateFailed)));
    }

    /// <summary>Does nothing while another roll is in progress.</summary>
    public void IssueCollectionsRollRequest(int collectionId, CollectionsRollRequestDelegate? callback)
    {
        // The callback of a call that ends here is not kept, so it never runs.
        if (m_CollectionsRollInProgress)
            return;
        (m_CollectionsRollInProgress, m_CollectionsRollRequestDelegate) = (true, callback);
        SessionManager.Instance.ApiRequest(new CollectionsRollRequest(
            collectionId,
            HttpUtils.IfSuccessful<CollectionsRollResponse>((_, response) =>
            {
                AnswerRoll(true, response, null);
                InvokeUtils.ProtectedInvoke(OnCollectionsRolledListeners, response);
            }),
            (_, _, _) => AnswerRoll(false, null, RollFailed)));
    }

    private void Answer(bool succeeded, CollectionsGetResponse? response, string? message)
    {
        // Copied and cleared before the loop, so a callback may issue a new update request: it
        // joins the emptied list and does not change the one being iterated.
        var waiting = m_CollectionsUpdateRequestDelegates.ToArray();
        m_CollectionsUpdateRequestDelegates.Clear();
        m_CollectionsUpdateInProgress = false;
        foreach (var callback in waiting)
            InvokeUtils.ProtectedInvoke(() => callback(succeeded, response, message));
    }

    private void AnswerRoll(bool succeeded, CollectionsRollResponse? response, string? message)
    {
        // Flag and field are reset first so that the callback can itself start the next roll.
        m_CollectionsRollInProgress = false;
        var callback = m_CollectionsRollRequestDelegate;
        m_CollectionsRollRequestDelegate = null;
        InvokeUtils.ProtectedInvoke(() => callback?.Invoke(succeeded, response, message));
    }
}
