/*
 * Redeems a code through a SingleCall: while one request runs, another call sends nothing and
 * returns false, but its callback, if not null, takes over the result.
 */
namespace Marrowick.Game;

public sealed partial class PlayerHttpController
{
    private readonly SingleCall<CollectRedeemCodeRewardDelegate> m_RedeemCall = new();

    /// <summary>Redeems a promotional code.</summary>
    /// <returns>False while another request is in progress.</returns>
    public bool CollectRedeemCodeRewardRequest(string redeemCode, CollectRedeemCodeRewardDelegate? onComplete) =>
        m_RedeemCall.Send(onComplete, () => new CollectRedeemCodeRewardRequest(
            redeemCode,
            HttpUtils.IfSuccessful<CollectRedeemCodeRewardResponse>((_, response) =>
            {
                // End frees the call before the callback runs, so the callback may redeem another
                // code.
                m_RedeemCall.End()?.Invoke(true, response.DebugMessage, response);
                response.HandleClientModelUpdates();
            }),
            (request, code, message) =>
            {
                // An end of session is not marked here; a mark that is already set stays.
                request.WasFailureHandled |= !IsEndOfSession(code);
                m_RedeemCall.End()?.Invoke(false, GetDebugMessage(message), null);
            }));
}
