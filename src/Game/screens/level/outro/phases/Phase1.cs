using Marrowick.Engine;
using static Marrowick.Game.LevelOutroController;

namespace Marrowick.Game;

/// <summary>Shows the result of the level: the stars fill one after the other, and the heroine reacts.</summary>
public sealed partial class Phase1 : Phase
{
    /// <summary>
    /// Seconds without input at the start, so that taps still meant for the tables do not skip the stars.
    /// </summary>
    private const float InputBlockTime = 0.8f;

    /// <summary>States: "Default" and "Event".</summary>
    [Authored] internal Animator? m_LabelVariantsAnimator;

    private OutroPimsyState m_PimsyScoreState;

    /// <summary>False when there are rewards, since the buttons then appear after those.</summary>
    protected override bool ShouldShowRetryAndContinueButtons =>
        base.ShouldShowRetryAndContinueButtons && !Outro.GetAreThereAnyRewards();

    /// <summary>
    /// The stars are still there on the page of the rewards, but not what a cooking shift has brought, nor points and place
    /// in an event. After a table of the supper club, the leaderboard tells the place.
    /// </summary>
    protected override float? ReadingTime =>
        !Outro.GetAreThereAnyRewards() || CookingUtils.IsInCookingLevel() ? null
        : LTEventUtils.GetLastLevelEventInstance() is null ? 0.9f
        : IsPlaceOnLeaderboard ? 1.8f
        : null;

    private static bool IsQuickPlay =>
        LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.infinite;

    private static bool IsProjectPointsWinCondition =>
        Outro.WinCondition is { conditionType: Level.WinConditionType.ProjectPoints };

    public override void StartPhase(Action phaseFinishedCallback)
    {
        base.StartPhase(phaseFinishedCallback);
        GameObjectUtils.LazySetActive([.. m_StatusLabelNodes, m_EarnToNextStarNode], false);
        m_PimsyScoreState = OutroPimsyState.None;
        if (Character != null)
        {
            Character.SetToOffscreen();
            // The backdrop has to cover the venue first, in which the same figure stands.
            Character.MoveIn(skip: false, null, OutroBackdrop.FadeInTime);
        }
        ShowCurrencyHUD(skip: false);
        if (m_LabelVariantsAnimator != null)
            m_LabelVariantsAnimator.Play(IsProjectPointsWinCondition ? "Event" : "Default");
        SetupPackAndSave();
        ConfigureStars();
        DoDelayTween(m_StarShowAfterPimsyDelay, ref m_WaitForNextStarSequence, () =>
            ShowStars(() => ProcessStarsOrProgressBar(() => ShowResults(skip: false))));
        ShowEarnedText(skip: false);
        AddInputBlocker(InputBlockTime);
    }

    public override void EndPhase()
    {
        var skip = IsEndingPhase;
        HideStars(skip);
        HideTexts(skip);
        HideWayOn(skip);
        if (!skip)
        {
            if (Stars.Any(static star => star.StateType == SingleStar.EarnStateType.JustEarned))
                m_EndPhaseDelayTime += SingleStar.EarnedCheckMarkAnimTime;
            SetPimsyState(OutroPimsyState.WaitForRewards);
            AudioManager.Instance.PlaySound(OutroSounds.EndOfPhase1);
        }
        base.EndPhase();
        if (!skip && IsSkipped)
            EndPhase();
    }

    public override void OnScreenTap()
    {
        if (Character != null || HasCharacterError)
            base.OnScreenTap();
    }

    protected override void SkipToEnd()
    {
        SkipStars();
        ShowCurrencyHUD(skip: true);
        ShowEarnedText(skip: true);
        ShowResults(skip: true);
        if (m_VaultPig.SceneObject.IsActiveInTree)
            m_VaultPig.Refresh();
    }

    private void ShowResults(bool skip)
    {
        if (m_PimsyScoreState == OutroPimsyState.None)
            UpdatePimsyToWinConditionsMet(skip);
        ShowWayOn(skip);
        ShowStatusText(skip);
        ShowEarnToNextGoalText(skip);
        ShowHighScoreNode(skip);
    }

    private void UpdatePimsyToWinConditionsMet(bool skip)
    {
        if (Character != null)
            Character.MoveIn(skip: true, null);
        if (skip)
        {
            SetPimsyState(OutroPimsyState.Idle);
            return;
        }
        SetPimsyState(Outro.GetPimsyStateForWinConditionsMet(), _ =>
        {
            if (!IsEndingPhase)
                SetPimsyState(OutroPimsyState.Idle);
        });
    }

    private void SetPimsyState(OutroPimsyState state, Action<string>? onPlayed = null)
    {
        m_PimsyScoreState = state;
        if (Character != null)
            Character.SetPimsyState(state, onPlayed);
    }
}
