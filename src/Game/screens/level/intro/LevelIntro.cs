using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Window between choosing a level and playing it, with its goals and cost. It shows the level last requested from the
/// server.
/// </summary>
public sealed partial class LevelIntro : Component
{
    private const string kLocPlayKey = "LevelIntro:Play";
    private const float SecondsBeforeAd = 1;

    [Authored] internal WindowMotion? m_Window;
    [Authored] internal Label? m_VenueLabel;
    [Authored] internal Label? m_ChapterLabel;
    [Authored] internal Label? m_LevelLabel;
    [Authored] internal Image? m_VenueIcon;
    [Authored] internal VenueIconsConfig? m_VenueIconsConfig;
    [Authored] internal SceneObject? m_BackButtonContainer;
    [Authored] internal SceneObject m_PlayButton;

    /// <summary>Replaces the play button when the event's daily plays are used up.</summary>
    [Authored] internal SceneObject m_PlayButtonInsufficientEnergy;

    /// <summary>Labels of both play buttons.</summary>
    [Authored] internal Label[] m_PlayLabels = [];

    [Authored] internal Label[] m_PlayPriceLabels = [];

    [Authored] internal PriceDisplay? m_EnergyRefillPrice;

    /// <summary>Shown only when the level offers boosts.</summary>
    [Authored] internal SceneObject? m_BoostSlots;

    /// <summary>Line with the play button, and its place and size while there are neither boosts nor a way to the store.</summary>
    [Authored] internal CanvasTransform? m_Start, m_StartAlone;

    /// <summary>Blocks input while the screen is frozen.</summary>
    [Authored] internal SceneObject m_BlockRaycastOnPlay;

    /// <summary>Remaining time of a limited-time level.</summary>
    [Authored] internal MarrowickUITimer? m_ExpiryTimer;

    private int m_EnergyCostToPlay;

    /// <summary>True while a level is starting or the window is closing.</summary>
    public bool IsScreenFreezing => SceneNodeView.GetActive(m_BlockRaycastOnPlay);

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private static StringManager Strings => StringManager.Instance;

    /// <summary>Whether the window has opened over the result of the level before, without the town.</summary>
    private static bool IsOverResult => SceneManager.Instance.IsSceneLoaded(ScenePaths.kLevelOutro);

    /// <summary>False also while a failed start is being retried, since it may still succeed.</summary>
    private bool TakesOrders => !IsScreenFreezing && HttpUtils.CanAllRequestFailSilently();

    private bool HasEnoughEnergy => m_OpenedForCookingVenue
        ? HasEnoughPlays
        : LevelEnergyUtils.GetEnergyBalanceForLevel(Selection.SelectedLevel) >= m_EnergyCostToPlay;

    public void Populate()
    {
        UnfreezeScreen();
        if (LevelConfigController.Instance.CurrentInitResponse is not { } answer)
            return;
        if (answer.Request is not LevelInitRequest request)
        {
            DebugUtils.LogError("Expected level init request was defined before opening level intro.");
            return;
        }
        Selection.SelectLevelPath(request.LevelPath);
        if (Selection.SelectedLevel is not { } level)
            return;
        ShowNames(level);
        ShowBackButton();
        SceneNodeView.SetActive(
            m_BoostSlots, !IsFirstInVan && PlayerDataController.Instance.BoostConsumer.HasAnyLevelIntroPackage());
        ShowStoreButton();
        if (IsFirstInVan && m_StartAlone != null)
            (m_Start!.AnchoredPosition, m_Start.LocalScale) = (m_StartAlone.AnchoredPosition, m_StartAlone.LocalScale);
        ShowEpisode();
        ShowCookingEvent(request.LTEventInstance);
        UpdatePlayButtonText(level);
        ShowRefillPrice();
        UpdateEnergyBalanceDisplay();
        TriggerLesson(level);
    }

