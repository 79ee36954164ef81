/*
 * Exercises ads, Facebook login, notifications and campaign messages from buttons of the cheat
 * menu. Ad and login results arrive through static events, so each handler is added just before
 * the request and removes itself when it is called. StopListeningToAds drops the ad handlers that
 * are still waiting when the menu is destroyed. The rewarded ad works from one shared index, which
 * EnableAdButtons draws, ShowRewardOfAd turns into a button text and OnTestRewardedAdButton turns
 * into a reward id.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class CheatsView
{
    private const string AdPlacementName = "cheats";

    [Authored] internal Label facebookButtonText = null!;
    [Authored] internal Label rewardedAdButtonText = null!;
    [Authored] internal Button interstitialAdButton = null!;
    [Authored] internal Button rewardedAdButton = null!;
    [Authored] internal Button offerwallButton = null!;

    /// <summary>
    /// The number after the last underscore is the reward id that ShowRewardOfAd requests. The
    /// array of descriptions runs parallel to this one, so both need the same length.
    /// </summary>
    private readonly string[] m_RewardedAdRewardIds = ["rewarditem_100", "rewarditem_101", "rewarditem_102"];

    /// <summary>Descriptions of the ad rewards, once loaded.</summary>
    private readonly string?[] m_RewardedAdRewardDescriptions = new string?[3];
    private readonly string m_OfferwallPlacementId = VeskaAdsManager.EpOfferwallPlacement;

    /// <summary>Index of the next ad's reward.</summary>
    private int m_RewardedAdRewardIndex = -1;

    /// <summary>Selects the next reward whenever the buttons are enabled.</summary>
    public void EnableAdButtons(string status, bool enable)
    {
        statusText.Text = status;
        interstitialAdButton.IsInteractable =
            rewardedAdButton.IsInteractable = offerwallButton.IsInteractable = enable;
        if (!enable)
            return;
        // The upper bound has to be exclusive, because the result indexes the array directly.
        m_RewardedAdRewardIndex = RandomUtils.GetRange(this, 0, m_RewardedAdRewardIds.Length);
        ShowRewardOfAd();
    }

    public void OnTestRewardedAdButton() => VeskaAdsManager.Instance.ShowRewardedAd(
        AdPlacementName, m_RewardedAdRewardIds.ElementAtOrDefault(m_RewardedAdRewardIndex) ?? "", true);

    public void OnTestInterstitialAdButton()
    {
        const string placement = "test";
        // A missing ad service counts as not loaded and leads to the loading path.
        if (VudUDI.Instance.VeskaAds?.IsLoaded(VeskaAdsManager.s_interstitialAd, placement, null) == true)
        {
            OnInterstitialAdLoadingComplete(placement, true);
            return;
        }
        // Removing the handler first keeps a single subscription when the button is pressed again
        // during loading. It is added before the request, so that a prompt answer is not missed.
        VeskaAdsManager.OnInterstitialAdLoadingCallbacks -= OnInterstitialAdLoadingComplete;
        VeskaAdsManager.OnInterstitialAdLoadingCallbacks += OnInterstitialAdLoadingComplete;
        VeskaAdsManager.Instance.LoadInterstitialAd(placement);
    }

    public void OnInterstitialAdLoadingComplete(string placement, bool success)
    {
        // Removed before the result is checked, so a failed load leaves no handler behind. When an
        // ad was already loaded this method is called directly, and removing a handler that was
        // never added does nothing.
        VeskaAdsManager.OnInterstitialAdLoadingCallbacks -= OnInterstitialAdLoadingComplete;
        if (!success)
            return;
        statusText.Text = "Interstitial ad successfully loaded";
        VeskaAdsManager.OnAdFinishedCallbacks += OnAdPlaybackFinished;
        // The manager would refuse it: players see none between scenes.
        VudUDI.Instance.VeskaAds?.Show(VeskaAdsManager.s_interstitialAd, placement, null);
    }

    public void OnAdPlaybackFinished(bool wasShown) => VeskaAdsManager.OnAdFinishedCallbacks -= OnAdPlaybackFinished;

    public void OnTestOfferwallButton()
    {
        VeskaAdsManager.OnAdFinishedCallbacks += OnOfferwallClosed;
        VeskaAdsManager.Instance.ShowOfferwall(m_OfferwallPlacementId);
    }

    public void OnOfferwallClosed(bool wasShown) => VeskaAdsManager.OnAdFinishedCallbacks -= OnOfferwallClosed;

    public void OnApplovinMaxDebuggerButton() =>
        VudUDI.Instance.VeskaAds?.Show(VeskaAdsManager.s_rewardedAd, "max_debugger", null);

    public void OnGdprUpdateConsent() => VeskaCentralServicesManager.Instance.ShowConsentFlow("update");

    public void OnTestHelpshiftButton() => HelpshiftManager.Instance.ShowFaq("");

    public void TestExceptionLogging() =>
        DebugUtils.LogError("Testing Crashlytics logs an error message as an exception.", maxRepetitions: 1);

    public void OnTestFacebookBUtton()
    {
        Log.Debug("CheatsView::OnTestFacebookBUtton");
        if (FacebookManager.IsLoggedIn)
        {
            Log.Debug("CheatsView::OnTestFacebookBUtton IsLoggedIn");
            FacebookManager.Logout();
            facebookButtonText.Text = "FB Login";
            return;
        }
        Log.Debug("CheatsView::OnTestFacebookBUtton !IsLoggedIn");
        FacebookManager.OnFacebookLoginComplete += OnFacebookLoginComplete;
        FacebookManager.Login();
    }

    public void OnFacebookLoginComplete(bool success, bool stayLoggedIn, bool hadConflict)
    {
        Log.Debug("CheatsView::OnFacebookLoginComplete");
        // Removed for failed logins too, otherwise the next attempt would call this method twice.
        FacebookManager.OnFacebookLoginComplete -= OnFacebookLoginComplete;
        if (!success)
            return;
        Log.Debug("CheatsView::OnFacebookLoginComplete success");
        facebookButtonText.Text = "FB Logout";
    }

    public void OnTestLocalNotification()
    {
        var quits = ApplicationQuitManager.Instance;
        if (quits != null)
            quits.TestScheduleNotification();
    }

    public void OnSwrveDashboardButton() => SwrveDashboard.Show();

    /// <summary>Simulates a push notification, which appears in town.</summary>
    public void OnTestPushButton() => NotificationManager.Instance.OnPushNotificationReceived(
        new PushMessage(new Dictionary<string, string> { ["text"] = "A made-up message from the workshop." }));

    /// <summary>Simulates tapping the button of a campaign message.</summary>
    public void OnTestInAppMessageButton()
    {
        var messages = SwrveManager.Instance;
        messages.OnAppMessageShowEvent();
        messages.OnAppMessageShowingEvent();
        messages.SetPendingInAppMessageDeepLink("marrowick://settings");
        // The dismiss event is raised once the menu has been popped. By then the deep link is
        // already pending.
        Close(messages.OnAppMessageDismissEvent);
    }

    private void ShowRewardOfAd()
    {
        // Kept in a local because another reward may be selected while this one loads, and the
        // answer must be stored under the index it was requested for.
        var index = m_RewardedAdRewardIndex;
        // A description that is not loaded yet is null and adds nothing, so the button reads
        // "Earn" for now.
        rewardedAdButtonText.Text = $"Earn {m_RewardedAdRewardDescriptions[index]}".TrimEnd();
        if (m_RewardedAdRewardDescriptions[index] is not null || !SessionManager.Instance.IsLoggedIn)
            return;
        var id = m_RewardedAdRewardIds[index];
        // For "rewarditem_101" the underscore is at index 10, so the text from index 11, "101", is
        // parsed.
        RewardManager.Instance.GetRewardAsync(int.Parse(id[(id.LastIndexOf('_') + 1)..]), reward =>
        {
            // A missing reward is stored as empty text instead of null. The call below then finds
            // a description and does not request the same reward again.
            m_RewardedAdRewardDescriptions[index] = reward?.GetItem()?.GetItemName(displayQuantity: true) ?? "";
            if (Live.Exists(this))
                ShowRewardOfAd();
        });
    }

    /// <summary>
    /// The events are static and would otherwise keep a destroyed view alive and go on calling it.
    /// Handlers that are not subscribed are skipped without error.
    /// </summary>
    private void StopListeningToAds()
    {
        VeskaAdsManager.OnInterstitialAdLoadingCallbacks -= OnInterstitialAdLoadingComplete;
        VeskaAdsManager.OnAdFinishedCallbacks -= OnAdPlaybackFinished;
        VeskaAdsManager.OnAdFinishedCallbacks -= OnOfferwallClosed;
    }
}
