/*
 * Replaces payment with a rewarded video. Created preloads the placement that
 * OnPurchaseButtonPressed later shows, and UpdatePurchaseButtonInteractable switches between the
 * purchase button and m_Tomorrow by the number of ads remaining today.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Daily deal that is paid by watching a video ad.</summary>
public sealed class DailyDealOfferAd : DailyDealOffer
{
    private const string Placement = "daily_deals";

    /// <summary>Replaces the button when no more ads are rewarded today.</summary>
    [Authored] internal SceneObject m_Tomorrow;

    public override void UpdatePurchaseButtonInteractable()
    {
        var isLeft = VeskaAdsManager.Instance.DailyRewardedAdsRemaining > 0;
        SceneNodeView.SetActive(m_PurchaseButton, isLeft);
        SceneNodeView.SetActive(m_Tomorrow, !isLeft);
        base.UpdatePurchaseButtonInteractable();
    }

    public override void OnPurchaseButtonPressed()
    {
        // Without the config there is no reward id to pass on, so the press does nothing. The base
        // method is not called, so this press does not report STORE_PURCHASE_CLICKED.
        if (StaticConfigController.Instance.Config?.constants is not { } constants)
            return;
        VeskaAdsManager.Instance.ShowRewardedAd(
            Placement, $"rewarditem_{constants.rewardedAdDailyDealRewardItemRefId}", allowPermissionRequests: true);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
    }

    public void OnTomorrowPressed() => VeskaAdsManager.Instance.ShowAdLimitPopup();

    protected override void Created()
    {
        // Keeps the subscription to purchases that DailyDealOffer sets up.
        base.Created();
        VeskaAdsManager.Instance.PreloadRewardedAd(Placement);
    }
}
