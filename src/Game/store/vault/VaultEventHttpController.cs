/*
 * Sends the refresh and start requests for vaults and passes the answers to the two delegates
 * given at construction. Each kind of request has a field that holds it while it runs, and a
 * second call of that kind returns at once until either handler has set the field back to null. A
 * start also reports its result through the static event, by way of Tell.
 */
namespace Marrowick.Game;

/// <summary>Sends the requests for vaults, one at a time of each kind.</summary>
public sealed partial class VaultEventHttpController(
    StartVaultRequestDelegate? onStarted, VaultDataRefreshRequestDelegate? onRefreshed)
{
    private VaultEventRefreshRequest? m_VaultRefreshRequest;
    private VaultEventStartRequest? m_StartEventRequest;

    /// <summary>Receives the response, or the status code and reason of a failure.</summary>
    [PerGame]
    public static partial event Action<bool, VaultEventStartResponse?, long, string> OnStartEvent;

    public bool IsRequestingRefreshEvent => m_VaultRefreshRequest is not null;

    public bool IsRequestingStartEvent => m_StartEventRequest is not null;

    public void IssueEventsRefreshRequest()
    {
        if (IsRequestingRefreshEvent)
            return;
        // Stored before it is sent, so that the handlers clear a field that is already set.
        m_VaultRefreshRequest = new VaultEventRefreshRequest(
            LocalSaveManager.Instance.GetPlayerId(),
            HttpUtils.IfSuccessful<VaultEventsRefreshResponse>((_, response) =>
            {
                // Cleared before the callback, which can therefore issue the next refresh itself.
                m_VaultRefreshRequest = null;
                onRefreshed?.Invoke(true, response.VaultEventUpdates);
            }),
            (_, _, _) => m_VaultRefreshRequest = null);
        SessionManager.Instance.ApiRequest(m_VaultRefreshRequest);
    }

    public void IssueStartEventRequest(int eventId)
    {
        if (IsRequestingStartEvent)
            return;
        m_StartEventRequest = new VaultEventStartRequest(
            eventId,
            HttpUtils.IfSuccessful<VaultEventStartResponse>((_, response) =>
            {
                m_StartEventRequest = null;
                onStarted?.Invoke(true, response.VaultEventUpdate);
                // A success has no failure code, so listeners get 0 and the response's debug
                // message.
                Tell(true, response, 0, response.DebugMessage);
            }),
            (_, code, message) =>
            {
                m_StartEventRequest = null;
                // The requester hears of the failure before the listeners of the static event do.
                onStarted?.Invoke(false, null);
                Tell(false, null, code, message);
            });
        SessionManager.Instance.ApiRequest(m_StartEventRequest);
    }

    private static void Tell(bool succeeded, VaultEventStartResponse? response, long code, string message) =>
        InvokeUtils.ProtectedInvoke(OnStartEventListeners, succeeded, response, code, message);
}
