using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows ads, and reports whether they are available and how they ended.</summary>
public sealed partial class VeskaAdsManager : Component
{
    public const string s_interstitialAd = "interstitial";
    public const string s_rewardedAd = "rewardedInterstitial";
    public const string s_offerwall = "offerWall";

    private const string IntroPlacement = "LevelIntro";
    private const string NegativeSound = "event:/sfx/general_ui/tap_generic_negative_1";

    private IAdvertising? m_Advertising;
    private bool m_AdIsShowing;

    /// <summary>True from the request for an ad until the module starts it.</summary>
    private bool m_IsAdOnItsWay;

    /// <summary>
    /// Raised when loading an interstitial has ended. Receives the placement and whether an ad is available.
    /// </summary>
    [PerGame]
    public static partial event Action<string, bool>? OnInterstitialAdLoadingCallbacks;

    /// <summary>
    /// Raised when loading a rewarded ad has ended. Receives the placement and whether an ad is available.
    /// </summary>
    [PerGame]
    public static partial event Action<string, bool>? OnRewardedAdLoadingCallbacks;

    /// <summary>
    /// Receives whether the ad was watched to the end. Raised once for each request, even without an ad; then in a
    /// later frame, so that callers can subscribe first.
    /// </summary>
    [PerGame]
    public static partial event Action<bool>? OnAdFinishedCallbacks;

    /// <summary>Receives whether the reward for an ad was collected.</summary>
    [PerGame]
    public static partial event Action<bool>? OnRedeemedItemsCompleteCallbacks;

    public static VeskaAdsManager Instance => Survivor.Get<VeskaAdsManager>();

    /// <summary>Remaining ads with a reward today.</summary>
    public int DailyRewardedAdsRemaining { get; set; }

    /// <summary>Blocks all other input.</summary>
    public bool AdIsShowing => m_AdIsShowing && Live.Exists(m_Advertising);

    /// <summary>Whether the current ad is simulated.</summary>
    public bool FakeAdIsShowing { get; private set; }

    private static Constants? Constants => StaticConfigController.InstanceOrNull?.Config?.constants;

    /// <summary>Called once after the modules have started.</summary>
    public void Initialize(Transform parent)
    {
        SceneObject.SetParent(parent.SceneObject);
        DailyRewardedAdsRemaining = 0;
        m_Advertising = VudUDI.Instance.VeskaAds;
        if (m_Advertising is null)
            return;
        m_Advertising.PlacementEventReceived += OnPlacementEventReceived;
        m_Advertising.RewardReceived += OnRewardReceived;
        // Reset the interval between ads on each start, but keep the daily count.
        Runtime.Preferences.Delete($"{AdPlacement.kAdPlacementLevelIntro}{LastRewardTicksKey}");
        GameEventManager.AddObserver<OnGameRestart>(OnGameRestarted);
        // Paying players see no interstitials, so wait until the player is known.
        PlayerDataController.Instance.OnReloaded += () => PreloadInterstitial(IntroPlacement);
        PreloadInterstitial(IntroPlacement);
    }

    public void SetAdIsShowing(bool isShowing) => m_AdIsShowing = isShowing;

    public void SetFakeAdIsShowing(bool isShowing) => FakeAdIsShowing = isShowing;

    /// <summary>Debug hook; does nothing.</summary>
    public void DebugAds(string message) { }

    /// <summary>Completes at once, as no permissions are needed.</summary>
    public void CheckForPermissionsIfApplicable(Action? onComplete, bool allowPermissionRequests) =>
        InvokeUtils.ProtectedInvoke(onComplete);

