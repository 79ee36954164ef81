namespace Marrowick.Game;

/// <summary>Collects what the player gets for the stars of a friend.</summary>
public sealed class CollectMilestoneRewardRequest : HttpRequest
{
    /// <param name="rewardIndex">The place of the friend among the others. It is not sent.</param>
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
