using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The part of the long bar that stands for one goal. A dot at its end marks that the goal is done; at the end of the last
/// one stands the reward of all. Times are seconds.
/// </summary>
public sealed partial class DailyGoalsSlotMiniProgress : Component
{
    /// <summary>From 1.</summary>
    [Authored] internal int m_GoalNumber;

    [Authored] internal SceneObject m_ProgressBarSliderRoot = null!;
    [Authored] internal FillBar m_ProgressBarSlider = null!;
    [Authored] internal SceneObject m_GoalDot = null!;

    /// <summary>Turns while the reward waits.</summary>
    [Authored] internal CanvasFlashAnimController m_RewardCollectibleFlourish = null!;

    /// <summary>Bursts once when the reward was collected.</summary>
    [Authored] internal CanvasFlashAnimController m_GoalRewardCollectedFlourish = null!;
    [Authored] internal AsyncImageLAF? m_MetaRewardIcon;

    private bool m_PrevDisplayedGoalAsCollected;
    private bool m_IsInitialRefresh = true;
    private bool m_IsRefreshing;
    private DailyGoalsSlot? m_ParentGoalSlot;
    private DailyGoalSet? m_GoalSet;

    public bool IsLastGoalInSet => m_GoalSet is { } set && m_GoalNumber >= set.GetNumGoals();

    private DailyGoal? Goal => m_GoalSet?.GetGoalAtIndex(m_GoalNumber - 1);

    private float DisplayProgress => m_ParentGoalSlot != null ? m_ParentGoalSlot.MiniProgressBarsDisplayProgress : 0;

    private bool ShouldDisplayAsCollected =>
        DisplayProgress > m_GoalNumber || Goal is { claimed: true } goal && goal.HasReward();

    private bool CanBeCollected => !ShouldDisplayAsCollected && Goal is { } goal && goal.HasUnclaimedRewards();

    public void UpdateDailyGoalSetAndRefresh(DailyGoalSet? goalSet, bool isInitialUpdate)
    {
        m_GoalSet = goalSet;
        Refresh(isInitialUpdate);
    }

    public void Refresh(bool isInitialUpdate)
    {
        var hasGoal = m_GoalNumber > 0 && Goal is not null;
        SceneObject.IsActive = hasGoal;
        m_ProgressBarSliderRoot.IsActive = hasGoal;
        if (!hasGoal)
            return;
        FindSlot();
        if (m_IsInitialRefresh)
            m_PrevDisplayedGoalAsCollected = ShouldDisplayAsCollected;
        m_IsInitialRefresh = false;
        m_IsRefreshing = true;
        m_ProgressBarSlider.Share = Math.Clamp(DisplayProgress - (m_GoalNumber - 1), 0, 1);
        UpdateGoalDot(isInitialUpdate);
        ShowMetaReward();
        UpdateFlourish();
        m_IsRefreshing = false;
    }

    /// <summary>Tells what the reward of all is for.</summary>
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
        m_GoalRewardCollectedFlourish.SceneObject.IsActive = false;
        m_GoalRewardCollectedFlourish.OnLabelEndedEvent +=
            static (flourish, _) => flourish.SceneObject.IsActive = false;
        m_RewardCollectibleFlourish.OnLabelEndedEvent += (_, _) => UpdateFlourish();
    }

    protected override void Frame()
    {
        if (Goal is null)
            return;
        m_ProgressBarSlider.Share = Math.Clamp(DisplayProgress - (m_GoalNumber - 1), 0, 1);
        UpdateGoalDot(isImmediate: false);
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
        var icon = IsLastGoalInSet ? m_GoalSet!.reward?.GetFirstItemIcon("default") : null;
        m_MetaRewardIcon.SceneObject.Parent!.IsActive = icon is not null;
        if (icon is not null)
            m_MetaRewardIcon.SetSpriteAsync(icon);
    }
}
