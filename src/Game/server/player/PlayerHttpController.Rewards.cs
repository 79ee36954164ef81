namespace Marrowick.Game;

public sealed partial class PlayerHttpController
{
    private readonly SingleCall<CollectRedeemCodeRewardDelegate> m_RedeemCall = new();

    /// <summary>Turns a word that the player knows into what it is worth.</summary>
    /// <returns>Whether it is sent; not while another one is under way.</returns>
    public bool CollectRedeemCodeRewardRequest(string redeemCode, CollectRedeemCodeRewardDelegate? onComplete) =>
        m_RedeemCall.Send(onComplete, () => new CollectRedeemCodeRewardRequest(
            redeemCode,
            HttpUtils.IfSuccessful<CollectRedeemCodeRewardResponse>((_, response) =>
            {
                m_RedeemCall.End()?.Invoke(true, response.DebugMessage, response);
                response.HandleClientModelUpdates();
            }),
            (request, code, message) =>
            {
                request.WasFailureHandled |= !IsEndOfSession(code);
                m_RedeemCall.End()?.Invoke(false, GetDebugMessage(message), null);
            }));
}
