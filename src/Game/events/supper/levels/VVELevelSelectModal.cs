using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Level select screen of a venue event: tables along a path, in front of a stage whose characters react to the
/// player's results.
/// </summary>
public sealed partial class VVELevelSelectModal : EventLevelSelectModal
{
    private const float SecondsUntilTutorial = 0.5f;
    private const float SecondsUntilClick = 0.25f;

    /// <summary>Time after a panel has come by itself in which a click on it was meant for what it covers.</summary>
    private const float SecondsUntilSeen = 0.4f;

    /// <summary>The same for a click beside it, which still reaches the buttons there.</summary>
    private const float SecondsUntilTint = 0.8f;

    /// <summary>Scroll speed in units per second at which the wheels are loudest.</summary>
    private const float FullSpeed = 1000;

    [Authored] internal SceneObject m_EventLevelSelectNodePrefabMilestone;

    /// <summary>Positions of the tables, in order.</summary>
    [Authored] internal SceneObject[] m_Places = [];

    /// <summary>Backdrop of the level panel.</summary>
    [Authored] internal SceneObject m_TintBG;
    [Authored] internal CanvasGroup m_TintRays;
    [Authored] internal Transform m_MainModal;

    /// <summary>Lies over the panel while clicks on it are ignored.</summary>
    [Authored] internal SceneObject m_PanelCover;

    /// <summary>Offset of the panel of a milestone, which has the leaderboard beside it.</summary>
    [Authored] internal Vector2 m_MainModalOffset = new(250, 0);

    /// <summary>Closes the whole event screen.</summary>
    [Authored] internal SceneObject m_CloseEventUIButton;

    /// <summary>Time or number of groups until the shift ends.</summary>
    [Authored] internal Label m_Length;

    /// <summary>Number of the player's spins, on the button of the prize wheels.</summary>
    [Authored] internal NotificationBadgeController m_WheelSpins;

    [Authored] internal BoostPackageSlot[] m_BoostPackageSlots = [];

    [Authored] internal SpendCurrencyTarget m_flyingEnergyTarget;

    /// <summary>Flash on the play button when the energy arrives.</summary>
    [Authored] internal CanvasFlashAnimController m_PlayButtonEnergyAnimation;

    [Authored] internal MarrowickUITimer m_TimerText;

    /// <summary>Carpet below the tables, which appears with them.</summary>
    [Authored] internal SceneObject m_Runner;

    private AudioEventInstance? m_TrollyWheelsAudioEvent;
    private bool m_AnimationInProgress;
    private bool m_ComesByItself;

    /// <summary>True while the panel of a table covers the others.</summary>
    public bool IsPanelOpen => m_TintBG.IsActive;

    /// <summary>
    /// Whether the next table is about to open by itself. Until then, a click may be meant for what has just closed.
    /// </summary>
    internal static bool IsAboutToGoOn => WayIn.GoesOn && Suggested.IsDefined;

    private protected override EnergyType EnergyType => EnergyType.Standard;

    private protected override Level.LevelType LevelType => Level.LevelType.vve;

    private LTEventInstanceVVE? VenueEvent => m_EventInstance as LTEventInstanceVVE;

    /// <param name="comingFromMapButtonClick">Whether the player tapped the house in town.</param>
    /// <param name="autoSelectSuggestedLevel">Goes straight on to the suggested level.</param>
    public static void SetWayIn(bool comingFromMapButtonClick, bool autoSelectSuggestedLevel) =>
        (WayIn.ComesFromTown, WayIn.GoesOn) = (comingFromMapButtonClick, autoSelectSuggestedLevel);

    /// <summary>Call after selecting a table whose panel the player has not asked for.</summary>
    internal void ExpectPanel() => m_ComesByItself = true;

    public void OnCloseButtonPressed() => OnCloseButton();

    /// <summary>Returns to the tables.</summary>
    public void CloseLevelIntroModal()
    {
        if (TutorialUtils.IsOdalieVaultEventTutorialActive() || IsScreenFreezing)
            return;
        GameObjectUtils.LazySetActive(m_TintBG, false);
        AnimateModalOut();
        m_SelectedLevelPath = LevelPath.Undefined;
    }

    public void OnLeaderBoardButtonClicked() => VVELeaderboardModal.Open(m_EventInstance);

    public void OnGGWButtonClicked()
    {
        GGWUtils.ReturnsToVVE = true;
        // At once, before a scene of the story can begin in town, which would close the wheels again.
        DeepLinkHelper.NavigateToMapAndRemovePopups(static _ => GGWUtils.OpenGGWTabs(null));
    }

