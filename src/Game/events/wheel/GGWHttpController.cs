/*
 * Turns each wheel action into an API request and reports the outcome through the callback given
 * for it at construction. Success handlers are wrapped by HttpUtils.IfSuccessful, and the failure
 * handler calls the same callback with null, so receivers tell the outcomes apart by a null check.
 * Only the fetch guards against overlap; the other methods send a request on every call.
 */
namespace Marrowick.Game;

/// <summary>Sends the requests for the prize wheels. Failures and refusals are passed on as null.</summary>
public sealed class GGWHttpController(
    Action<GetGGWResponse?> onFetched,
    Action<GGWPurchaseRewardResponse?> onRewardPurchased,
    Action<GGWPurchaseSpinResponse?> onSpinPurchased,
    Action<GiveGGWAwardRequest, GiveGGWAwardResponse?> onAwarded,
    Action<GGWShuffleWheelResponse?> onShuffled,
    Action<GGWManualShuffleWheelResponse?> onManuallyShuffled)
{
    /// <summary>
    /// Non-null while a fetch is pending. Finish resets it on success and failure alike, or no
    /// further fetch could be sent.
    /// </summary>
    private GetGGWRequest? m_GetRequest;

    /// <summary>Ignored while another is pending.</summary>
    public void IssueGetRequest()
    {
        if (m_GetRequest is not null)
            return;
        m_GetRequest = new GetGGWRequest(HttpUtils.IfSuccessful<GetGGWResponse>((_, response) => Finish(response)), (_, _, _) => Finish(null));
        SessionManager.Instance.ApiRequest(m_GetRequest);

        void Finish(GetGGWResponse? response)
        {
            // Cleared before the callback runs, so the receiver can start another fetch from
            // inside it.
            m_GetRequest = null;
            onFetched(response);
        }
    }

    public void IssuePurchaseRewardRequest(int rewardPoolRewardId) =>
        SessionManager.Instance.ApiRequest(new GGWPurchaseRewardRequest(
            rewardPoolRewardId, Success(onRewardPurchased), (_, _, _) => onRewardPurchased(null)));

    public void IssuePurchaseSpinRequest(int wheelId) =>
        SessionManager.Instance.ApiRequest(new GGWPurchaseSpinRequest(
            wheelId, Success(onSpinPurchased), (_, _, _) => onSpinPurchased(null)));

    /// <summary>
    /// Passes the request along with the answer, because the receiver takes the wheel and the slot
    /// from the request.
    /// </summary>
    public void IssueAwardRequest(int wheelId, int slotNo) =>
        SessionManager.Instance.ApiRequest(new GiveGGWAwardRequest(
            wheelId, slotNo,
            HttpUtils.IfSuccessful<GiveGGWAwardResponse>(
                (request, response) => onAwarded((GiveGGWAwardRequest)request, response)),
            (request, _, _) => onAwarded((GiveGGWAwardRequest)request, null)));

    public void IssueShuffleRequest(int wheelId) =>
        SessionManager.Instance.ApiRequest(new GGWShuffleWheelRequest(
            wheelId, Success(onShuffled), (_, _, _) => onShuffled(null)));

    public void IssueManualShuffleRequest(int wheelId) =>
        SessionManager.Instance.ApiRequest(new GGWManualShuffleWheelRequest(
            wheelId, Success(onManuallyShuffled), (_, _, _) => onManuallyShuffled(null)));

    /// <summary>
    /// Drops the request argument, which the callbacks using this helper do not need.
    /// </summary>
    private static SuccessHandler Success<T>(Action<T?> onAnswer) where T : BaseSuccessResponse =>
        HttpUtils.IfSuccessful<T>((_, response) => onAnswer(response));
}
