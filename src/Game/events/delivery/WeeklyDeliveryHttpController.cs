namespace Marrowick.Game;

/// <summary>Sends the requests for the weekly delivery. Each kind has one listener.</summary>
public sealed class WeeklyDeliveryHttpController(
    WeeklyDeliveryRequestDelegate? onClaim,
    WeeklyDeliveryRequestDelegate? onCollect,
    WeeklyDeliveryRequestDelegate? onRush,
    WeeklyDeliveryRequestDelegate? onUpdate,
    WeeklyDeliveryShowRequestDelegate? onShow,
    WeeklyDeliveryRequestDelegate? onReject)
{
    public void IssueShowRequest(int day) => SessionManager.Instance.ApiRequest(new ShowRequest(
        day,
        HttpUtils.IfSuccessful<WeeklyDeliveryStatusResponse>((_, _) => onShow?.Invoke(true)),
        (_, _, _) => onShow?.Invoke(false)));

    public void IssueClaimRewardRequest(int day, int rewardIndex) => Issue(
        onClaim, (onSuccess, onFailure) => new ClaimRewardRequest(day, rewardIndex, onSuccess, onFailure));

    public void IssueCollectDeliveryRequest(bool collectAll) => Issue(
        onCollect, (onSuccess, onFailure) => new CollectDeliveryRequest(collectAll, late: false, onSuccess, onFailure));

    public void IssueRushDeliveryRequest() => Issue(
        onRush, (onSuccess, onFailure) =>
            new CollectDeliveryRequest(collectAll: false, late: true, onSuccess, onFailure));

    public void IssueUpdateRequest() =>
        Issue(onUpdate, (onSuccess, onFailure) => new UpdateRequest(onSuccess, onFailure));

    public void IssueRejectRequest() =>
        Issue(onReject, (onSuccess, onFailure) => new RejectRequest(onSuccess, onFailure));

    /// <summary>Adds received gifts to the inventory before it calls the listener.</summary>
    private static void Issue(
        WeeklyDeliveryRequestDelegate? finished, Func<SuccessHandler, FailureHandler, ADeliveryRequest> make) =>
        SessionManager.Instance.ApiRequest(make(
            HttpUtils.IfSuccessful<WeeklyDeliveryStatusResponse>((_, response) =>
            {
                if (response.RewardsGranted is { } rewards)
                    PlayerDataController.Instance.AddRewardsToInventory(rewards);
                if (response.ActiveTotemBoosts is { } totems)
                    PlayerDataController.Instance.ReplaceActiveTotemBoosts(totems);
                finished?.Invoke(true, response.DeliveryState);
            }),
            (_, _, _) => finished?.Invoke(false, null)));
}
