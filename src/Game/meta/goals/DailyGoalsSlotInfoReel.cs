using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows the current daily goal. When the goal changes, the panel spins like a slot machine reel, and the text is
/// replaced while it is unreadable. Durations are in seconds, speeds in turns per second.
/// </summary>
public sealed partial class DailyGoalsSlotInfoReel : Component
{
    private const float kReelFxIntroTime = 2;

    /// <summary>Time after the start at which the text is replaced.</summary>
    private const float kReelFxIntroDisplayStateSwitchoverTime = 1.9f;
    private const float kReelFxOutroTime = 3;
    private const float kReelFxAcceleration = 30;

    /// <summary>Fraction of the speed left after one second.</summary>
    private const float kReelFxFriction = 0.25f;

    /// <summary>Speed below which the reel is guided to the end of a turn.</summary>
    private const float kReelFxTerminateRevPerSec = 1;

    [Authored] internal Label m_GoalProgressText = null!;
    [Authored] internal FillBar m_GoalProgressBar = null!;
    [Authored] internal Label m_GoalDescText = null!;

    /// <summary>Picture beside the reel.</summary>
    [Authored] internal AsyncImageLAF? m_GoalPicture;
    [Authored] internal CanvasTransform m_ProgressCountContainer = null!;
    [Authored] internal CanvasTransform m_GoalSwapButton = null!;
    [Authored] internal GoalReward m_GoalReward = null!;

    /// <summary>Horizontal position of the progress when there is no button beside it.</summary>
    [Authored] internal float m_ProgressCountContainerCenteredXPos;

    private DisplayState m_NextDisplayState;
    private bool m_DidIntroDisplayStateSwitchover;
    private AudioEventInstance? m_ReelSfxLoop;
    private Vector3 m_ProgressCountContainerOrigPos;
    private EffectState m_ReelFxState;
    private float m_ReelFxCurStateTime;
    private float m_ReelFxVelocity;

    /// <summary>Fraction of a turn, from 0 to 1.</summary>
    private float m_ReelFxCurOffset;

    public enum EffectState
    {
        None,

        /// <summary>Accelerates.</summary>
        Intro,
        Outro,
    }

    /// <summary>True when the reel is fast enough to reach the end of a turn. A slower one just runs out.</summary>
    public bool ShouldBeginGuidingWheelToRestingPlace
    {
        get
        {
            const int steps = 30;
            var (travel, speed) = (0f, m_ReelFxVelocity);
            for (var i = 0; i < steps; i++, speed *= MathF.Pow(kReelFxFriction, 1f / steps))
                travel += speed / steps;
            return travel >= kReelFxTerminateRevPerSec;
        }
    }

