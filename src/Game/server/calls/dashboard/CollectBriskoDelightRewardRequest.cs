/*
 * Posts the index of the milestone whose reward is claimed, also kept in RewardIndex, and has the
 * answer parsed as a plain CollectRewardsResponse.
 */
namespace Marrowick.Game;

/// <summary>Takes the reward of one milestone.</summary>
public sealed class CollectBriskoDelightRewardRequest : HttpRequest
{
    public readonly int RewardIndex;

    public CollectBriskoDelightRewardRequest(int rewardIndex, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/event/brisko-delight/claim/reward", false, onSuccess, onFailure,
            typeof(CollectRewardsResponse))
    {
        RewardIndex = rewardIndex;
        RequestParams["rewardIndex"] = rewardIndex;
    }
}
