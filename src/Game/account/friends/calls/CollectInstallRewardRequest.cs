namespace Marrowick.Game;

/// <summary>Collects the reward for a friend who has joined.</summary>
public sealed class CollectInstallRewardRequest : HttpRequest
{
    /// <param name="rewardIndex">Index of the friend. The number of friends stands for the final reward.</param>
    public CollectInstallRewardRequest(int rewardIndex, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/referral/invitor/rewards/install", false, onSuccess, onFailure,
            typeof(CollectRewardsResponse))
    {
        RewardIndex = rewardIndex;
        RequestParams["index"] = rewardIndex;
    }

    public int RewardIndex { get; }
}
