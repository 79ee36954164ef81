namespace Marrowick.Game;

/// <summary>Takes a reward off the tasting board.</summary>
public sealed class CollectBriskoDelightRewardRequest : HttpRequest
{
    /// <param name="rewardIndex">The number of milestones for the last one, −1 for all that is left.</param>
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