    /// <summary>
    /// Shows an ad before a level. Silently ignored for beginners and for players who have made a purchase.
    /// </summary>
    public void ShowInterstitialAd(string placement)
    {
        if (VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path < (Constants?.interstitialMinVCL ?? default)
            || PlayerDataController.Instance.Player is not { Ltv: <= 0 }
            || m_AdIsShowing
            || m_IsAdOnItsWay
            || DisallowShowingAd(allowDuringGameplay: false))
            return;
        if (!IsLoaded(s_interstitialAd, placement))
        {
            OnAdFinished(false);
            PreloadInterstitial(placement);
            return;
        }
        var type = GetPlacementTypeForPlacementString(placement);
        if (type != AdPlacement.kAdPlacementUndefined
            && AdAllowedForPlacement(type) != AdPermission.kAdPermission_Allowed)
            return;
        Show(s_interstitialAd, placement, null);
    }

    public void LoadInterstitialAd(string placement)
    {
        if (!Live.Exists(m_Advertising)
            || IsLoaded(s_interstitialAd, placement)
            || PlayerDataController.Instance.Player is not { } player)
            return;
        Log.Debug($"Player LTV {player.Ltv}");
        if (player.Ltv <= 0)
            m_Advertising.Load(s_interstitialAd, placement, null);
    }

    public void PreloadInterstitial(string placement) => LoadInterstitialAd(placement);

    /// <summary>Drops requests that ended with their session.</summary>
    private void OnGameRestarted(GameEvent gameEvent)
    {
        if (m_AdIsShowing || m_IsAdOnItsWay)
            OnAdFinished(false);
    }

    private static bool DisallowShowingAd(bool allowDuringGameplay)
    {
        var scenes = SceneManager.Instance;
        return scenes.GameplayInProgress && !allowDuringGameplay || scenes.IsLoading || scenes.IsTransitioning;
    }

    protected override void Destroyed() => GameEventManager.RemoveObserver<OnGameRestart>(OnGameRestarted);

    private bool IsLoaded(string type, string placement) =>
        Live.Exists(m_Advertising) && m_Advertising.IsLoaded(type, placement, null);

    /// <summary>Counts the ad immediately, however it ends.</summary>
    private void Show(string type, string placement, IReadOnlyDictionary<string, object?>? extra)
    {
        m_Advertising!.Show(type, placement, extra);
        m_IsAdOnItsWay = true;
        var counted = GetPlacementTypeForPlacementString(placement);
        if (counted != AdPlacement.kAdPlacementUndefined)
            AdShownForPlacement(counted);
    }

    private void OnPlacementEventReceived(PlacementEvent received)
    {
        var wasShown = received.Error is null;
        switch (received.Status)
        {
            case "loadFinished":
                OnLoaded(received.AdvertisementType, received.Placement);
                break;
            case "showStarted":
                OnAdStarted(wasShown);
                break;
            case "showFinished":
                OnAdFinished(wasShown);
                if (received.AdvertisementType == s_interstitialAd)
                    PreloadInterstitial(IntroPlacement);
                break;
        }
    }

    private void OnLoaded(string type, string placement)
    {
        if (type == s_rewardedAd)
            InvokeUtils.ProtectedInvoke(OnRewardedAdLoadingCallbacksListeners, placement, IsLoaded(type, placement));
        else if (type == s_interstitialAd)
            InvokeUtils.ProtectedInvoke(OnInterstitialAdLoadingCallbacksListeners, placement, IsLoaded(type, placement));
    }

    private void OnAdStarted(bool wasShown)
    {
        m_IsAdOnItsWay = false;
        if (wasShown)
        {
            m_AdIsShowing = true;
            PauseGameForAds(true);
        }
        else
        {
            InvokeUtils.ProtectedInvoke(OnAdFinishedCallbacksListeners, false);
        }
    }

    private void OnAdFinished(bool wasShown)
    {
        PauseGameForAds(false);
        m_AdIsShowing = m_IsAdOnItsWay = FakeAdIsShowing = false;
        InvokeUtils.ProtectedInvoke(OnAdFinishedCallbacksListeners, wasShown);
    }

    private void PauseGameForAds(bool isPaused)
    {
        if (m_AdIsShowing)
            AudioManager.Instance.PauseAllAudio(isPaused);
    }
}
