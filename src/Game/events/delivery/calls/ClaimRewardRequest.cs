namespace Marrowick.Game;

/// <summary>Picks a gift, which will come with the van.</summary>
public sealed class ClaimRewardRequest : ADeliveryRequest
{
    public ClaimRewardRequest(int day, int rewardIndex, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base("claim", onSuccess, onFailure)
    {
        (Day, RewardIndex) = (day, rewardIndex);
        RequestParams["day"] = day;
        RequestParams["rewardIndex"] = rewardIndex;
    }

    public int Day { get; }

    public int RewardIndex { get; }
}
