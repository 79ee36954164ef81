/*
 * Shows a set of daily goals and reacts to the slot's buttons. SetContent stores the content and
 * calls Refresh, which chooses the goal to display, derives CurrentState from it and fills the
 * matching panel. Frame then keeps the countdown, the cheat texts and the displayed progress
 * moving and asks for new goals after expiry. The displayed goal and the state change only in
 * Refresh, and the button handlers act on what it left.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Daily goals: the current one or a reward to collect, with the progress of the whole set below. Durations are in
/// seconds.
/// </summary>
public sealed partial class DailyGoalsSlot : Component, IProgressModalSlotView
{
    private const float MIN_TIME_REMAINING_FOR_REWARD_COLLECTION = 60;

    /// <summary>Goals per second.</summary>
    private const float BarSpeed = 3.5f;

    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal CanvasTransform m_RootTransform = null!;
    [Authored] internal CanvasGroup m_CanvasGroup = null!;
    [Authored] internal Label m_ResetsInTime = null!;
    [Authored] internal DailyGoalsSlotInfoReel m_InfoReel = null!;
    [Authored] internal Label m_GoText = null!;

    /// <summary>Each in a row of its own, with a tick.</summary>
    [Authored] internal Label[] m_GoalDescTexts_CompleteCollect = [];
    [Authored] internal GoalReward m_RewardContainer_CompleteCollect = null!;
    [Authored] internal DailyGoalsSlotMiniProgress[] m_MiniProgressBars = [];
    [Authored] internal SceneObject m_ActionButton_CompleteCollect = null!;

    /// <summary>Replaces the button shortly before the day ends.</summary>
    [Authored] internal SceneObject m_CheckForRewardsLaterMsg = null!;

    /// <summary>One per <see cref="State"/>.</summary>
    [Authored] internal SceneObject[] m_SlotStateRoots = [];
    [Authored] internal InfoPopup m_InfoPopup = null!;

    private DailyGoalsSlotContent? m_SlotContent;
    private DailyGoalSet? m_CurGoalSet;
    private DailyGoal? m_CurDisplayGoal;
    /// <summary>
    /// -1 whenever m_CurDisplayGoal is null.
    /// </summary>
    private int m_CurDisplayGoalIdx = -1;

    /// <summary>Set while a reward is being collected or shown.</summary>
    private bool m_SuppressMetaRewardAutoCollect;

    public enum State
    {
        /// <summary>The current goal is not reached yet.</summary>
        InProgress,

        /// <summary>A reward can be collected.</summary>
        CompleteCollect,

        /// <summary>All done; the next goals arrive tomorrow.</summary>
        CompleteWait,
    }

    public Vector2 SlotBounds => m_RootTransform.Rect.Size;

    public IProgressModalSlotContent? Content => m_SlotContent;

    public State CurrentState { get; private set; } = State.CompleteWait;

    /// <summary>Displayed progress in goals.</summary>
    public float MiniProgressBarsDisplayProgress { get; private set; }

    private static DailyGoalsManager Goals => DailyGoalsManager.Instance;

    /// <summary>
    /// Covers running requests of the manager too, so that a second tap does not act on goals that
    /// an answer is about to change.
    /// </summary>
    private static bool ShouldIgnoreTaps =>
        SceneManager.Instance.IsTransitioning || LevelConfigController.Instance.IsExecutingRequests()
        || Goals.IsCollectRewardInProgress() || Goals.IsSwapCurrentGoalInProgress()
        || Goals.IsCheatResetInProgress() || Goals.IsCheatAdvanceInProgress();

    /// <summary>
    /// Counts complete goals plus the fraction of the first incomplete one: with two complete and
    /// the third at 3 of 4, it is 2.75.
    /// </summary>
    private float CurrentProgress
    {
        get
        {
            if (m_CurGoalSet is not { } set)
                return 0;
            // Several may be reached before the player collects the first.
            var index = Array.FindIndex(set.goals, static goal => !goal.IsComplete());
            // With all goals complete the index is -1, for which GetGoalAtIndex has to give null,
            // so that the full count is returned.
            return set.GetGoalAtIndex(index) is { } goal
                ? index + Math.Clamp((float)goal.progress / goal.target, 0, 1)
                : set.GetNumGoals();
        }
    }

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    public bool SetContent(IProgressModalSlotContent? content)
    {
        if (content is not DailyGoalsSlotContent goals)
            return false;
        // Read before the field is set: the first content appears with its progress already in
        // place, later ones move from what was shown.
        var isInitialRefresh = m_SlotContent is null;
        m_SlotContent = goals;
        Refresh(isInitialRefresh);
        return true;
    }

    /// <summary>Opens the place where the goal can be reached, or collects its reward.</summary>
    public void OnActionButtonPressed()
    {
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        if (ShouldIgnoreTaps)
            return;
        if (CurrentState == State.InProgress && m_CurDisplayGoal is { } goal)
        {
            VeskaAnalyticsManager.Instance.LogPassthroughEvent(
                "PROG", "DAILY_GOAL_GO", n: $"{goal.type}", v: $"{goal.number}");
            DailyGoalDeepLinkHelper.DoTargetDeepLink(goal);
        }
        else if (CurrentState == State.CompleteCollect)
        {
            TriggerRewardCollection();
        }
    }

    public void OnGoalSwapButtonPressed()
    {
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
        if (!ShouldIgnoreTaps && m_CurGoalSet is { } set)
            DailyGoalSwapModal.Show(set);
    }

    public void OnInfoButtonPressed()
    {
        if (m_InfoPopup.CurrentState == InfoPopup.State.Showing)
            m_InfoPopup.Dismiss();
        else if (m_InfoPopup.CurrentState == InfoPopup.State.Hidden)
            m_InfoPopup.Show("");
    }

    protected override void Created() => SetUpCheats();

    protected override void Frame()
    {
        ShowTimeLeft();
        FadeCheats();
        var (progress, step) = (CurrentProgress, BarSpeed * Runtime.Clock.FrameTime);
        // Moves by at most one step in either direction: at 0.02 seconds a frame the step is 0.07,
        // so from 1 towards 3 it gets to 1.07. A smaller difference is added whole, so it lands on
        // the target instead of passing it.
        MiniProgressBarsDisplayProgress += Math.Clamp(progress - MiniProgressBarsDisplayProgress, -step, step);
        DoAutoRefreshAfterGoalExpiry();
    }

    /// <summary>
    /// Takes the earliest goal up to the current one that is incomplete or still has a reward. With
    /// currentGoalIndex 2, goal 0 claimed and goal 1 complete but unclaimed, it gives goal 1. Null
    /// means that nothing up to the current goal is left to do or collect.
    /// </summary>
    private static DailyGoal? ChooseGoal(DailyGoalSet? set, out int index)
    {
        // The clamp turns an index of -1 into an empty span and limits one past the end to the
        // number of goals.
        var reached = set is null ? [] : set.goals.AsSpan(0, Math.Clamp(set.currentGoalIndex + 1, 0, set.GetNumGoals()));
        for (index = 0; index < reached.Length; index++)
        {
            if (!reached[index].IsComplete() || reached[index].HasUnclaimedRewards())
                return reached[index];
        }
        index = -1;
        return null;
    }

    private void Refresh(bool isInitialRefresh)
    {
        // Kept from before the change, because IsOther compares them with the new values.
        var (setBefore, goalBefore) = (m_CurGoalSet, m_CurDisplayGoal);
        m_CurGoalSet = m_SlotContent!.GoalsSet;
        m_CurDisplayGoal = ChooseGoal(m_CurGoalSet, out m_CurDisplayGoalIdx);
        // A chosen goal without an unclaimed reward must be incomplete, or ChooseGoal would have
        // passed over it.
        CurrentState = m_CurDisplayGoal is null ? State.CompleteWait
            : m_CurDisplayGoal.HasUnclaimedRewards() ? State.CompleteCollect
            : State.InProgress;
        if (isInitialRefresh)
            MiniProgressBarsDisplayProgress = CurrentProgress;
        for (var i = 0; i < m_SlotStateRoots.Length; i++)
            GameObjectUtils.LazySetActive(m_SlotStateRoots[i], (int)CurrentState == i);
        // Needs the new CurrentState, as it switches between button and message.
        ShowTimeLeft();
        foreach (var bar in m_MiniProgressBars)
            bar.UpdateDailyGoalSetAndRefresh(m_CurGoalSet, isInitialRefresh);
        // Searches the whole set, not just the goals up to the current one. ShowDue relies on at
        // least one match, which the state guarantees.
        if (CurrentState == State.CompleteCollect)
            ShowDue(Array.FindAll(m_CurGoalSet!.goals, static goal => goal.HasUnclaimedRewards()));
        else if (CurrentState == State.InProgress)
            ShowGoal(m_CurDisplayGoal!, IsOther(setBefore, goalBefore));
        AutoCollectMetaRewardIfPossible();
    }

    /// <summary>Shows all that the button collects.</summary>
    private void ShowDue(DailyGoal[] goals)
    {
        // Divides the height evenly from the top: of three goals, the first row spans 2/3 to 1.
        // Spare rows are hidden; goals beyond the number of rows get no text.
        for (var i = 0; i < m_GoalDescTexts_CompleteCollect.Length; i++)
        {
            var text = m_GoalDescTexts_CompleteCollect[i];
            var row = (CanvasTransform)text.SceneObject.Parent!.Transform;
            row.SceneObject.IsActive = i < goals.Length;
            if (i >= goals.Length)
                continue;
            text.Text = goals[i].GetDescription();
            (row.AnchorMin, row.AnchorMax) =
                (new Vector2(0, 1 - (i + 1f) / goals.Length), new Vector2(1, 1 - (float)i / goals.Length));
        }
        // One icon is shown, so amounts are added up only where the icon has the same name: 10 and
        // 20 of the first and 5 of another show as 30.
        var (icon, _) = GoalReward.Read(goals[0]);
        m_RewardContainer_CompleteCollect.Show(
            icon,
            goals.Select(GoalReward.Read).Where(reward => reward.Icon?.name == icon?.name)
                .Sum(static reward => reward.Amount));
    }

    /// <summary>Returns true when the displayed goal has changed.</summary>
    private bool IsOther(DailyGoalSet? setBefore, DailyGoal? goalBefore) =>
        setBefore is not null && goalBefore is not null
        && (setBefore.expires != m_CurGoalSet!.expires
            || goalBefore.number != m_CurDisplayGoal!.number
            || !goalBefore.HasSameObjectiveAs(m_CurDisplayGoal)
            || setBefore.canSwapGoal != m_CurGoalSet.canSwapGoal
            || setBefore.IsComplete() != m_CurGoalSet.IsComplete());

    private void ShowGoal(DailyGoal goal, bool isOther)
    {
        var (icon, amount) = GoalReward.Read(goal);
        // A target below 1 gives no text; for the same case, the fraction further down divides by
        // at least 1.
        var progress = goal.target < 1
            ? ""
            : StringManager.Instance.GetString("DailyGoalsSlot:GoalProgressText", goal.progress, goal.target);
        m_GoText.Localize(DailyGoalDeepLinkHelper.GetButtonText(goal));
        var canSwap = m_CurGoalSet!.HasSwapCost() && m_CurGoalSet.CanSwapGoalAtIndex(m_CurDisplayGoalIdx);
        // A transition is asked for only when IsOther found another goal, day or swap state; mere
        // progress on the same goal is shown at once.
        m_InfoReel.SetDisplayState(
            new DailyGoalsSlotInfoReel.DisplayState(
                progress, goal.GetDescription(), canSwap, icon, amount,
                Math.Clamp((float)goal.progress / Math.Max(goal.target, 1), 0, 1), GoalPictures.Find(goal)),
            immediateTransition: !isOther);
    }

    private void ShowTimeLeft()
    {
        // Null without a set. A rest of 0.2 seconds is shown as 1, and a time already past as 0.
        var left = (m_CurGoalSet?.expires - ServerTimeController.Instance.GetServerDateTime())?.TotalSeconds;
        m_ResetsInTime.Text = left is { } seconds
            ? TimeFormatUtils.TextFormatTimeLeft((int)Math.Ceiling(Math.Max(seconds, 0)))
            : StringManager.Instance.GetString("DailyGoalsSlot:UnknownResetTime");
        if (CurrentState != State.CompleteCollect)
            return;
        // False for an unknown time, so the button stays; at exactly 60 seconds it is still there.
        var isTooLate = left < MIN_TIME_REMAINING_FOR_REWARD_COLLECTION;
        GameObjectUtils.LazySetActive(m_ActionButton_CompleteCollect, !isTooLate);
        GameObjectUtils.LazySetActive(m_CheckForRewardsLaterMsg, isTooLate);
    }
}
