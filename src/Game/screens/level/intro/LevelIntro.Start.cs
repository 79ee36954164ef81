using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Start of the level. A tap on Play deducts the energy at once and sends the request. The venue loads when
/// both the response and the flying energy have arrived.</remarks>
public sealed partial class LevelIntro
{
    public const string kEnergyHitAnim = "contact";
    public const string kEnergyFullAnim = "full";

    [Authored] internal SpendCurrencyTarget? m_FlyingEnergyTarget;
    [Authored] internal CanvasFlashAnimController? m_EnergyAnimation;

    /// <summary>Runs when there is no energy animation.</summary>
    [Authored] internal ExternalAction? m_PlayTappedAction;

    /// <summary>
    /// Selects the quick-play level again on start, since something else may have been selected while the window was
    /// open.
    /// </summary>
    [Authored] internal bool m_ReselectInfiniteLevel;

    /// <summary>Response for a level that is already paid for. It is kept if the venue fails to load.</summary>
    private LevelStartResponse? m_LevelStartResponse;

    /// <summary>Energy before a tutorial took over the start of the level; null for none.</summary>
    private EnergyBalance? m_EnergyBeforeTutorial;

    private bool m_StartsAtOnce;

    private bool m_AnimationInProgress;
    private bool m_StartingLevelInProgress;

    [PerGame]
    public static partial event Action<bool> BeforePlayClickedReselectInfiniteLevel;

    /// <summary>
    /// True if the loading screen hides the window until the shift, because the player has chosen the level already.
    /// </summary>
    public bool StaysHidden { get; private set; }

    public void OnPlayClicked()
    {
        if (Delays(OnPlayClicked))
            return;
        InvokeUtils.ProtectedInvoke(BeforePlayClickedReselectInfiniteLevelListeners, m_ReselectInfiniteLevel);
        if (Selection.SelectedLevel is not { } level)
        {
            DebugUtils.LogError("No level selected, can't play because of that!");
            return;
        }
        if (m_LevelStartResponse is null && !HasEnoughEnergy)
        {
            OnPlayClickedInsufficientEnergy();
            return;
        }
        FreezeScreen();
        AudioManager.Instance.PlaySound("event:/sfx/level_intro_screen/play_button");
        MusicManager.Instance.MellowMode = false;
        if (m_LevelStartResponse is null)
            PayAndAsk(level);
        else
            TryStartLevel();
    }

    public void OnPlayClickedInsufficientEnergy()
    {
        if (!TakesOrders)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");
        OutOfEnergyModal.Show(
            OutOfEnergyType, OutOfEnergyModal.EnergyPurchaseContext.OutOfEnergy, m_EventInstance, ShowPlaysAgain);
    }

    /// <summary>Loads the venue when nothing is left to wait for.</summary>
    public void TryStartLevel()
    {
        var scenes = SceneManager.Instance;
        if (this == null || !IsScreenFreezing || m_AnimationInProgress || m_StartingLevelInProgress
            || m_LevelStartResponse?.Request is not LevelStartRequest request
            || scenes.IsTransitioning || !scenes.IsTopLoadedScene(SceneObject.Scene)
            || DailyGoalsManager.Instance.IsCollectRewardInProgress())
            return;
        m_StartingLevelInProgress = true;
        PlayerDataController.Instance.StatsController.NextLevelSaveDisabled = m_OpenedForCookingVenue;
        ChangeToSelectedVenue(request.LevelPath.venueId, null, ChangeToVenueSceneFailed);
    }

    public static void ChangeToSelectedVenue(int venueId, Action? onArrived, Action onFailed)
    {
        var (scenes, venue) = (SceneManager.Instance, EntityAssetPoolerUtils.GetSelectedVenue());
        string[] banks = ["SFX_Common_Venue", $"Audio_Venue_{venueId}"];
        foreach (var bank in banks)
            AudioBankUtils.Instance.LoadBank(bank);
        scenes.IsTransitioningToVenue = true;
        scenes.ChangeScene(
            venue,
            scenes.VenueWillWaitForAssetPooling,
            _ =>
            {
                (scenes.IsTransitioningToVenue, scenes.GameplayInProgress) = (false, true);
                MapContentQueue.News.Renew();
                HudDock.Close();
                onArrived?.Invoke();
            },
            _ =>
            {
                scenes.IsTransitioningToVenue = false;
                foreach (var bank in banks)
                    AudioBankUtils.Instance.UnloadBank(bank);
                onFailed();
            },
            AssetSetTransition.GetTransition($"{venue.name}_Transition"));
    }

    /// <summary>Shows the window after all if the player has to do something first.</summary>
    private void StartAtOnce()
    {
        if (!m_StartsAtOnce || !TakesOrders || SceneManager.Instance.IsTransitioning)
            return;
        m_StartsAtOnce = false;
        if (HasEnoughEnergy && TutorialManager.Instance is { InTutorialMode: false, InPendingTutorialMode: false })
            OnPlayClicked();
        else
            StaysHidden = false;
    }