    /// <summary>True while another screen covers the reel, which then keeps spinning.</summary>
    private bool IsHeld =>
        SceneManager.Instance.IsTransitioning || !SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene);

    /// <param name="immediateTransition">Skips the spin.</param>
    public void SetDisplayState(DisplayState state, bool immediateTransition)
    {
        m_NextDisplayState = state;
        if (immediateTransition)
        {
            UpdateDisplayFromState();
            EndReelFx();
            return;
        }
        BeginReelFx();
        m_ReelSfxLoop?.SetParameterValue("Anticipation", 0);
        m_ReelSfxLoop?.Start();
    }

    public void StopReelSpinSfx() => m_ReelSfxLoop?.Stop(0);

    protected override void Created()
    {
        m_ProgressCountContainerOrigPos = m_ProgressCountContainer.LocalPosition;
        m_ReelSfxLoop = AudioManager.Instance.PlaySound(
            "event:/sfx/general_ui/daily_goal_shuffle", startImmediately: false);
        GameEventManager.AddObserver<ProgressModalTabSwitchEvent>(OnTabSwitched);
        PrepareStage();
    }

    protected override void Frame()
    {
        if (m_ReelFxState != EffectState.None)
            UpdateReelFx(Runtime.Clock.FrameTime);
    }

    protected override void Destroyed()
    {
        GameEventManager.RemoveObserver<ProgressModalTabSwitchEvent>(OnTabSwitched);
        StopReelSpinSfx();
        DropStage();
    }

    private void OnTabSwitched(GameEvent gameEvent)
    {
        if (m_ReelSfxLoop is not null)
            m_ReelSfxLoop.Paused = !((ProgressModalTabSwitchEvent)gameEvent).isGoalTab;
    }

    private void UpdateDisplayFromState()
    {
        var state = m_NextDisplayState;
        m_GoalProgressText.Text = state.goalProgressLabel;
        m_GoalDescText.Text = state.goalDescLabel;
        GameObjectUtils.LazySetActive(m_GoalSwapButton, state.goalSwapButtonActive);
        m_ProgressCountContainer.LocalPosition = state.goalSwapButtonActive
            ? m_ProgressCountContainerOrigPos
            : m_ProgressCountContainerOrigPos with { X = m_ProgressCountContainerCenteredXPos };
        m_GoalReward.Show(state.goalRewardIcon, state.goalRewardAmount);
        m_GoalProgressBar.Share = state.goalShare;
        if (m_GoalPicture != null)
            m_GoalPicture.SetSpriteAsync(state.goalPicture);
    }

    private void BeginReelFx()
    {
        var rests = m_ReelFxState == EffectState.None;
        (m_DidIntroDisplayStateSwitchover, m_ReelFxCurStateTime) = (false, 0);
        m_ReelFxState = EffectState.Intro;
        if (rests)
            SetUpStage();
    }

    private void UpdateReelFx(float time)
    {
        m_ReelFxCurStateTime += time;
        if (m_ReelFxState == EffectState.Intro)
        {
            m_ReelFxVelocity += kReelFxAcceleration * time;
            if (!IsHeld && m_ReelFxCurStateTime >= kReelFxIntroTime)
            {
                (m_ReelFxState, m_ReelFxCurStateTime) = (EffectState.Outro, 0);
                UpdateDisplayFromState();
            }
            else if (!m_DidIntroDisplayStateSwitchover
                && m_ReelFxCurStateTime >= kReelFxIntroDisplayStateSwitchoverTime)
            {
                m_DidIntroDisplayStateSwitchover = true;
                UpdateDisplayFromState();
            }
        }
        else if (m_ReelFxCurStateTime >= kReelFxOutroTime)
        {
            EndReelFx();
            return;
        }

        var offset = m_ReelFxCurOffset + time * m_ReelFxVelocity;
        m_ReelFxVelocity *= MathF.Pow(kReelFxFriction, time);
        if (m_ReelFxState == EffectState.Outro && ShouldBeginGuidingWheelToRestingPlace)
        {
            // The picture is aligned with the panel only at the end of a turn.
            if (offset < 1)
                offset += time * (1 - offset) / (kReelFxOutroTime - m_ReelFxCurStateTime);
            if (offset >= 1)
            {
                EndReelFx();
                return;
            }
        }
        m_ReelFxCurOffset = offset % 1;
        ShowSpin();
    }

    private void EndReelFx()
    {
        if (m_ReelSfxLoop is not null)
        {
            m_ReelSfxLoop.Paused = false;
            m_ReelSfxLoop.SetParameterValue("Anticipation", 1);
            m_ReelSfxLoop.Stop(0.2f);
        }
        if (m_ReelFxState == EffectState.None)
            return;
        m_ReelFxState = EffectState.None;
        m_ReelFxCurStateTime = m_ReelFxVelocity = m_ReelFxCurOffset = 0;
        TakeDownStage();
    }

    /// <summary>Contents of the panel.</summary>
    /// <param name="goalShare">Progress of the goal, from 0 to 1.</param>
    public readonly record struct DisplayState(
        string goalProgressLabel,
        string goalDescLabel,
        bool goalSwapButtonActive,
        AssetInfo? goalRewardIcon,
        int goalRewardAmount,
        float goalShare,
        AssetInfo goalPicture);
}