    /// <summary>Closes the window. Also handles the back key.</summary>
    public void OnCloseClicked()
    {
        var scenes = SceneManager.Instance;
        var isOverMap = scenes.GetNumLoadedScenes() == 2 && scenes.IsSceneLoaded(ScenePaths.kMap);
        var levels = LevelConfigController.Instance;
        var shown = levels.CurrentInitResponse;
        if (IsOverResult)
        {
            Hide(LevelOutroSequenceDoneVenueHandler.LeaveResult);
            return;
        }
        Hide(() =>
        {
            // In quick play, the next level may have been chosen while this window was closing.
            if (!isOverMap || levels.CurrentInitResponse != shown)
                return;
            Selection.DeselectVenue();
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapMellow);
            LeaveTruckPark();
        });
    }

    /// <summary>Opens the chapter menu, even if the player did not come from there.</summary>
    public void OnBackButton() =>
        Hide(static () => DeepLinkHelper.TryToPushScene(ScenePaths.kChapterMenu, ignoreIfAlreadyInStack: true));

    public void UnfreezeScreen()
    {
        m_StartingLevelInProgress = StaysHidden = m_IsMeterMoving = false;
        SceneNodeView.SetActive(m_BlockRaycastOnPlay, false);
    }

    protected override void Created()
    {
        OpenForEpisode();
        OpenForCookingVenue();
        if (m_ExpiryTimer != null)
            m_ExpiryTimer.OnTimerExpiredEvent +=
                m_OpenedForCookingVenue ? CookingLevelStageExpired : EpisodeLevelSessionExpired;
        Populate();
        StaysHidden = m_StartsAtOnce = !SceneTransitionUI.IsComplete && LevelOutroController.Instance.WillStartAtOnce;
        CallLater(nameof(ShowInterstitialAd), SecondsBeforeAd);
    }

    protected override void Enabled()
    {
        ListenForStart();
        ListenForDigs();
        GameEventManager.AddObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
        GameEventManager.AddObserver<VenueStoreOpenFromQuestGoButtonEvent>(OnStoreOpening);
        TotemBoostManager.Instance.OnTotemsAdded += OnTotemsChanged;
        TotemBoostManager.Instance.OnTotemsRemoved += OnTotemsChanged;
        // Registered permanently, so that an ignored press does not reach the screen below.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseClicked, false);
    }

    protected override void Frame()
    {
        UpdateEnergyBalanceDisplay();
        StartAtOnce();
    }

    protected override void Disabled()
    {
        StopListeningForStart();
        StopListeningForDigs();
        GameEventManager.RemoveObserver<FeatureUnlockedEvent>(OnFeatureUnlocked);
        GameEventManager.RemoveObserver<VenueStoreOpenFromQuestGoButtonEvent>(OnStoreOpening);
        if (TotemBoostManager.InstanceOrNull is { } totems)
        {
            totems.OnTotemsAdded -= OnTotemsChanged;
            totems.OnTotemsRemoved -= OnTotemsChanged;
        }
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseClicked);
    }

    private static void TriggerLesson(Level level) => TutorialManager.Instance.Trigger(new TutorialTrigger(
        TutorialTriggerType.EnterLevelPrescreen, $"{level.venueId},{level.chapterId},{level.id}"));

    /// <summary>A lesson that has given way to a click begins when the player returns from where that led.</summary>
    private void ResumeLesson()
    {
        var scenes = SceneManager.Instance;
        if (!StaysHidden && TakesOrders && !scenes.IsTransitioning && scenes.IsTopLoadedScene(SceneObject.Scene)
            && Selection.SelectedLevel is { } level)
            TriggerLesson(level);
    }

    /// <summary>A lesson about boosts that has given way to a click on one begins after that click.</summary>
    private void OnBoostsSelected(List<int> selected)
    {
        if (selected.Count > 0)
            ResumeLesson();
    }

    private void ShowInterstitialAd() => VeskaAdsManager.Instance.ShowInterstitialAd("LevelIntro");

    /// <summary>
    /// Returns whether a click has to wait. It is repeated when the server has answered, unless another click has already
    /// led away from here.
    /// </summary>
    private bool Delays(Action click)
    {
        if (TakesOrders)
            return false;
        if (!IsScreenFreezing)
            HttpUtils.Delays(() =>
            {
                if (Live.Exists(this))
                    click();
            });
        return true;
    }

    private void FreezeScreen() => SceneNodeView.SetActive(m_BlockRaycastOnPlay, true);

    private void Hide(Action whenGone)
    {
        if (m_Window == null || Delays(() => Hide(whenGone)))
            return;
        FreezeScreen();
        m_LevelStartResponse = null;
        LevelOutroController.Instance.WillRetryLevel = LevelOutroController.Instance.WillPlayNextLevel = false;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.CloseThen(() =>
            SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true, _ => whenGone()));
    }

    private void ShowNames(Level level)
    {
        var chapter = StaticConfigController.Instance.GetCumulativeChapterNumber(level.venueId, level.chapterId);
        Write(Selection.GetSelectedVenueName(), m_VenueLabel);
        if (m_OpenedForCookingVenue)
            return;
        Write(
            m_OpenedForEpisodeLevel
                ? Selection.GetSelectedChapterName()
                : Strings.GetString("LevelIntroModal:ChapterTitle", chapter),
            m_ChapterLabel);
        Write(Strings.GetString("LevelIntroModal:LevelTitle", level.id), m_LevelLabel);
        if (m_VenueIcon != null && m_VenueIconsConfig != null && m_VenueIconsConfig.HasSmallVenueIcon(level.venueId))
            (m_VenueIcon.Sprite, m_VenueIcon.KeepsAspect) = (m_VenueIconsConfig.GetSmallVenueIcon(level.venueId), true);
    }

    private void ShowExpiry(DateTime end)
    {
        if (m_ExpiryTimer != null)
            m_ExpiryTimer.PopulateEndDateMS(new DateTimeOffset(end, TimeSpan.Zero).ToUnixTimeMilliseconds());
    }

    private void OnFeatureUnlocked(GameEvent eventRef) => ShowBackButton();

    /// <summary>Updates the price, since the free-play totem makes all levels free.</summary>
    private void OnTotemsChanged(TotemBoostType[] types)
    {
        if (types.Contains(TotemBoostType.FreePlay) && !IsScreenFreezing && Selection.SelectedLevel is { } level)
            UpdatePlayButtonText(level);
    }

    /// <summary>The levels of an episode are in no chapter menu, so there is no way back to one.</summary>
    private void ShowBackButton() => SceneNodeView.SetActive(
        m_BackButtonContainer,
        !IsOverResult && !m_OpenedForEpisodeLevel
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.LevelIntroBackButton));

    private void UpdatePlayButtonText(Level level)
    {
        Write(Strings.GetString(kLocPlayKey), m_PlayLabels);
        if (m_OpenedForCookingVenue)
        {
            ShowPlays();
            return;
        }
        m_EnergyCostToPlay = LevelEnergyUtils.GetEnergyCostForLevel(level);
        Write($"{IconUtils.FormatInlineIconTag("energy")} {m_EnergyCostToPlay}", m_PlayPriceLabels);
    }

    private void ShowRefillPrice()
    {
        if (m_EnergyRefillPrice != null)
            m_EnergyRefillPrice.SetCost(OutOfEnergyModal.GetEnergyRefillCost(OutOfEnergyType, EnergyType.Standard), "  ");
    }

    /// <summary>
    /// Switches the play button. Not while starting, so that the tapped button stays even after the last play is used.
    /// </summary>
    private void UpdateEnergyBalanceDisplay()
    {
        if (IsScreenFreezing || Selection.SelectedLevel is null)
            return;
        var canPlay = m_LevelStartResponse is not null || HasEnoughPlays;
        SceneNodeView.SetActive(m_PlayButton, canPlay);
        SceneNodeView.SetActive(m_PlayButtonInsufficientEnergy, !canPlay);
    }

    private static void Write(string text, params ReadOnlySpan<Label?> labels)
    {
        foreach (var label in labels)
        {
            if (label != null)
                label.Text = text;
        }
    }
}
