namespace Marrowick.Game;

// Continue by watching an ad, offered in cooking levels.
public sealed partial class PayToContinueModal
{
    private const string AdPlacement = "cooking_continue";

    public void OnAdWatchClick()
    {
        SceneNodeView.SetActive(m_WaitingSpinner, true);
        SetButtonsInteractableState(false);
        if (!PayToContinueStore.IsAdAllowed)
        {
            // The ad cannot start, so nothing else would report its end.
            EndAd();
            return;
        }
        VeskaAdsManager.OnAdFinishedCallbacks += OnAdPlaybackFinished;
        VeskaAdsManager.Instance.ShowRewardedAd(
            AdPlacement, $"rewarditem_{Constants?.rewardedAdContinueRewardItemRefId}", allowPermissionRequests: true);
    }

    public void OnAdPlaybackFinished(bool adWasShown)
    {
        VeskaAdsManager.OnAdFinishedCallbacks -= OnAdPlaybackFinished;
        if (adWasShown)
            VeskaAdsManager.OnRedeemedItemsCompleteCallbacks += OnAdItemsReceived;
        else
            EndAd();
    }

    public void OnAdItemsReceived(bool success)
    {
        VeskaAdsManager.OnRedeemedItemsCompleteCallbacks -= OnAdItemsReceived;
        if (success)
        {
            Store.OptionallyPurchaseAndUseContinue(isPaid =>
            {
                if (!isPaid)
                    EndAd();
                ShowCountdownAndContinueLevel(isPaid);
            });
            return;
        }
        EndAd();
        SceneUtils.DisplayGenericLocalizedMessagePopup(
            "ErrorPlayingAd:Title", "ErrorPlayingAd:NoRewardBody", "ErrorPlayingAd:Button");
    }

    private void EndAd()
    {
        if (this == null)
            return;
        SceneNodeView.SetActive(m_WaitingSpinner, false);
        SetButtonsInteractableState(true);
    }

    private void StopListeningToAds()
    {
        VeskaAdsManager.OnAdFinishedCallbacks -= OnAdPlaybackFinished;
        VeskaAdsManager.OnRedeemedItemsCompleteCallbacks -= OnAdItemsReceived;
    }
}
