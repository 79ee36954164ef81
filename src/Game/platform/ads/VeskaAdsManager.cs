using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Through it screens show clips, and learn whether one may be shown and how it has ended.</summary>
public sealed partial class VeskaAdsManager : Component
{
    public const string s_interstitialAd = "interstitial";
    public const string s_rewardedAd = "rewardedInterstitial";
    public const string s_offerwall = "offerWall";

    private const string IntroPlacement = "LevelIntro";
    private const string NegativeSound = "event:/sfx/general_ui/tap_generic_negative_1";

    private IAdvertising? m_Advertising;
    private bool m_AdIsShowing;

    /// <summary>The module was asked for an ad and has not said yet that it begins.</summary>
    private bool m_IsAdOnItsWay;

    /// <summary>An interstitial was loaded: the placement, and whether there is one.</summary>
    public static event Action<string, bool>? OnInterstitialAdLoadingCallbacks
    {
        add => GameState.Of<Listeners>().InterstitialLoaded += value;
        remove => GameState.Of<Listeners>().InterstitialLoaded -= value;
    }

    /// <summary>A rewarded ad was loaded: the placement, and whether there is one.</summary>
    public static event Action<string, bool>? OnRewardedAdLoadingCallbacks
    {
        add => GameState.Of<Listeners>().RewardedLoaded += value;
        remove => GameState.Of<Listeners>().RewardedLoaded -= value;
    }

    /// <summary>
    /// Whether the ad was shown to its end. It comes for each that was asked for, also when there is none: then in a
    /// later frame, so that whoever has asked can listen first.
    /// </summary>
    public static event Action<bool>? OnAdFinishedCallbacks
    {
        add => GameState.Of<Listeners>().AdFinished += value;
        remove => GameState.Of<Listeners>().AdFinished -= value;
    }

    /// <summary>Whether the player has received what an ad has earned.</summary>
    public static event Action<bool>? OnRedeemedItemsCompleteCallbacks
    {
        add => GameState.Of<Listeners>().Redeemed += value;
        remove => GameState.Of<Listeners>().Redeemed -= value;
    }

    public static VeskaAdsManager Instance => Survivor.Get<VeskaAdsManager>();

    /// <summary>That bring the player something today.</summary>
    public int DailyRewardedAdsRemaining { get; set; }

    /// <summary>Nothing else takes fingers meanwhile.</summary>
    public bool AdIsShowing => m_AdIsShowing && Live.Exists(m_Advertising);

    /// <summary>The one that is shown is simulated.</summary>
    public bool FakeAdIsShowing { get; private set; }

    private static Constants? Constants => StaticConfigController.InstanceOrNull?.Config?.constants;

    /// <summary>Once, when the modules are there.</summary>
    public void Initialize(Transform parent)
    {
        SceneObject.SetParent(parent.SceneObject);
        DailyRewardedAdsRemaining = 0;
        m_Advertising = VudUDI.Instance.VeskaAds;
        if (m_Advertising is null)
            return;
        m_Advertising.PlacementEventReceived += OnPlacementEventReceived;
        m_Advertising.RewardReceived += OnRewardReceived;
        // The way from one to the next begins anew with each start; the number of the day stays.
        Runtime.Preferences.Delete($"{AdPlacement.kAdPlacementLevelIntro}{LastRewardTicksKey}");
        GameEventManager.AddObserver<OnGameRestart>(OnGameRestarted);
        // Who pays sees none, so the player has to be known.
        PlayerDataController.Instance.OnReloaded += () => PreloadInterstitial(IntroPlacement);
        PreloadInterstitial(IntroPlacement);
    }

    public void SetAdIsShowing(bool isShowing) => m_AdIsShowing = isShowing;

    public void SetFakeAdIsShowing(bool isShowing) => FakeAdIsShowing = isShowing;

    /// <summary>For those who look for a fault.</summary>
    public void DebugAds(string message) { }

    /// <summary>No permission is ever asked for.</summary>
    public void CheckForPermissionsIfApplicable(Action? onComplete, bool allowPermissionRequests) =>
        InvokeUtils.ProtectedInvoke(onComplete);

    /// <summary>Before a level, for players who are far enough and have never paid. Refused without a word.</summary>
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

    /// <summary>The calls behind an ad have ended with their session.</summary>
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

    /// <summary>It counts from now on, whatever becomes of it.</summary>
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
        var listeners = GameState.Of<Listeners>();
        if (type == s_rewardedAd)
            InvokeUtils.ProtectedInvoke(listeners.RewardedLoaded, placement, IsLoaded(type, placement));
        else if (type == s_interstitialAd)
            InvokeUtils.ProtectedInvoke(listeners.InterstitialLoaded, placement, IsLoaded(type, placement));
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
            InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().AdFinished, false);
        }
    }

    private void OnAdFinished(bool wasShown)
    {
        PauseGameForAds(false);
        m_AdIsShowing = m_IsAdOnItsWay = FakeAdIsShowing = false;
        InvokeUtils.ProtectedInvoke(GameState.Of<Listeners>().AdFinished, wasShown);
    }

    private void PauseGameForAds(bool isPaused)
    {
        if (m_AdIsShowing)
            AudioManager.Instance.PauseAllAudio(isPaused);
    }

    private sealed class Listeners
    {
        public Action<string, bool>? InterstitialLoaded;
        public Action<string, bool>? RewardedLoaded;
        public Action<bool>? AdFinished;
        public Action<bool>? Redeemed;
    }
}
