/*
 * Sends a redeem code to the server to claim its reward; the reply is parsed as a
 * CollectRedeemCodeRewardResponse.
 */
namespace Marrowick.Game;

public sealed class CollectRedeemCodeRewardRequest : HttpRequest
{
    public CollectRedeemCodeRewardRequest(string code, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "/game/store/rewardcode/redeem", false, onSuccess, onFailure,
            typeof(CollectRedeemCodeRewardResponse)) =>
        RequestParams["code"] = code;
}
