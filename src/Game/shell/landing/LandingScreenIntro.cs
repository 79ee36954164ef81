using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// First screen. It runs the startup, greets the player when everything has loaded, and opens the town.
/// </summary>
public sealed class LandingScreenIntro : Component
{
    private const string kMainMenuFadeIn = "MainMenuFadeIn";

    /// <summary>Animation that reveals the play button.</summary>
    private const string kMainMenuIntro = "MainMenuIntro";

    /// <summary>Drawings of the town's first view. The largest take longest, so they come first.</summary>
    private static readonly string[] s_FirstView =
        ["town_atlas", "map_old-town_atlas", "map_south_atlas", "map_hall_atlas", "map_farm_atlas"];

    private const string MapBank = "SFX_Common_Map";
    private const string TapSound = "event:/sfx/general_ui/tap_generic_positive_1";

    private const float SecondsBetweenAttempts = 3;

    /// <summary>Seconds before the end of the stinger at which the next music starts.</summary>
    private const float Overlap = 1;

    [Authored] internal Button m_PlayButton;
    [Authored] internal BundleProgressView m_ProgressView;
    [Authored] internal Animator m_Animator;
    [Authored] internal MusicManager.MusicState m_DefaultIntroStingerMusicState;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_DefaultLandingStingerDuration;

    [Authored] internal EpisodeAudioOverride[] m_EpisodeAudioOverrides = [];

    /// <summary>Restarts its animation each time the screen appears.</summary>
    [Authored] internal Image? m_AndroidBadge;

    private LoadingProgressTracker? m_LoadingProgressTracker;
    private bool m_IntroStarted;
    private double m_OpenedAt;

    /// <summary>True when music is due but could not be started yet.</summary>
    private bool m_IsSilent;

    public void OnAudioOptionsButtonPressed()
    {
        SceneManager.Instance.PushScene(ScenePaths.kAudioOptions);
        AudioManager.Instance.PlaySound(TapSound);
    }

    protected override void Enabled()
    {
        if (SceneNodeView.SetActive(m_AndroidBadge, false))
            SceneNodeView.SetActive(m_AndroidBadge, true);
        m_LoadingProgressTracker = BundleProgressView.GetLoadingProgresTracker(m_ProgressView);
        if (m_LoadingProgressTracker is not null)
            m_LoadingProgressTracker.OnComplete += IntroIfLoaded;
        m_PlayButton.Clicked.Add(ChangeSceneToMap);
        AssetRequirementSet.OnBundleSuccess += OnBundleSuccess;
    }

    protected override void Started()
    {
        m_OpenedAt = Runtime.Clock.RealTime;
        MainViewHasOpenedEvent.Post();
        // The following initialization consists of many small steps that take a frame each.
        Runtime.Clock.IsHurried = true;
        // Registered once for the whole session, however often the player returns here.
        SceneManager.Instance.OnSceneUnreadable -= TellOfUnreadable;
        SceneManager.Instance.OnSceneUnreadable += TellOfUnreadable;
        StartRoutine(LoadConfig());
        StartRoutine(LoadKit());
        StartRoutine(InsistOnBundles());
        m_Animator.Play(kMainMenuFadeIn);
        SceneNodeView.SetActive(m_PlayButton, false);
    }

    protected override void Disabled()
    {
        if (m_LoadingProgressTracker is not null)
            m_LoadingProgressTracker.OnComplete -= IntroIfLoaded;
        m_PlayButton.Clicked.Remove(ChangeSceneToMap);
        m_IsSilent = false;
        Runtime.Clock.IsHurried = false;
        AssetRequirementSet.OnBundleSuccess -= OnBundleSuccess;
        if (AudioConfigManager.InstanceOrNull is { } config)
            config.OnAudioConfigLoaded -= IntroLandingScreenAudio;
    }

    /// <summary>Shows an error, so that the player does not keep spending energy on shifts that cannot load.</summary>
    private static void TellOfUnreadable(AssetPath scene)
    {
        if (scene != ScenePaths.kGenericMessageModal)
            SceneUtils.DisplayGenericLocalizedMessagePopup("BundleError:Title", "BundleError:Message");
    }

