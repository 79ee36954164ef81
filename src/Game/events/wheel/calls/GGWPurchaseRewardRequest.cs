/*
 * Posts the id of the chosen reward to the server and keeps it in a property, so that it can still
 * be read from the request when the answer arrives.
 */
namespace Marrowick.Game;

/// <summary>Buys a reward of the pool with tokens.</summary>
public sealed class GGWPurchaseRewardRequest : HttpRequest
{
    public GGWPurchaseRewardRequest(int rewardPoolRewardId, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/event/gachawheel/rewardpool/purchase-reward", false, onSuccess, onFailure,
            typeof(GGWPurchaseRewardResponse))
    {
        this.rewardPoolRewardId = rewardPoolRewardId;
        RequestParams["rewardPoolRewardId"] = rewardPoolRewardId;
    }

    public int rewardPoolRewardId { get; }
}