    private void PayAndAsk(Level level)
    {
        m_AnimationInProgress =
            !StaysHidden && m_EnergyCostToPlay >= 1 && m_FlyingEnergyTarget != null && m_FlyingEnergyTarget.SpawnSpentItem();
        if (m_AnimationInProgress)
            AudioManager.Instance.PlaySound("event:/sfx/level_intro_screen/groceries_anim");
        else if (!StaysHidden && m_PlayTappedAction != null)
            StartTappedAction(m_PlayTappedAction);

        var player = PlayerDataController.Instance;
        var before = new EnergyBalance();
        before.Assign(player.GetEnergyBalance(EnergyType.Standard, updatePredictedBalance: true));
        if (m_OpenedForCookingVenue)
            TakePlay();
        else if (level.type != Level.LevelType.nip)
            player.ConsumeEnergy(EnergyType.Standard, m_EnergyCostToPlay);
        PendingLevelStartEvent.Post(true);
        // If a tutorial takes over, it starts the level itself.
        TutorialManager.Instance.TriggerVenueLevelTutorial(level.venueId, level.chapterId, level.id, out var takesOver);
        if (takesOver)
        {
            m_EnergyBeforeTutorial = before;
            return;
        }
        LevelConfigController.Instance.CallLevelStart(
            level.Path, player.BoostConsumer.SelectedItems, m_EventInstance,
            (_, answer) => OnLevelStartComplete((LevelStartResponse)answer),
            (_, _, _) => OnLevelStartFailed(before));
    }

    private void StartTappedAction(ExternalAction action)
    {
        m_AnimationInProgress = true;
        ProgressToasterController.Instance.InihibitToasters();
        action.StartAction(() =>
        {
            ProgressToasterController.Instance.AllowToasters();
            EndAnimation();
        });
    }

    private void OnLevelStartComplete(LevelStartResponse answer)
    {
        CompletedLevelStartEvent.Post(true);
        // The screen may have been released, if this is the response to a retry of a failed request.
        FreezeScreen();
        m_LevelStartResponse = answer;
        TryStartLevel();
    }

    /// <param name="before">Energy before the start. It is restored, so that regeneration continues from there.</param>
    private void OnLevelStartFailed(EnergyBalance before)
    {
        if (m_OpenedForCookingVenue)
            ReturnPlay();
        else
            PlayerDataController.Instance.UpdateEnergyBalance(EnergyType.Standard, before);
        CompletedLevelStartEvent.Post(false);
        m_AnimationInProgress = false;
        UnfreezeScreen();
    }

    private void ChangeToVenueSceneFailed()
    {
        UnfreezeScreen();
        CompletedLevelStartEvent.Post(false);
    }

    /// <summary>
    /// Handles a tutorial that was skipped or has failed before loading the venue. The level may already be paid for.
    /// </summary>
    private void OnTutorialFinished(GameEvent gameEvent)
    {
        if (m_EnergyBeforeTutorial is not { } before || SceneManager.Instance.IsTransitioning)
            return;
        m_EnergyBeforeTutorial = null;
        if (LevelConfigController.Instance.CurrentStartResponse is { } answer)
            OnLevelStartComplete(answer);
        else
            OnLevelStartFailed(before);
    }

    private void ListenForStart()
    {
        GameEventManager.AddObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
        SceneManager.Instance.OnStackModified += TryStartLevel;
        SceneManager.Instance.OnStackModified += ResumeLesson;
        LevelPackageConsumer<Boost>.OnItemsSelected += OnBoostsSelected;
        if (m_FlyingEnergyTarget != null)
            m_FlyingEnergyTarget.OnReachedTargetEvent += OnEnergyArrived;
        if (m_EnergyAnimation != null)
            m_EnergyAnimation.OnLabelEndedEvent += OnPlayAnimationEnded;
    }

    private void StopListeningForStart()
    {
        LevelPackageConsumer<Boost>.OnItemsSelected -= OnBoostsSelected;
        GameEventManager.RemoveObserver<OnTutorialFinishedEvent>(OnTutorialFinished);
        if (SceneManager.InstanceOrNull is { } scenes)
        {
            scenes.OnStackModified -= TryStartLevel;
            scenes.OnStackModified -= ResumeLesson;
        }
        if (m_FlyingEnergyTarget != null)
            m_FlyingEnergyTarget.OnReachedTargetEvent -= OnEnergyArrived;
        if (m_EnergyAnimation != null)
            m_EnergyAnimation.OnLabelEndedEvent -= OnPlayAnimationEnded;
    }

    private void OnEnergyArrived()
    {
        // Ignored if the request has failed in the meantime.
        if (m_AnimationInProgress
            && (m_EnergyAnimation == null || !m_EnergyAnimation.PlaySequence([kEnergyHitAnim, kEnergyFullAnim], false)))
            EndAnimation();
    }

    private void OnPlayAnimationEnded(CanvasFlashAnimController animation, string label)
    {
        if (label == kEnergyFullAnim)
            EndAnimation();
    }

    private void EndAnimation()
    {
        m_AnimationInProgress = false;
        TryStartLevel();
    }
}
