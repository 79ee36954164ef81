/*
 * Posts the given reward ids together in one call; the answer is parsed as a RewardDetailResponse.
 */
namespace Marrowick.Game;

/// <summary>Asks what rewards hold.</summary>
public sealed class RewardDetailRequest : HttpRequest
{
    public RewardDetailRequest(List<int> rewardIds, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(HttpMethod.kPost, "game/reward/detail", false, onSuccess, onFailure, typeof(RewardDetailResponse)) =>
        RequestParams["rewardIds"] = rewardIds;
}
