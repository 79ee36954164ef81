namespace Marrowick.Game;

/// <summary>Collects the reward for a friend's stars.</summary>
public sealed class CollectMilestoneRewardRequest : HttpRequest
{
    /// <param name="rewardIndex">Index of the friend. It is not sent.</param>
    public CollectMilestoneRewardRequest(
        string inviteeId, int rewardIndex, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/referral/invitor/rewards/milestone", false, onSuccess, onFailure,
            typeof(CollectRewardsResponse))
    {
        RewardIndex = rewardIndex;
        RequestParams["inviteeId"] = inviteeId;
    }

    public int RewardIndex { get; }
}
