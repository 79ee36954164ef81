using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Continuing after a phase, by a tap anywhere or with one of two buttons.</remarks>
public abstract partial class Phase
{
    private const float WayOnPeak = 1.25f;

    [Authored] internal Label? m_TapToContinueLabel;
    [Authored] internal Button? m_RetryButton, m_ContinueButton;

    [Authored] internal float m_TapToContinueShowDelay = 1, m_TapToContinueDelayAfterTap = 1;
    [Authored] internal float m_TapToContinueShowScaleUpTime = 1, m_TapToContinueShowScaleDownTime = 1;
    [Authored] internal float m_TapToContinueHideScaleUpTime = 1, m_TapToContinueHideScaleDownTime = 1;

    [Authored] internal float m_ContinueButtonShowDelay = 1, m_ContinueButtonDelayAfterTap = 1;
    [Authored] internal float m_ContinueButtonShowScaleUpTime = 1, m_ContinueButtonShowScaleDownTime = 1;
    [Authored] internal float m_ContinueButtonHideScaleUpTime = 1, m_ContinueButtonHideScaleDownTime = 1;

    [Authored] internal float m_RetryButtonShowDelay = 1, m_RetryButtonDelayAfterTap = 1;
    [Authored] internal float m_RetryButtonShowScaleUpTime = 1, m_RetryButtonShowScaleDownTime = 1;
    [Authored] internal float m_RetryButtonHideScaleUpTime = 1, m_RetryButtonHideScaleDownTime = 1;

    protected virtual bool ShouldShowRetryAndContinueButtons => !IsInTutorial && Outro.CanRetryLevel;

    /// <summary>Shows the buttons or the hint to tap. The phase then waits for the player.</summary>
    protected void ShowWayOn(bool skip)
    {
        if (!ShouldShowRetryAndContinueButtons)
        {
            Show(
                m_TapToContinueLabel, m_TapToContinueShowDelay,
                m_TapToContinueShowScaleUpTime, m_TapToContinueShowScaleDownTime);
            return;
        }
        Show(
            m_ContinueButton, m_ContinueButtonShowDelay,
            m_ContinueButtonShowScaleUpTime, m_ContinueButtonShowScaleDownTime);
        Show(m_RetryButton, m_RetryButtonShowDelay, m_RetryButtonShowScaleUpTime, m_RetryButtonShowScaleDownTime);

        void Show(Component? part, float delay, float up, float down) => new OutroPop(delay, up, down, WayOnPeak)
            .Show(part == null ? null : part.SceneObject, skip, OutroSounds.WayOnSlideIn, () => IsWaitingForTap = true);
    }

    protected void HideWayOn(bool skip)
    {
        Hide(
            m_TapToContinueLabel, m_TapToContinueDelayAfterTap,
            m_TapToContinueHideScaleUpTime, m_TapToContinueHideScaleDownTime);
        Hide(
            m_ContinueButton, m_ContinueButtonDelayAfterTap,
            m_ContinueButtonHideScaleUpTime, m_ContinueButtonHideScaleDownTime);
        Hide(m_RetryButton, m_RetryButtonDelayAfterTap, m_RetryButtonHideScaleUpTime, m_RetryButtonHideScaleDownTime);

        void Hide(Component? part, float delay, float up, float down) =>
            new OutroPop(delay, up, down, WayOnPeak).Hide(part == null ? null : part.SceneObject, skip);
    }

    private void ListenToButtons(bool listens)
    {
        Listen(m_RetryButton, willRetry: true);
        Listen(m_ContinueButton, willRetry: false);

        void Listen(Button? button, bool willRetry)
        {
            if (button == null)
                return;
            button.Clicked.RemoveAll();
            if (listens)
                button.Clicked.Add(() => Choose(willRetry));
        }
    }

    private void Choose(bool willRetry)
    {
        if (IsInputBlocked)
            return;
        Outro.WillRetryLevel = willRetry;
        EndPhase();
    }
}