    /// <summary>Loads the shared assets of all other screens, after the first picture is visible.</summary>
    private static IEnumerator<Wait> LoadKit()
    {
        yield return Wait.FrameEnd;
        Runtime.Bundles.BuiltIn.LoadLater("ui");
    }

    /// <summary>
    /// Loads the configuration, and retries until it succeeds, because the game cannot run without it.
    /// </summary>
    private IEnumerator<Wait> LoadConfig()
    {
        var hasFailed = false;
        while (!SessionManager.Instance.IsConfigLoaded)
        {
            hasFailed = false;
            StaticConfigHttpController.Instance.RequestConfig(OnRequested);
            yield return Wait.Until(() => SessionManager.Instance.IsConfigLoaded || hasFailed && IsIdle());
            m_LoadingProgressTracker?.OpenIfIncomplete();
            yield return Wait.RealSeconds(SecondsBetweenAttempts);
        }

        void OnRequested(bool isLoaded) => hasFailed = !isLoaded;

        static bool IsIdle() => !HttpUtils.IsErrorDisplayed && !HttpUtils.AreRequestsActiveOrPending();
    }

    /// <summary>
    /// Loads the essential bundles, and retries until they have loaded, even if the player dismisses the error.
    /// </summary>
    private IEnumerator<Wait> InsistOnBundles()
    {
        while (!m_IntroStarted)
        {
            var message = Runtime.Scenes.Find<BundleErrorView>();
            if (message != null && !message.GetVisible())
                BundleErrorView.PublishRetry();
            yield return Wait.RealSeconds(SecondsBetweenAttempts);
        }
    }

    /// <summary>Called repeatedly by the progress tracker.</summary>
    private void IntroIfLoaded()
    {
        if (m_IntroStarted)
            return;
        m_IntroStarted = true;
        Runtime.Clock.IsHurried = false;
        Log.Info($"Ready to play, {Runtime.Clock.RealTime - m_OpenedAt:0.00} s after the title appeared");
        VeskaCentralServicesManager.Instance.ShowConsentFlow("launch");
        RestoredSave.TellPlayer();
        PlayerDataController.Instance.StatsController.TellOfInterruptedLevel();
        m_Animator.Play(kMainMenuIntro);
        m_IsSilent = true;
        BeginAudio();
        LoadTownAhead();
        Measure(PerformanceTraceConstants.kStartUpPlacement, PerformanceTraceConstants.kLandingScreenPlacement);
    }

    /// <summary>Uses the time until the player presses the button.</summary>
    private static void LoadTownAhead()
    {
        SceneUtils.LoadAhead(ScenePaths.kMap, withTextures: false, static () => { });
        foreach (var atlas in s_FirstView)
        {
            if (SpriteAtlasLookupTable.FindBundle(atlas) is { } bundle)
                OpenAhead(bundle, () => UploadAhead(new AssetPath(bundle, atlas)));
        }
    }

    private static void OpenAhead(string bundle, Action then) => DLCController.Instance.BundleQueue.QueueForOpen(
        bundle, BundleQueue.kLoadPriorityBackground, (_, result, _) =>
        {
            if (result == OpenResult.Succeeded)
                then();
        });

    private static void UploadAhead(AssetPath path) =>
        DLCController.Instance.AssetLoader.LoadAsync<SpriteAtlas>(path, static (_, atlas) =>
        {
            // On the way into the town, its own scene uploads them.
            if (atlas == null || SceneManager.Instance.IsTransitioning)
                return;
            foreach (var texture in atlas.Textures)
                Runtime.Drawing.LoadForNextPlace(texture);
        });

    /// <summary>Reports the duration of each stage of the startup once.</summary>
    private static void Measure(string ended, string begun)
    {
        var samples = VeskaPerformanceAnalyticsManager.Instance;
        samples.LogPerfSampleEnd(ended, 1);
        samples.LogPerfSampleStart(begun, 1, PerfType.ALL);
    }