    /// <summary>Called when the level panel has slid in. A milestone shows its leaderboard.</summary>
    public void OnModalInCompletedVVE()
    {
        AudioManager.Instance.PlaySound("event:/sfx/vVE_SFX/SFX_LevelUp");
        if (!m_ComesByItself)
            GameObjectUtils.LazySetActive(m_CloseEventUIButton, false);
        if (VenueEvent?.IsMilestoneLevel(m_SelectedLevelPath) == true)
            OnModalInComplete();
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.OdalieVaultLevelIntroLoaded);
    }

    public void OnModalOutCompletedVVE() => GameObjectUtils.LazySetActive(m_CloseEventUIButton, true);

    public override void OnAddEnergyButtonClicked() => ShowOutOfEnergyModal();

    protected override void Enabled()
    {
        base.Enabled();
        GameEventManager.AddObserver<AutoDismissEventUI>(OnAutoDismiss);
        LeaderboardModal.leaderboardIconChangedEvent += OnLeaderboardIconChanged;
        m_flyingEnergyTarget.OnReachedTargetEvent += OnEnergyArrived;
        m_PlayButtonEnergyAnimation.OnLabelEndedEvent += OnEnergyAnimationEnded;
    }

    protected override void Started()
    {
        base.Started();
        m_WheelSpins.NotificationCountDeterminer = GGWUtils.GetAllWheelSpins;
        UpdateSpineBGAnimation();
        GoIdle();
    }

    protected override void Frame()
    {
        base.Frame();
        var speed = Math.Min(m_EventLevelSelectScrollRect.Velocity.Length() / FullSpeed, 1);
        if (speed <= 0.01f)
        {
            StopWheels();
            return;
        }
        m_TrollyWheelsAudioEvent ??= AudioManager.Instance.PlaySound("event:/sfx/vVE_SFX/SFX_TrolleyWheels");
        m_TrollyWheelsAudioEvent?.SetParameterValue("Speed", Math.Min(1 - speed, 0.8f));
    }

    protected override void Disabled()
    {
        base.Disabled();
        StopWheels();
        StopBuzz();
        SetWayIn(false, false);
        GameEventManager.RemoveObserver<AutoDismissEventUI>(OnAutoDismiss);
        LeaderboardModal.leaderboardIconChangedEvent -= OnLeaderboardIconChanged;
        m_flyingEnergyTarget.OnReachedTargetEvent -= OnEnergyArrived;
        m_PlayButtonEnergyAnimation.OnLabelEndedEvent -= OnEnergyAnimationEnded;
    }

    private protected override void ShowEvent(LTEvent ltEvent)
    {
        base.ShowEvent(ltEvent);
        m_TimerText.PopulateDurationInSeconds(m_EventInstance!.GetTimeLeft(Now));
    }

    /// <summary>Selects nothing, so that the player chooses.</summary>
    private protected override void SelectValidLevelAtStart() => m_SelectedLevelPath = LevelPath.Undefined;

    private protected override void SpawnLevelNodes()
    {
        if (VenueEvent is not { } instance)
            return;
        m_Runner.IsActive = true;
        foreach (var (i, (level, place)) in instance.GetAllLevelsInEvent().Zip(m_Places).Index())
        {
            var template = instance.IsFillerLevel(level) ? m_EventLevelSelectNodePrefab : m_EventLevelSelectNodePrefabMilestone;
            var node = template.CopyUnder(place);
            node.Name += $"{i + 1}";
            PopulateLevelSelectNode(node, level);
        }
        RefreshRanks();
        After(SecondsUntilTutorial, static () =>
            TutorialManager.Instance.PerformTutorialAction(TutorialActionType.OdalieVaultLevelSelectLoaded));
    }

    private protected override void PopulateLevelSelectNode(SceneObject eventLevelSelectNodeInstance, LevelPath level)
    {
        AddNode(eventLevelSelectNodeInstance, level);
        TryGiveRewardsForLevel(level, hasReward =>
        {
            if (!hasReward || !Live.Exists(this))
                return;
            // The click that has ended the display may be for another table or screen.
            if (RewardsModal.IsLeftByClickBelow)
                After(SecondsUntilClick, () =>
                {
                    WayIn.GoesOn &= SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene)
                        && !SceneManager.Instance.IsTransitioning;
                    SetSelectedNextSuggestedLevel();
                });
            else
                SetSelectedNextSuggestedLevel();
        });
    }

    /// <summary>Empty because the tables do not scroll.</summary>
    private protected override void UpdateLevelNodes() { }

    private protected override void ToggleAccordingNewLevelSelection(LevelPath levelPath)
    {
        m_ComesByItself = false;
        if (m_LevelSelectNodes.TryGetValue(levelPath, out var node))
            node.SetSelected(true, useFade: true, animateVenueImage: true);
    }

    private protected override void UpdateScoreToBeat()
    {
        base.UpdateScoreToBeat();
        if (LTEventUtils.HasPassedEventLevel(m_EventInstance, m_SelectedLevelPath))
            return;
        m_ScoreToBeatName!.Localize("supper:goal");
        m_PPTargetText.Text = StringUtils.FormatNumber(LTEventUtils.GetTargetForCurrentLevel());
    }

    private protected override void UpdateSelected()
    {
        base.UpdateSelected();
        var level = StaticConfigController.Instance.GetLevelById(m_SelectedLevelPath);
        var length = EndConditionUtils.GetEndConditionTargetForLevel(level);
        if (EndConditionUtils.GetEndConditionTypeForLevel(level) == Level.EndConditionType.seconds)
            m_Length.Localize("supper:time", [$"{length / 60}:{length % 60:D2}"]);
        else
            m_Length.Localize("supper:groups", [StringUtils.FormatNumber(length)]);
    }

    private protected override void UpdateLevelNumberText() =>
        WriteNumber(VenueEvent?.GetLevelNumberOfSequence(m_SelectedLevelPath) ?? -1, "supper:number");

    private protected override void AnimateModalIn()
    {
        // Leaves room for the leaderboard from the start: a panel that moves later escapes the player's click.
        m_MainModal.LocalPosition = VenueEvent?.IsMilestoneLevel(m_SelectedLevelPath) == true
            ? new Vector3(m_MainModalOffset, 0)
            : Vector3.Zero;
        GameObjectUtils.LazySetActive(m_TintBG, true);
        m_TintRays.TakesRays = !m_ComesByItself;
        m_PanelCover.IsActive = m_ComesByItself;
        if (m_ComesByItself)
        {
            After(SecondsUntilSeen, () => m_PanelCover.IsActive = false);
            After(SecondsUntilTint, () =>
            {
                m_TintRays.TakesRays = true;
                GameObjectUtils.LazySetActive(m_CloseEventUIButton, !IsPanelOpen);
            });
        }
        WayIn.GoesOn = false;
        base.AnimateModalIn();
        foreach (var slot in m_BoostPackageSlots.Where(static slot => slot.SceneObject.IsActive))
            slot.BeginAnew();
    }

    private protected override void CallLevelInit(LevelPath levelPath) =>
        LevelConfigController.Instance.CallVVELevelInit(
            levelPath, LevelType, m_EventInstance, OnLevelInit, OnLevelInitFailed);

    private protected override void AnimateEnergyOnPlay(int energyCost)
    {
        m_AnimationInProgress = energyCost > 0 && m_flyingEnergyTarget.SpawnSpentItem();
        if (m_AnimationInProgress)
            AudioManager.Instance.PlaySound("event:/sfx/level_intro_screen/groceries_anim");
    }

    private protected override void TryStartLevel()
    {
        if (!m_AnimationInProgress)
            base.TryStartLevel();
    }

    private protected override void ShowOutOfEnergyModal() => OutOfEnergyModal.Show(
        OutOfEnergyModal.OutOfEnergyType.VVE, OutOfEnergyModal.EnergyPurchaseContext.OutOfEnergy, m_EventInstance, null);

    private protected override void StoreButtonOpenProcess()
    {
        if (!TutorialUtils.IsOdalieVaultEventTutorialActive())
            base.StoreButtonOpenProcess();
    }

    private protected override void AnimateDismissModal()
    {
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
        OnOutroComplete();
    }

    private void OnEnergyArrived()
    {
        if (!m_PlayButtonEnergyAnimation.PlaySequence([LevelIntro.kEnergyHitAnim, LevelIntro.kEnergyFullAnim], false))
            EndEnergyAnimation();
    }

    private void OnEnergyAnimationEnded(CanvasFlashAnimController animation, string label)
    {
        if (label == LevelIntro.kEnergyFullAnim)
            EndEnergyAnimation();
    }

    private void EndEnergyAnimation()
    {
        m_AnimationInProgress = false;
        TryStartLevel();
    }

    private void OnAutoDismiss(GameEvent e) => DismissModal();

    private void OnLeaderboardIconChanged(bool needsRefresh)
    {
        foreach (var node in m_LevelSelectNodes.Values.OfType<VVELevelSelectNode>())
            node.FetchAndSetPlayerIcon(needsRefresh);
    }

    private void StopWheels()
    {
        m_TrollyWheelsAudioEvent?.DoStop();
        m_TrollyWheelsAudioEvent = null;
    }

    private void After(float seconds, Action step) =>
        new Sequence().AppendInterval(seconds).BoundTo(this).OnEnd(step);

    /// <summary>How the player opened this screen.</summary>
    private static class WayIn
    {
        public static bool ComesFromTown { get => Now.ComesFromTown; set => Now.ComesFromTown = value; }

        public static bool GoesOn { get => Now.GoesOn; set => Now.GoesOn = value; }

        private static Values Now => GameState.Of<Values>();

        private sealed class Values
        {
            public bool ComesFromTown, GoesOn;
        }
    }
}
