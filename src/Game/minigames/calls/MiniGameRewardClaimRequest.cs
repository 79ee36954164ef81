namespace Marrowick.Game;

/// <summary>Takes the prize of a mini-game that was won often enough.</summary>
public sealed class MiniGameRewardClaimRequest : AMinigameRequest
{
    public MiniGameRewardClaimRequest(
        int instanceId, IReadOnlyList<int> rewardIds, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base("claim-reward", instanceId, onSuccess, onFailure, typeof(MiniGameRewardClaimResponse)) =>
        RequestParams["rewardIds"] = rewardIds;
}
