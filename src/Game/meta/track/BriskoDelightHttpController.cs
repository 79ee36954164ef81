using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sends the requests for the tasting board.</summary>
public sealed class BriskoDelightHttpController
{
    /// <param name="onDone">Receives null when there is no board or the request failed.</param>
    public void IssueGetCurrentBriskoDelightMilestone(Action<CurrentBriskoDelightMilestoneState?, bool> onDone)
    {
        Log.Debug("IssueGetCurrentBriskoDelightMilestone called");
        SessionManager.Instance.ApiRequest(new GetBriskoDelightMilestoneRequest(
            HttpUtils.IfSuccessful<GetBriskoDelightMilestoneResponse>((_, response) => onDone(response.BriskoDelightMilestoneState, true)),
            (_, _, _) => onDone(null, false)));
    }

    /// <summary>Adds the reward to the inventory before it calls back.</summary>
    public void IssueCollectBriskoDelightReward(int rewardIndex, Action<ItemQuantity[]?, bool> onDone) =>
        SessionManager.Instance.ApiRequest(new CollectBriskoDelightRewardRequest(
            rewardIndex,
            HttpUtils.IfSuccessful<CollectRewardsResponse>((_, response) =>
            {
                PlayerDataUtils.CollectRewardItems(response.Rewards);
                if (response.ActiveTotems is { Length: > 0 } totems)
                    PlayerDataController.Instance.ReplaceActiveTotemBoosts(totems);
                PlayerDataController.Instance.AddUpdatedMementos(response.UpdatedMementos);
                onDone(response.Rewards, true);
            }),
            (_, _, _) => onDone(null, false)));
}
