/*
 * Posts the reward ids with the tag of a leaderboard. There is no instance id to send, so it
 * derives directly from HttpRequest, not from AMinigameRequest.
 */
namespace Marrowick.Game;

/// <summary>Collects the reward for the player's place on a leaderboard.</summary>
public sealed class MiniGameLeaderboardRewardClaimRequest : HttpRequest
{
    public MiniGameLeaderboardRewardClaimRequest(
        string tag, IReadOnlyList<int> rewardIds, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/minigame/lb/claim-reward", false, onSuccess, onFailure,
            typeof(MiniGameLeaderboardRewardClaimResponse))
    {
        RequestParams["rewardIds"] = rewardIds;
        RequestParams["tag"] = tag;
    }
}
