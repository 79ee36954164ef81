namespace Marrowick.Game;

/// <summary>Collects the reward of a mini-game that was won the required number of times.</summary>
public sealed class MiniGameRewardClaimRequest : AMinigameRequest
{
    public MiniGameRewardClaimRequest(
        int instanceId, IReadOnlyList<int> rewardIds, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base("claim-reward", instanceId, onSuccess, onFailure, typeof(MiniGameRewardClaimResponse)) =>
        RequestParams["rewardIds"] = rewardIds;
}
