/*
 * Sends the payment ids to redeem and may fail silently, as PaymentHttpController logs failures in
 * its own handler.
 */
namespace Marrowick.Game;

public sealed class RedeemPaymentsRequest : HttpRequest
{
    public RedeemPaymentsRequest(string[] paymentIds, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/payment/redeem", true, onSuccess, onFailure, typeof(RedeemPaymentsResponse)) =>
        RequestParams["paymentIds"] = paymentIds;
}
