namespace Marrowick.Game;

/// <summary>Collects a reward of the tasting board.</summary>
public sealed class CollectBriskoDelightRewardRequest : HttpRequest
{
    /// <param name="rewardIndex">
    /// The number of milestones stands for the last reward, and −1 for everything left.
    /// </param>
    public CollectBriskoDelightRewardRequest(int rewardIndex, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/event/brisko-delight/claim/reward", false, onSuccess, onFailure,
            typeof(CollectRewardsResponse))
    {
        RewardIndex = rewardIndex;
        RequestParams["rewardIndex"] = rewardIndex;
    }

    public int RewardIndex { get; }
}
