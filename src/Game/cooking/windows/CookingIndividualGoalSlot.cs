/*
 * Keeps one goal of the cooking event's daily set on display, with its number, progress, reward,
 * time left and a notched bar for the whole set. A new set arrives through the manager's event or
 * through Started and goes to Refresh, which picks the goal and the slot state, then redraws the
 * parts. Frame then moves the bar towards its target and updates the countdown. The flag for
 * immediate transitions is shared by the reel, the bar and the notches: while it is set, they jump
 * to their values instead of animating.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the daily goals of a cooking event one at a time. Rewards are collected automatically.</summary>
public sealed partial class CookingIndividualGoalSlot : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    /// <summary>Indexed by <see cref="State"/>.</summary>
    [Authored] internal SceneObject[] m_SlotStates = [];
    [Authored] internal Label[] m_ResetsInTimes = [];
    [Authored] internal DailyGoalsSlotInfoReel m_InfoReel = null!;

    /// <summary>Says that others follow.</summary>
    [Authored] internal Label m_GoalNumber = null!;
    [Authored] internal SceneObject m_ProgressBarRoot = null!;
    [Authored] internal CanvasTransform m_ProgressBarNotchRoot = null!;
    [Authored] internal FillBar m_ProgressBarFill = null!;
    [Authored] internal SceneObject m_ProgressBarNotchPrefab = null!;

    /// <summary>Share of the whole bar per second.</summary>
    [Authored] internal float m_ProgressBarFillSpeed = 0.5f;

    /// <summary>Reward for completing all goals.</summary>
    [Authored] internal AsyncImageLAF m_MetaRewardIcon = null!;

    private readonly List<CookingIndividualGoalSlotNotch> m_ProgressBarNotches = [];
    private DailyGoalSet? m_CurGoalSet;
    private DailyGoal? m_CurDisplayGoal;
    /// <summary>
    /// Zero-based position of the shown goal in the set, or -1 when there is none.
    /// </summary>
    private int m_CurDisplayGoalIdx = -1;
    /// <summary>
    /// Share of the bar now drawn, from 0 to 1. It trails the real share of completed goals while
    /// the bar animates.
    /// </summary>
    private float m_ProgressBarDisplayPercent;
    private bool m_DidLoadGoals;
    /// <summary>
    /// Stays true until a first set has been drawn, so that the slot does not animate up from its
    /// empty look.
    /// </summary>
    private bool m_DoImmediateTransitions = true;

    /// <summary>
    /// The numbers are used as array indices in Refresh, so they must match the order of the
    /// authored objects.
    /// </summary>
    public enum State
    {
        Loading = 0,
        InProgress = 1,
        Completed = 2,
    }

    private static DailyGoalsManager Goals => DailyGoalsManager.Instance;

    /// <summary>
    /// At least 1 even without a set, because the bar and the notches divide by it.
    /// </summary>
    private int NumGoals => Math.Max(m_CurGoalSet?.GetNumGoals() ?? 0, 1);

    public static bool AreDailyGoalsUnlocked() =>
        DailyGoalsManager.IsFeatureAvailableForGoalSetType(DailyGoalSet.Type.Cooking);

    public void Populate(DailyGoalSet? goals)
    {
        // Once goals have loaded, a later null does not bring back the loading state; it shows the
        // completed one.
        m_DidLoadGoals |= goals is not null;
        Refresh(goals);
        // Cleared only after Refresh, which still reads the flag for this first drawing.
        m_DoImmediateTransitions = false;
    }

    public void OnDailyGoalsRefreshed(DailyGoalSet goals)
    {
        // The event also reports sets of other types, which must not replace the cooking set.
        if (goals.type == DailyGoalSet.Type.Cooking)
            Populate(goals);
    }

    public void OnGoalSwapButtonPressed()
    {
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
        // The sound plays regardless, but the window opens only when no scene change, level
        // request, reward collection or other swap is running.
        if (m_CurGoalSet is { } set && !SceneManager.Instance.IsTransitioning
            && !LevelConfigController.Instance.IsExecutingRequests()
            && !Goals.IsCollectRewardInProgress() && !Goals.IsSwapCurrentGoalInProgress())
            DailyGoalSwapModal.Show(set);
    }

    protected override void Created() => Goals.OnDailyGoalSetRefreshed += OnDailyGoalsRefreshed;

    protected override void Started()
    {
        if (!AreDailyGoalsUnlocked())
        {
            SceneObject.IsActive = false;
            return;
        }
        var known = Goals.GetGoalSet(DailyGoalSet.Type.Cooking);
        m_DidLoadGoals = known is not null;
        Refresh(known);
        // With a set already known, later changes animate. Without one, the first set to arrive
        // must still appear at once.
        m_DoImmediateTransitions = !m_DidLoadGoals;
        Goals.RefreshDailyGoals(succeeded =>
        {
            // The answer can come after this component was destroyed.
            if (!succeeded || !Live.Exists(this))
                return;
            m_DidLoadGoals = true;
            // If the event has already delivered a set, it is drawn. Otherwise the slot must leave
            // the loading state, and a null set now counts as completed.
            if (m_CurGoalSet is null)
                Refresh(null);
        });
    }

    protected override void Frame()
    {
        TryToCollectRewards();
        ShowTimeLeft();
        UpdateProgressBar(Runtime.Clock.FrameTime);
        RefreshExpiredGoals();
    }

    protected override void Destroyed()
    {
        // Asking for the instance in the plain way is avoided here because the manager may already
        // be gone.
        if (DailyGoalsManager.InstanceOrNull is { } goals)
            goals.OnDailyGoalSetRefreshed -= OnDailyGoalsRefreshed;
    }

    /// <summary>
    /// Returns the first unfinished goal. After the last one, the reward for the whole set may still be due.
    /// </summary>
    private static DailyGoal? DetermineGoalFromSetToDisplay(DailyGoalSet? set, out int index)
    {
        // Goals beyond the current one are not considered: with currentGoalIndex 2 in a set of 5,
        // count is 3 and goals 0 to 2 are tested. A null set gives 0.
        var count = Math.Clamp((set?.currentGoalIndex ?? -1) + 1, 0, set?.GetNumGoals() ?? 0);
        for (index = 0; index < count; index++)
        {
            var goal = set!.goals[index];
            // A finished goal with an uncollected reward is still returned. The last tested goal
            // also stands in while the set's own reward is due, so the slot does not go blank
            // before that is collected.
            if (!goal.IsComplete() || goal.HasUnclaimedRewards()
                || index == count - 1 && set.HasUnclaimedRewards())
                return goal;
        }
        index = -1;
        return null;
    }

    private State DetermineSlotState()
    {
        if (!m_DidLoadGoals)
            return State.Loading;
        // A complete set stays in progress until its rewards are claimed. Having no set after
        // loading counts as completed.
        return m_CurGoalSet is not { } set || set.IsComplete() && !set.HasUnclaimedRewards()
            ? State.Completed
            : State.InProgress;
    }

    private void Refresh(DailyGoalSet? set)
    {
        // Kept before the fields are overwritten, to tell below whether the goal really changed.
        var (setBefore, goalBefore) = (m_CurGoalSet, m_CurDisplayGoal);
        m_CurGoalSet = set;
        m_CurDisplayGoal = DetermineGoalFromSetToDisplay(set, out m_CurDisplayGoalIdx);
        var state = (int)DetermineSlotState();
        for (var i = 0; i < m_SlotStates.Length; i++)
            GameObjectUtils.LazySetActive(m_SlotStates[i], i == state);
        ShowTimeLeft();
        if (m_CurDisplayGoal is { } goal)
            ShowGoal(goal, isSame: m_DoImmediateTransitions || setBefore is null || goalBefore is null || goal.IsComplete()
                || goalBefore.number == goal.number && goalBefore.HasSameObjectiveAs(goal)
                && setBefore.canSwapGoal == set!.canSwapGoal && setBefore.expires == set.expires);
        var icon = set?.reward?.GetFirstItemIcon("default");
        m_MetaRewardIcon.SceneObject.IsActive = icon is not null;
        m_MetaRewardIcon.SetSpriteAsync(icon);
        // Notches come first, so that the bar update can give new ones their fill. Zero seconds
        // leave the bar where it is, unless transitions are immediate.
        LayOutNotches();
        UpdateProgressBar(0);
    }

    private void ShowGoal(DailyGoal goal, bool isSame)
    {
        m_GoalNumber.Localize(
            "CookingLevelIntro:Goal",
            [StringUtils.FormatNumber(m_CurDisplayGoalIdx + 1), StringUtils.FormatNumber(NumGoals)]);
        var (icon, amount) = GoalReward.Read(goal);
        // A target below 1 has no meaningful "progress of target" text, so the text stays empty.
        var progress = goal.target < 1
            ? ""
            : StringManager.Instance.GetString("DailyGoalsSlot:GoalProgressText", goal.progress, goal.target);
        m_InfoReel.SetDisplayState(
            new DailyGoalsSlotInfoReel.DisplayState(
                progress, goal.GetDescription(),
                !goal.IsComplete() && m_CurGoalSet!.HasSwapCost() && m_CurGoalSet.CanSwapGoalAtIndex(m_CurDisplayGoalIdx),
                icon, amount, Math.Clamp((float)goal.progress / Math.Max(goal.target, 1), 0, 1), GoalPictures.Find(goal)),
            immediateTransition: isSame);
    }

    private void ShowTimeLeft()
    {
        // Null without a set, which hides the labels below. Rounding up shows 1 for the last 0.2
        // seconds, and an expired set stays at 0.
        var left = (m_CurGoalSet?.expires - ServerTimeController.Instance.GetServerDateTime())?.TotalSeconds;
        foreach (var label in m_ResetsInTimes)
        {
            label.SceneObject.IsActive = left is not null;
            label.Text = TimeFormatUtils.TextFormatTimeUntil((int)Math.Ceiling(Math.Max(left ?? 0, 0)));
        }
    }

    private void LayOutNotches()
    {
        // One notch more than goals, since index 0 marks the start: 4 goals need 5 notches, with
        // indices 0 to 4.
        while (m_ProgressBarNotches.Count <= NumGoals)
        {
            var notch = m_ProgressBarNotchPrefab.CopyUnder(m_ProgressBarNotchRoot.SceneObject);
            notch.IsActive = true;
            m_ProgressBarNotches.Add(notch.GetComponent<CookingIndividualGoalSlotNotch>()!);
        }
        // The range makes a copy, so the objects are destroyed first and their entries dropped
        // from the list afterwards.
        foreach (var surplus in m_ProgressBarNotches[(NumGoals + 1)..])
            surplus.SceneObject.Destroy();
        m_ProgressBarNotches.RemoveRange(NumGoals + 1, m_ProgressBarNotches.Count - NumGoals - 1);
        foreach (var (i, notch) in m_ProgressBarNotches.Index())
            ((CanvasTransform)notch.Transform).AnchoredPosition =
                new Vector2(m_ProgressBarNotchRoot.Rect.Width * i / NumGoals, 0);
        // The start of the bar stands for no goal.
        m_ProgressBarNotches[0].SceneObject.IsActive = false;
    }

    /// <param name="seconds">Time since the last update.</param>
    private void UpdateProgressBar(float seconds)
    {
        GameObjectUtils.LazySetActive(m_ProgressBarRoot, m_DidLoadGoals);
        if (!m_DidLoadGoals)
            return;
        // Without a set, the loaded slot counts as completed and the bar is full.
        var target = m_CurGoalSet is { } set ? Math.Clamp((float)set.GetNumGoalsCompleted() / NumGoals, 0, 1) : 1;
        // A step of 1 spans the whole bar, so it arrives in one call. Otherwise a speed of 0.5
        // over 0.02 seconds moves it by 0.01.
        var step = m_DoImmediateTransitions ? 1 : m_ProgressBarFillSpeed * seconds;
        // Limiting the difference to one step either way lets the bar also shrink for a new set,
        // and it cannot overshoot.
        m_ProgressBarDisplayPercent += Math.Clamp(target - m_ProgressBarDisplayPercent, -step, step);
        m_ProgressBarFill.Share = m_ProgressBarDisplayPercent;
        // With 4 goals, notch 2 fills when the drawn bar reaches 0.5, not when the goal itself
        // completes.
        foreach (var (i, notch) in m_ProgressBarNotches.Index())
            notch.SetFilled(m_ProgressBarDisplayPercent >= (float)i / NumGoals, m_DoImmediateTransitions);
    }
}