    /// <summary>The bundle may contain sounds that were missing until now.</summary>
    private void OnBundleSuccess(string bundle)
    {
        if (m_IsSilent)
            BeginAudio();
    }

    private void BeginAudio()
    {
        AudioConfigManager.Instance.OnAudioConfigLoaded -= IntroLandingScreenAudio;
        if (AudioConfigManager.Instance.IsConfigLoaded())
            IntroLandingScreenAudio();
        else
            AudioConfigManager.Instance.OnAudioConfigLoaded += IntroLandingScreenAudio;
    }

    private void IntroLandingScreenAudio()
    {
        AudioConfigManager.Instance.OnAudioConfigLoaded -= IntroLandingScreenAudio;
        AudioBankUtils.Instance.LoadRequiredAndCriticalBanks(areLoaded =>
        {
            if (areLoaded)
                PlayStinger();
            else
                DebugUtils.LogError(
                    $"{this} Unable to load required and critical audio banks. Cancelling Landing Screen Audio. "
                    + "Will attempt again on play.",
                    maxRepetitions: 1);
        });
    }

    private void PlayStinger()
    {
        if (!m_IsSilent)
            return;
        m_IsSilent = false;
        AudioManager.Instance.PlaySound("event:/sfx/landing_screen/main_menu_pan_down_effect");
        var episode = GetActiveEpisodeAudioOverride();
        var stinger = episode?.episodeIntroStingerMusicState ?? m_DefaultIntroStingerMusicState;
        var duration = episode?.episodeIntroStingerDuration ?? m_DefaultLandingStingerDuration;
        var next = episode?.episodeOverrideMapMusic ?? MusicManager.MusicState.Map;
        MusicManager.Instance.PlayMusicState(stinger);
        DelayedCallbackExecutor.Instance.Add(() =>
        {
            // The music may have been changed elsewhere meanwhile.
            var music = MusicManager.Instance;
            if (music.CurrentMusicState == stinger)
                music.PlayMusicState(MapZoneManager.InstanceExists ? music.GetMusicStateForCurrentMapZone() : next);
        }, duration - Overlap);
    }

    /// <summary>Returns null when no episode with its own music is running.</summary>
    private EpisodeAudioOverride? GetActiveEpisodeAudioOverride()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        return Array.Find(
            m_EpisodeAudioOverrides,
            episode => episode.IsValidEpisodeAudioOverride && TagUtils.AreAnyTagsActive(episode.audioOverrideTag, now));
    }

    private void ChangeSceneToMap()
    {
        if (!m_IntroStarted)
            return;
        FirebasePerformanceAnalyticsManager.Instance.StartTrace(PerformanceTraceConstants.kPlayButtonPressedTraceName);
        VeskaAnalyticsManager.Instance.LogEvent("shift_to_play", "MISC", "PLAY_BUTTON_PRESSED");
        EnsureAudioBanksLoadedAndPlay();
        Measure(PerformanceTraceConstants.kLandingScreenPlacement, PerformanceTraceConstants.kMapInitialLoadPlacement);
        if (!SceneManager.Instance.IsTransitioning)
            SceneManager.Instance.ChangeScene(ScenePaths.kMap, static _ =>
            {
                SwrveMapContentManager.Instance.QueuePlacementEvent("MapSmart.Login");
                MapEnteredEvent.Post();
            });
    }

    private static void EnsureAudioBanksLoadedAndPlay()
    {
        if (AudioBankUtils.Instance.RequiredAndCriticalBanksLoaded())
            PlayStartSound(true);
        else
            AudioBankUtils.Instance.LoadRequiredAndCriticalBanks(PlayStartSound);
    }

    private static void PlayStartSound(bool areBanksLoaded)
    {
        if (!areBanksLoaded)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/landing_screen/play_button");
        AudioBankUtils.Instance.LoadBank(MapBank);
    }
}
