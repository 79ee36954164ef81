/*
 * Fills one goal's section of the bar and decides whether its dot counts as collected or
 * collectible. UpdateDailyGoalSetAndRefresh stores the set, and Refresh hides the section without
 * a goal or else updates all its parts. Between refreshes, Frame follows the progress of the
 * parent slot and moves the dot, while the collectible flourish advances through its label event.
 * The flags set in Refresh keep UpdateGoalDot from celebrating old collections or celebrating in
 * the middle of a refresh.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Section of the long bar for one goal. A dot at its end marks a completed goal; the reward for the whole set follows
/// the last section. Durations are in seconds.
/// </summary>
public sealed partial class DailyGoalsSlotMiniProgress : Component
{
    private const float FullestUnfinished = 0.8f;

    /// <summary>Number of the goal, from 1.</summary>
    [Authored] internal int m_GoalNumber;

    [Authored] internal SceneObject m_ProgressBarSliderRoot = null!;
    [Authored] internal FillBar m_ProgressBarSlider = null!;
    [Authored] internal SceneObject m_GoalDot = null!;

    /// <summary>Rotates while the reward can be collected.</summary>
    [Authored] internal CanvasFlashAnimController m_RewardCollectibleFlourish = null!;

    /// <summary>Plays once when the reward has been collected.</summary>
    [Authored] internal CanvasFlashAnimController m_GoalRewardCollectedFlourish = null!;
    [Authored] internal AsyncImageLAF? m_MetaRewardIcon;

    /// <summary>
    /// Whether the collection has already been shown. It outlives a change of set and is cleared by
    /// UpdateGoalDot when the goal is not collected.
    /// </summary>
    private bool m_PrevDisplayedGoalAsCollected;
    private bool m_IsInitialRefresh = true;
    private bool m_IsRefreshing;
    private DailyGoalsSlot? m_ParentGoalSlot;
    private DailyGoalSet? m_GoalSet;

    /// <summary>
    /// False without a set, so callers may use m_GoalSet without a null check once this is true.
    /// </summary>
    public bool IsLastGoalInSet => m_GoalSet is { } set && m_GoalNumber >= set.GetNumGoals();

    private DailyGoal? Goal => m_GoalSet?.GetGoalAtIndex(m_GoalNumber - 1);

    private float DisplayProgress => m_ParentGoalSlot != null ? m_ParentGoalSlot.MiniProgressBarsDisplayProgress : 0;

    /// <summary>
    /// A goal with a reward counts once claimed. Otherwise the progress must have passed the goal's
    /// number: goal 2 without unclaimed rewards counts at 2.1, but not at exactly 2.
    /// </summary>
    private bool ShouldDisplayAsCollected =>
        Goal is { } goal && (goal.claimed && goal.HasReward()
            || DisplayProgress > m_GoalNumber && !goal.HasUnclaimedRewards());

    private bool CanBeCollected => !ShouldDisplayAsCollected && Goal is { } goal && goal.HasUnclaimedRewards();

    public void UpdateDailyGoalSetAndRefresh(DailyGoalSet? goalSet, bool isInitialUpdate)
    {
        m_GoalSet = goalSet;
        Refresh(isInitialUpdate);
    }

    public void Refresh(bool isInitialUpdate)
    {
        // Goal numbers start at 1, so 0 would ask the set for index -1.
        var hasGoal = m_GoalNumber > 0 && Goal is not null;
        SceneObject.IsActive = hasGoal;
        m_ProgressBarSliderRoot.IsActive = hasGoal;
        if (!hasGoal)
            return;
        // Must precede the steps below, because DisplayProgress is 0 until the slot is known.
        FindSlot();
        // A goal collected before it was first shown is taken as already celebrated. The flag is
        // used up only by a refresh that has a goal.
        if (m_IsInitialRefresh)
            m_PrevDisplayedGoalAsCollected = ShouldDisplayAsCollected;
        m_IsInitialRefresh = false;
        m_IsRefreshing = true;
        ShowProgress();
        UpdateGoalDot(isInitialUpdate);
        ShowMetaReward();
        UpdateFlourish();
        m_IsRefreshing = false;
    }

    /// <summary>Explains the reward for the whole set.</summary>
    public void OnMetaRewardIconButtonPressed()
    {
        if (IsLastGoalInSet && m_MetaRewardIcon != null)
            MessageBubbles.ShowOver(
                m_MetaRewardIcon.SceneObject,
                StringManager.Instance.GetString("DailyGoalsSlot:MetaRewardInfoBubble:Message"));
    }

    protected override void Created()
    {
        FindSlot();
        // Celebrate plays only while this object is inactive, so it starts hidden and is hidden
        // again when its label ends.
        m_GoalRewardCollectedFlourish.SceneObject.IsActive = false;
        m_GoalRewardCollectedFlourish.OnLabelEndedEvent +=
            static (flourish, _) => flourish.SceneObject.IsActive = false;
        m_RewardCollectibleFlourish.OnLabelEndedEvent += (_, _) => UpdateFlourish();
    }

    protected override void Frame()
    {
        if (Goal is null)
            return;
        ShowProgress();
        UpdateGoalDot(isImmediate: false);
    }

    /// <summary>Leaves a visible gap until the goal is completed.</summary>
    private void ShowProgress()
    {
        // For goal 2, progress 1.5 gives 0.5, progress 1.9 gives 0.9 but is shown as 0.8, and
        // progress 2 fills the section.
        var share = Math.Clamp(DisplayProgress - (m_GoalNumber - 1), 0, 1);
        m_ProgressBarSlider.Share = share < 1 ? Math.Min(share, FullestUnfinished) : 1;
    }

    private void FindSlot()
    {
        if (m_ParentGoalSlot == null)
            m_ParentGoalSlot = SceneObject.FindAbove<DailyGoalsSlot>();
    }

    private void ShowMetaReward()
    {
        if (m_MetaRewardIcon == null)
            return;
        // Other sections get no icon, which hides the icon's parent along with it.
        var icon = IsLastGoalInSet ? m_GoalSet!.reward?.GetFirstItemIcon("default") : null;
        m_MetaRewardIcon.SceneObject.Parent!.IsActive = icon is not null;
        if (icon is not null)
            m_MetaRewardIcon.SetSpriteAsync(icon);
    }
}
