/*
 * Offers a rewarded video as long as the daily allowance is not used up. That allowance controls
 * the button and the notification; once it reaches 0, the quest asks for an update from the server
 * instead.
 */
namespace Marrowick.Game;

public sealed class QuestController_WatchAd : AQuestController_Go
{
    private const string Placement = "quest";

    private static bool AreAdsLeft => VeskaAdsManager.Instance.DailyRewardedAdsRemaining > 0;

    public override bool HasDeepLink(Quest quest) => AreAdsLeft;

    public override string GetDeepLinkText(Quest quest) =>
        StringManager.Instance.GetString("QuestModal:Slot:WatchAdActionButton");

    /// <summary>Returns how many videos are left today: the quest stays until then.</summary>
    public override string GetQuestDynamicStr1(Quest quest) =>
        StringUtils.FormatNumber(VeskaAdsManager.Instance.DailyRewardedAdsRemaining);

    public override bool ShouldShowCTANotification(Quest quest, DateTime now) =>
        IsQuestStartedAndActive(quest, now) && AreAdsLeft;

    public override bool RequiresUpdateFromServer(Quest quest) => !AreAdsLeft;

    /// <summary>
    /// Loads the video when the quest's display is refreshed, under the same placement that Go
    /// uses, so that it can be ready before the button is pressed.
    /// </summary>
    public override void OnDisplayRefreshed(Quest quest) => VeskaAdsManager.Instance.PreloadRewardedAd(Placement);

    protected override void Go(Quest quest) => VeskaAdsManager.Instance.ShowRewardedAd(
        Placement, $"rewarditem_{quest.config?.rewardId}", allowPermissionRequests: true);
}
