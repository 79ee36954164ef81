using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Redeems rewards earned by watching videos. One request of each kind runs at a time.</summary>
public sealed class PaymentHttpController : ASingleton<PaymentHttpController>
{
    private Action<bool, UnredeemedPaymentsResponse?>? m_UnredeemedPaymentsListeners;
    private bool m_IsAskingForPayments;

    public bool IsRedeeming { get; private set; }

    /// <param name="callback">
    /// Receives whether it succeeded, and the response. Callers during a running request share its response.
    /// </param>
    public void IssueUnredeemedPaymentsRequest(Action<bool, UnredeemedPaymentsResponse?>? callback)
    {
        m_UnredeemedPaymentsListeners += callback;
        if (m_IsAskingForPayments)
            return;
        m_IsAskingForPayments = true;
        SessionManager.Instance.ApiRequest(new UnredeemedPaymentsRequest(
            HttpUtils.IfSuccessful<UnredeemedPaymentsResponse>((_, response) => Tell(true, response)),
            (_, code, message) =>
            {
                Log.Warning($"PaymentHttpController.OnUnredeemedPaymentsFailure: {message} ({code})");
                Tell(false, null);
            }));
    }

    /// <param name="callback">Receives whether it succeeded, the response, and the rewards passed in here.</param>
    /// <param name="rewards">Rewards to show to the player.</param>
    public void IssueRedeemPaymentsRequest(
        string[] paymentIds,
        Action<bool, RedeemPaymentsResponse?, List<ItemQuantity>?>? callback,
        List<ItemQuantity>? rewards)
    {
        if (IsRedeeming)
            return;
        IsRedeeming = true;
        SessionManager.Instance.ApiRequest(new RedeemPaymentsRequest(
            paymentIds,
            HttpUtils.IfSuccessful<RedeemPaymentsResponse>((_, response) =>
            {
                IsRedeeming = false;
                response.HandleClientModelUpdates(markQuestProgressAsViewed: false);
                PlayerDataController.Instance.HandleUpdatedPlayerDataReceived(response.Player);
                InvokeUtils.ProtectedInvoke(callback, true, response, rewards);
            }),
            (_, code, message) =>
            {
                IsRedeeming = false;
                Log.Warning($"PaymentHttpController.OnRedeemPaymentsFailure: {message} ({code})");
                InvokeUtils.ProtectedInvoke(callback, false, null, rewards);
            }));
    }

    private void Tell(bool wasSuccessful, UnredeemedPaymentsResponse? response)
    {
        var listeners = m_UnredeemedPaymentsListeners;
        m_UnredeemedPaymentsListeners = null;
        m_IsAskingForPayments = false;
        InvokeUtils.ProtectedInvoke(listeners, wasSuccessful, response);
    }

    /// <summary>Clears the running requests, which end with the session and get no response.</summary>
    public override void ForgetPlayer()
    {
        IsRedeeming = false;
        Tell(false, null);
    }
}
