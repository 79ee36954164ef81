using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Table on the path of a venue event, with a picture of the venue under its cover. Milestones are larger and open some
/// time after the levels before them.
/// </summary>
public sealed partial class VVELevelSelectNode : EventLevelSelectNode
{
    /// <summary>Bundle with a picture of each venue.</summary>
    internal const string UIBundle = "bundle_vve_ui";

    private const float SecondsUntilVenue = 0.5f;

    /// <summary>Time in which the cover of a milestone rises before its panel hides it.</summary>
    private const float SecondsToUncover = 1;

    /// <summary>Cover of the table and its opening animation.</summary>
    [Authored] internal SkeletonGraphic levelAnimator;

    /// <summary>Layer in front of the picture.</summary>
    [Authored] internal SkeletonGraphic? m_FrontLayerAnimation;
    [Authored] internal AsyncImageLAF venueImage;

    /// <summary>Lock on a closed table.</summary>
    [Authored] internal SceneObject? m_OdalieFace;

    /// <summary>Nell's head on the next level.</summary>
    [Authored] internal SceneObject m_PimsyHead;

    /// <summary>What the next level needs.</summary>
    [Authored] internal Label m_Goal;
    [Authored] internal SceneObject? m_Tick;

    /// <summary>Button on a level that is already won.</summary>
    [Authored] internal SceneObject m_Again;

    /// <summary>Text of that button: the player's best result.</summary>
    [Authored] internal Label m_Best;
    [Authored] internal SceneObject? m_Confetti;
    [Authored] internal Image? m_PlayerIcon;

    /// <summary>Countdown of a milestone.</summary>
    [Authored] internal MarrowickUITimer? m_UnlockTimer;

    private bool m_IsMilestoneLevel;

    /// <summary>True when only the countdown still locks the level.</summary>
    private bool m_PreviousLevelsPlayed;

    private bool m_HasPassedLevel;

    /// <summary>Whether the player is on the way to this level and only the countdown keeps it shut.</summary>
    private bool m_IsWanted;

    private bool m_IsCovered = true;
    private double m_UncoverTime;

    /// <summary>True while the milestone can be waited for or bought.</summary>
    public bool IsWaiting { get; private set; }

    private static VVELevelSelectModal? Screen => EventLevelSelectModal.CurrentInstance as VVELevelSelectModal;

    private static bool IsAnyPanelOpen => Screen != null && Screen.IsPanelOpen;

