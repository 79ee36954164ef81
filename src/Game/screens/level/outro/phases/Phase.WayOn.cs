using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// Continuing after a phase, by a tap anywhere or with buttons. On the left is always the way to the town, or back to the
/// event that the level belongs to; on the right always the next shift; between them the upgrades that can be bought before.
/// </remarks>
public abstract partial class Phase
{
    private const float WayOnPeak = 1.06f;

    private Tween? m_ReadingSequence;

    [Authored] internal Label m_TapToContinueLabel;
    /// <summary>On the left. The first leads back to the event.</summary>
    [Authored] internal Button m_ContinueButton, m_TownButton;

    /// <summary>On the left instead, if something can be built in town.</summary>
    [Authored] internal Button m_BuildButton;

    /// <summary>In the middle, if the venue's store has something new. The second leaves room for building.</summary>
    [Authored] internal Button m_UpgradesButton, m_UpgradesAfterBuildingButton;

    /// <summary>On the right. The last is less conspicuous, since building comes first.</summary>
    [Authored] internal Button m_RetryButton, m_NextButton, m_NextAfterBuildingButton;

    /// <summary>Leads to the town, too. Not shown in events.</summary>
    [Authored] internal Button m_CloseButton;

    [Authored] internal Label m_BuildLabel, m_NextLabel, m_NextAfterBuildingLabel;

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

    protected virtual bool ShouldShowRetryAndContinueButtons =>
        !IsInTutorial && (Outro.CanRetryLevel || Outro.NextLevel.IsDefined);

    /// <summary>Whether the words that ask for a tap can be read, though they may still be growing.</summary>
    private bool IsTapRequested =>
        !IsInTutorial && m_TapToContinueLabel.IsEnabled && m_TapToContinueLabel.SceneObject.IsActive;

    private static bool IsInEvent => LTEventUtils.GetLastLevelEventInstance() is not null;

    private Button Left => Outro.CanBuild ? m_BuildButton : IsInEvent ? m_ContinueButton : m_TownButton;

    private Button? Middle =>
        !Outro.HasNewUpgrades ? null : Outro.CanBuild ? m_UpgradesAfterBuildingButton : m_UpgradesButton;

    private Button Right =>
        !Outro.NextLevel.IsDefined ? m_RetryButton : Outro.CanBuild ? m_NextAfterBuildingButton : m_NextButton;

    private Button? Close => IsInEvent ? null : m_CloseButton;

    /// <summary>Shows the buttons or the hint to tap. The phase then waits for the player.</summary>
    protected void ShowWayOn(bool skip)
    {
        if (!ShouldShowRetryAndContinueButtons)
        {
            // Nobody could read it on a page that ends by itself.
            m_TapToContinueLabel.IsEnabled = ReadingTime is null || IsInTutorial;
            Show(
                m_TapToContinueLabel, m_TapToContinueShowDelay,
                m_TapToContinueShowScaleUpTime, m_TapToContinueShowScaleDownTime);
            // There is nothing left to skip, so that a tap already leads on.
            IsWaitingForTap |= ReadingTime is not null && !IsInTutorial;
            WaitForReader();
            return;
        }
        m_BuildLabel.Localize(QuestUtils.CanOpenNextBuilding() ? "Outro:Build" : "ChapterMenu:ToQuests");
        NameNextLevel(m_NextLabel);
        NameNextLevel(m_NextAfterBuildingLabel);
        if (Outro.CanRetryLevel)
        {
            var price = LevelEnergyUtils.GetEnergyCostForLevel(LevelSelectionController.Instance.SelectedLevel);
            m_RetryPriceLabel.Text = $"{IconUtils.FormatInlineIconTag("energy")} {StringUtils.FormatNumber(price)}";
        }
        Show(Left, m_ContinueButtonShowDelay, m_ContinueButtonShowScaleUpTime, m_ContinueButtonShowScaleDownTime);
        Show(Middle, m_ContinueButtonShowDelay, m_ContinueButtonShowScaleUpTime, m_ContinueButtonShowScaleDownTime);
        Show(Right, m_RetryButtonShowDelay, m_RetryButtonShowScaleUpTime, m_RetryButtonShowScaleDownTime);
        Show(Close, m_RetryButtonShowDelay, m_RetryButtonShowScaleUpTime, m_RetryButtonShowScaleDownTime);

        void Show(Component? part, float delay, float up, float down) => new OutroPop(delay, up, down, WayOnPeak)
            .Show(part == null ? null : part.SceneObject, skip, OutroSounds.WayOnSlideIn, () => IsWaitingForTap = true);
    }

    /// <summary>Starts or restarts the time for reading.</summary>
    private void WaitForReader()
    {
        if (ReadingTime is { } time)
            DoDelayTween(time, ref m_ReadingSequence, EndAfterReading);
    }

    private void EndAfterReading()
    {
        // A lesson leads on by itself, and another window may need the player first.
        if (IsInTutorial || !IsSettled || !SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene))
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
        foreach (var button in (Button?[])[Left, Middle])
        {
            Hide(
                button, m_ContinueButtonDelayAfterTap,
                m_ContinueButtonHideScaleUpTime, m_ContinueButtonHideScaleDownTime);
        }
        Hide(Right, m_RetryButtonDelayAfterTap, m_RetryButtonHideScaleUpTime, m_RetryButtonHideScaleDownTime);
        Hide(Close, m_RetryButtonDelayAfterTap, m_RetryButtonHideScaleUpTime, m_RetryButtonHideScaleDownTime);

        void Hide(Component? part, float delay, float up, float down) =>
            new OutroPop(delay, up, down, WayOnPeak).Hide(part == null ? null : part.SceneObject, skip);
    }

    protected void GoToStore() => Choose(m_UpgradesButton);

    private void ListenToButtons(bool listens)
    {
        Button[] all =
        [
            m_ContinueButton, m_TownButton, m_BuildButton, m_UpgradesButton, m_UpgradesAfterBuildingButton,
            m_RetryButton, m_NextButton, m_NextAfterBuildingButton, m_CloseButton,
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
        (Outro.WillRetryLevel, Outro.WillPlayNextLevel) =
            (button == m_RetryButton, button == m_NextButton || button == m_NextAfterBuildingButton);
        Outro.WillBuild = button == m_BuildButton;
        Outro.WillVisitStore = button == m_UpgradesButton || button == m_UpgradesAfterBuildingButton;
        Outro.WillSkipStore = button == m_TownButton || button == m_CloseButton;
        Outro.WillStayInTown = Outro.WillSkipStore || Outro.WillBuild || Outro.WillVisitStore;
        Outro.HasClosedResult = button == m_CloseButton;
        EndPhase();
    }
}
