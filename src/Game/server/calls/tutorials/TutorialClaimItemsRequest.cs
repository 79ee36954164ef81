/*
 * Posts a tutorial's id and the name of the reward, and keeps both for handlers. The answer is
 * parsed as a general CollectRewardsResponse, whereas finishing or skipping a tutorial returns its
 * status.
 */
namespace Marrowick.Game;

/// <summary>Claims items that a tutorial gives away along the way.</summary>
public sealed class TutorialClaimItemsRequest : HttpRequest
{
    public TutorialClaimItemsRequest(
        int tutorialId, string rewardName, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/tutorial/items/claim", canFailSilently: false, onSuccess, onFailure,
            typeof(CollectRewardsResponse))
    {
        (TutorialId, RewardName) = (tutorialId, rewardName);
        RequestParams["tutorialId"] = tutorialId;
        RequestParams["rewardName"] = rewardName;
    }

    public int TutorialId { get; }

    public string RewardName { get; }
}
