using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Continuing after a phase, by a tap anywhere or with one of two buttons.</remarks>
public abstract partial class Phase
{
    private const float WayOnPeak = 1.06f;

    private Tween? m_ReadingSequence;

    [Authored] internal Label m_TapToContinueLabel;
    /// <summary>The second leads back to the event that the level belongs to.</summary>
    [Authored] internal Button m_RetryButton, m_ContinueButton;

    /// <summary>Take the places of these two when the next level can follow at once, and outside of events.</summary>
    [Authored] internal Button m_NextButton, m_TownButton;

    /// <summary>Take their places when something can be built in town, which then comes first.</summary>
    [Authored] internal Button m_BuildButton, m_NextAfterBuildingButton;

    /// <summary>Always leads to the town, whatever else the buttons offer. Not shown in events.</summary>
    [Authored] internal Button m_CloseButton;

    /// <summary>Says so, unless another button does.</summary>
    [Authored] internal Label m_CloseLabel;

    [Authored] internal Label m_NextLabel, m_TownLabel, m_NextAfterBuildingLabel;

    /// <summary>The shift starts at once, so its price is on the button.</summary>
    [Authored] internal Label m_RetryPriceLabel;

    [Authored] internal float m_TapToContinueShowDelay = 1, m_TapToContinueDelayAfterTap = 1;
    [Authored] internal float m_TapToContinueShowScaleUpTime = 1, m_TapToContinueShowScaleDownTime = 1;
    [Authored] internal float m_TapToContinueHideScaleUpTime = 1, m_TapToContinueHideScaleDownTime = 1;

    [Authored] internal float m_ContinueButtonShowDelay = 1, m_ContinueButtonDelayAfterTap = 1;
    [Authored] internal float m_ContinueButtonShowScaleUpTime = 1, m_ContinueButtonShowScaleDownTime = 1;
    [Authored] internal float m_ContinueButtonHideScaleUpTime = 1, m_ContinueButtonHideScaleDownTime = 1;

    [Authored] internal float m_RetryButtonShowDelay = 1, m_RetryButtonDelayAfterTap = 1;
    [Authored] internal float m_RetryButtonShowScaleUpTime = 1, m_RetryButtonShowScaleDownTime = 1;
    [Authored] internal float m_RetryButtonHideScaleUpTime = 1, m_RetryButtonHideScaleDownTime = 1;

    /// <summary>Seconds after which a page ends by itself, unless the player taps before; null if it waits.</summary>
    protected virtual float? ReadingTime => null;

    /// <summary>Whether the page tells of something in town, so that a button has to lead there.</summary>
    protected virtual bool IsAboutTown => false;

    protected virtual bool ShouldShowRetryAndContinueButtons =>
        !IsInTutorial && (Outro.CanRetryLevel || Outro.NextLevel.IsDefined);

    /// <summary>Whether the words that ask for a tap can be read, though they may still be growing.</summary>
    private bool IsTapRequested =>
        !IsInTutorial && m_TapToContinueLabel.IsEnabled && m_TapToContinueLabel.SceneObject.IsActive;

    /// <summary>The second stands out.</summary>
    private (Button? Other, Button? Main) Buttons => Outro.CanBuild ? (m_NextAfterBuildingButton, m_BuildButton) : (
        LTEventUtils.GetLastLevelEventInstance() is null ? m_TownButton : m_ContinueButton,
        Outro.NextLevel.IsDefined ? m_NextButton : m_RetryButton);

    private Button? Close => LTEventUtils.GetLastLevelEventInstance() is null ? m_CloseButton : null;

