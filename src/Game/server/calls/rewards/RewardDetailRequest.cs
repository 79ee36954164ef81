/*
 * Asks the server for the details of a batch of rewards.
 */
namespace Marrowick.Game;

public sealed class RewardDetailRequest : HttpRequest
{
    public readonly RewardManager.RequestBatch requestBatch;

    public RewardDetailRequest(
        RewardManager.RequestBatch requestBatch, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/reward/detail", false, onSuccess, onFailure, typeof(RewardDetailResponse))
    {
        this.requestBatch = requestBatch;
        // Copied into a new list, so ids added to the batch later do not reach this request.
        RequestParams["rewardIds"] = requestBatch.rewardIds.ToList();
    }
}
