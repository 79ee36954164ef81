namespace Marrowick.Game;

/// <summary>Collects what the player gets for a friend who has come.</summary>
public sealed class CollectInstallRewardRequest : HttpRequest
{
    /// <param name="rewardIndex">The number of these rewards for the one behind the last.</param>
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