    /// <summary>Shows the buttons or the hint to tap. The phase then waits for the player.</summary>
    protected void ShowWayOn(bool skip)
    {
        if (!ShouldShowRetryAndContinueButtons)
        {
            // A page that ends by itself doesn't ask for a click.
            m_TapToContinueLabel.IsEnabled = ReadingTime is null || IsInTutorial;
            Show(
                m_TapToContinueLabel, m_TapToContinueShowDelay,
                m_TapToContinueShowScaleUpTime, m_TapToContinueShowScaleDownTime);
            // There is nothing left to skip, so that a tap already leads on.
            IsWaitingForTap |= ReadingTime is not null && !IsInTutorial;
            WaitForReader();
            return;
        }
        var (other, main) = Buttons;
        NameNextLevel(m_NextLabel);
        NameNextLevel(m_NextAfterBuildingLabel);
        var leadsToStore = Outro.HasNewUpgrades && !IsAboutTown;
        m_TownLabel.Localize(leadsToStore ? "VenueStore:Open" : "Outro:ToTown");
        SceneNodeView.SetActive(m_CloseLabel, other != m_TownButton || leadsToStore);
        if (Outro.CanRetryLevel)
        {
            var price = LevelEnergyUtils.GetEnergyCostForLevel(LevelSelectionController.Instance.SelectedLevel);
            m_RetryPriceLabel.Text = $"{IconUtils.FormatInlineIconTag("energy")} {StringUtils.FormatNumber(price)}";
        }
        Show(
            other, m_ContinueButtonShowDelay,
            m_ContinueButtonShowScaleUpTime, m_ContinueButtonShowScaleDownTime);
        Show(main, m_RetryButtonShowDelay, m_RetryButtonShowScaleUpTime, m_RetryButtonShowScaleDownTime);
        Show(Close, m_RetryButtonShowDelay, m_RetryButtonShowScaleUpTime, m_RetryButtonShowScaleDownTime);

        void Show(Component? part, float delay, float up, float down) => new OutroPop(delay, up, down, WayOnPeak)
            .Show(part == null ? null : part.SceneObject, skip, OutroSounds.WayOnSlideIn, () => IsWaitingForTap = true);
    }

    private void WaitForReader()
    {
        if (ReadingTime is { } time)
            DoDelayTween(time, ref m_ReadingSequence, EndAfterReading);
    }

    private void EndAfterReading()
    {
        // A lesson leads on by itself, and another window may need the player first.
        if (IsInTutorial || !SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene))
            WaitForReader();
        else if (IsWaitingForTap && !IsEndingPhase)
            EndPhase();
    }

    /// <summary>The first level of a chapter is named by its chapter.</summary>
    internal static void NameNextLevel(Label label)
    {
        if (Outro.NextLevel is { levelId: 1 } next)
            label.Localize(
                "LevelIntroModal:ChapterTitle",
                StaticConfigController.Instance.GetCumulativeChapterNumber(next.venueId, next.chapterId));
        else
            label.Localize("Outro:Next");
    }

    protected void HideWayOn(bool skip)
    {
        Hide(
            m_TapToContinueLabel, m_TapToContinueDelayAfterTap,
            m_TapToContinueHideScaleUpTime, m_TapToContinueHideScaleDownTime);
        var (other, main) = Buttons;
        Hide(
            other, m_ContinueButtonDelayAfterTap,
            m_ContinueButtonHideScaleUpTime, m_ContinueButtonHideScaleDownTime);
        Hide(main, m_RetryButtonDelayAfterTap, m_RetryButtonHideScaleUpTime, m_RetryButtonHideScaleDownTime);
        Hide(Close, m_RetryButtonDelayAfterTap, m_RetryButtonHideScaleUpTime, m_RetryButtonHideScaleDownTime);

        void Hide(Component? part, float delay, float up, float down) =>
            new OutroPop(delay, up, down, WayOnPeak).Hide(part == null ? null : part.SceneObject, skip);
    }

    private void ListenToButtons(bool listens)
    {
        Button[] all =
        [
            m_RetryButton, m_ContinueButton, m_NextButton, m_TownButton, m_BuildButton, m_NextAfterBuildingButton,
            m_CloseButton,
        ];
        foreach (var button in all)
        {
            button.Clicked.RemoveAll();
            if (listens)
                button.Clicked.Add(() => Choose(button));
        }
    }

    private void Choose(Button button)
    {
        if (IsInputBlocked)
            return;
        (Outro.WillRetryLevel, Outro.WillPlayNextLevel) =
            (button == m_RetryButton, button == m_NextButton || button == m_NextAfterBuildingButton);
        (Outro.WillBuild, Outro.WillStayInTown) =
            (button == m_BuildButton, button == m_TownButton || button == m_BuildButton || button == m_CloseButton);
        Outro.HasClosedResult = button == m_CloseButton;
        Outro.WillSkipStore = button == m_CloseButton || button == m_TownButton && IsAboutTown;
        EndPhase();
    }
}