    /// <summary>Whether the player does nothing else.</summary>
    private bool IsFree => SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene) && !IsAnyPanelOpen;

    private TimeSpan UnlockTimeout => (m_EventInstance?.GetStateForLevel(m_LevelPath)?.unlockTimeForMilestoneLevel ?? default) - Now;

    private string Size => m_IsMilestoneLevel ? "Big" : "Small";

    public override void Populate(LTEventInstance eventInstance, LevelPath levelPath)
    {
        base.Populate(eventInstance, levelPath);
        if (m_UnlockTimer != null)
            m_UnlockTimer.OnTimerExpiredEvent += () =>
            {
                InitData(selected: true, animateVenueIcon: true);
                // Something else may be open by now.
                if (m_IsWanted && !IsWaiting && IsFree)
                    OpenWhenReady();
            };
        InitData(selected: false, animateVenueIcon: false);
    }

    /// <summary>Updates the state of the level.</summary>
    public void InitData(bool selected, bool animateVenueIcon)
    {
        if (m_EventInstance is not LTEventInstanceVVE instance)
            return;
        m_IsMilestoneLevel = instance.IsMilestoneLevel(m_LevelPath);
        m_PreviousLevelsPlayed = instance.IsEventLevelUnlocked(m_LevelPath);
        m_HasPassedLevel = LTEventUtils.HasPassedEventLevel(instance, m_LevelPath);
        IsWaiting = m_IsMilestoneLevel && m_PreviousLevelsPlayed && UnlockTimeout > TimeSpan.Zero;
        m_LevelUnlocked = m_PreviousLevelsPlayed && !IsWaiting;
        if (m_UnlockTimer != null && IsWaiting)
            m_UnlockTimer.PopulateDurationInSeconds(UnlockTimeout.TotalSeconds);
        else if (m_UnlockTimer != null)
            m_UnlockTimer.Stop();
        SetSelected(selected, useFade: false, animateVenueIcon);
    }

    public override void SetSelected(bool selected, bool useFade, bool animateVenueImage)
    {
        SetNodeVisibility(m_RankedSelectedBase, selected && m_LevelUnlocked && !m_HasPassedLevel, useFade ? 0.1f : 0);
        // A countdown replaces the lock, since nothing is left to do for it.
        GameObjectUtils.LazySetActive(m_OdalieFace, !m_LevelUnlocked && !IsWaiting);
        GameObjectUtils.LazySetActive(m_Tick, m_HasPassedLevel);
        ShowPoints();
        var isOpen = (animateVenueImage || m_LevelUnlocked) && (selected || m_HasPassedLevel);
        var isNext = isOpen && m_LevelUnlocked && !m_HasPassedLevel;
        GameObjectUtils.LazySetActive(m_PimsyHead, isNext);
        if (!isOpen || !m_LevelUnlocked)
            Cover();
        else if (m_HasPassedLevel)
            ShowPassed();
        else if (m_IsCovered)
            Uncover(animateVenueImage && m_LevelUnlocked);
    }

    /// <summary>
    /// Opens the level's panel once it is uncovered and the countdown is over, unless the player does something else then.
    /// </summary>
    internal void OpenWhenReady()
    {
        m_IsWanted = IsWaiting;
        if (m_IsWanted)
            return;
        var rest = m_UncoverTime + SecondsToUncover - Runtime.Clock.RealTime;
        // The player who tries again has seen the cover rise before.
        if (!m_IsMilestoneLevel || rest <= 0 || LevelSelectionController.Instance.LastLevelPlayed.path == m_LevelPath)
            OpenByItself();
        else
            new Sequence().AppendInterval((float)rest).BoundTo(this).OnEnd(() =>
            {
                if (IsFree)
                    OpenByItself();
            });
    }

    /// <summary>Gives the selected table the object name that the tutorial looks for.</summary>
    public void RegisterForRenamingSelected() =>
        GameEventManager.AddObserver<VVEMilestoneUnlockTutorialRenameEvent>(RenameSelected);

    public void UnregisterForRenamingSelected() =>
        GameEventManager.RemoveObserver<VVEMilestoneUnlockTutorialRenameEvent>(RenameSelected);

    protected override void Destroyed() => UnregisterForRenamingSelected();

    private protected override string GetNumber() =>
        $"{(m_EventInstance as LTEventInstanceVVE)?.GetLevelNumberOfSequence(m_LevelPath)}";

    private void RenameSelected(GameEvent e)
    {
        var name = ((VVEMilestoneUnlockTutorialRenameEvent)e).selectedName;
        m_RankedSelectedBase.Name = name;
        SceneObject.Name = $"{name}_Parent";
        UnregisterForRenamingSelected();
    }

    private void OpenByItself()
    {
        OnEventLevelClicked();
        if (Screen != null)
            Screen.ExpectPanel();
    }

    private void ShowPoints()
    {
        m_Again.IsActive = m_HasPassedLevel;
        if (m_HasPassedLevel)
            m_Best.Text = IconUtils.FormatInlineIconTag("again")
                + FormatPoints(m_EventInstance!.GetStateForLevel(m_LevelPath)!.baseScore);
        else if (LTEventUtils.GetLevelById(m_EventInstance, m_LevelPath)?.winConditions is [var goal, ..])
            m_Goal.Text = FormatPoints(goal.target);
    }

    private string FormatPoints(long amount) => IconUtils.FormatAmountWithInlineIconTag(
        IconUtils.GetIconIdForCurrencyWithId(m_EventInstance!.ltEvent!.currencyId), amount);

    private void Cover()
    {
        m_IsCovered = true;
        // The dome of a milestone is of glass.
        ShowVenue(m_IsMilestoneLevel ? 1 : 0);
        Play(levelAnimator, $"Closed_{Size}");
        Play(m_FrontLayerAnimation, "Closed_Front");
    }

    private void ShowPassed()
    {
        m_IsCovered = false;
        Play(levelAnimator, $"Idle_{Size}_Green");
        Play(m_FrontLayerAnimation, "Idle_Green_Front");
        ShowVenue(1);
    }

    private void Uncover(bool flies)
    {
        (m_IsCovered, m_UncoverTime) = (false, Runtime.Clock.RealTime);
        AudioManager.Instance.PlaySound("event:/sfx/vVE_SFX/SFX_BoxOpen");
        var colour = m_IsMilestoneLevel ? "Blue" : "Orange";
        var idle = $"Idle_{Size}_{colour}";
        if (!SkeletonUtils.Play(levelAnimator, $"Open_{Size}_{colour}", false, _ => Play(levelAnimator, idle)))
            Play(levelAnimator, idle);
        var front = $"Idle_{colour}_Front";
        if (!SkeletonUtils.Play(m_FrontLayerAnimation, "Open_Front", false, _ => Play(m_FrontLayerAnimation, front)))
            Play(m_FrontLayerAnimation, front);
        if (flies)
            new Sequence().AppendInterval(SecondsUntilVenue).BoundTo(this).OnEnd(AnimateVenueIcon);
        else
            ShowVenue(1);
    }

    private static void Play(SkeletonGraphic? graphic, string animation) => SkeletonUtils.Play(graphic, animation, true, null);
}
