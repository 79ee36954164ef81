/*
 * Drives a row of goals, one per star, together with a view that spells out the requirement of the
 * selected goal. Conditions and progress come in through SetWinState or SetConditionsAndProgress,
 * or are computed from the selected level when the browser is first enabled without any.
 * SetConditions must run before SetProgress, because it sets m_Conditions and m_MaxGoals, on which
 * markers, gifts and currency depend. While the browser is enabled, a tap on a goal leads to
 * SelectRequirement, which moves the marker and updates the view.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the stars of a level and the requirement of the tapped one.</summary>
public sealed partial class WinConditionsBrowser : Component
{
    [Authored] internal Animator? m_GoalAnimator;
    [Authored] internal Goal[] m_Goals = [];
    [Authored] internal WinConditionView m_ConditionView;

    private Level.WinCondition[] m_Conditions = [];
    /// <summary>
    /// Number of goals in use, at most m_Goals.Length, and 0 until SetConditions has run.
    /// </summary>
    private int m_MaxGoals;
    private bool m_Initialized;
    private WinState m_WinState;

    private Span<Goal> GoalsInUse => m_Goals.AsSpan(0, m_MaxGoals);

    /// <summary>Replaces the selected level's goals and progress.</summary>
    public void SetWinState(WinState winState)
    {
        m_WinState = winState;
        SetConditionsAndProgress(winState.conditions, winState.numConditionsMet);
    }

    public void SetConditionsAndProgress(Level.WinCondition[]? conditions, int numMet)
    {
        SetConditions(conditions);
        SetProgress(numMet);
        // SetProgress has left the marker on the last achieved goal; this moves it to the goal
        // whose requirement is shown. Without a condition the number is 0, which clears the
        // marker.
        SelectRequirement(WinConditionUtils.GetUnmetOrMax(numMet, conditions)?.winId ?? 0);
    }

    public void SetConditions(Level.WinCondition[]? conditions)
    {
        m_Conditions = conditions ?? [];
        // With 3 conditions and 5 goals, 3 goals are in use. With no conditions all 5 are, and the
        // last of them picks the animation.
        m_MaxGoals = m_Conditions.Length == 0 ? m_Goals.Length : Math.Min(m_Conditions.Length, m_Goals.Length);
        if (m_GoalAnimator != null && GoalsInUse is [.., var last])
            m_GoalAnimator.Play(last.m_AnimationName);
        foreach (var (goal, condition) in m_Goals.Zip(m_Conditions))
            goal.ShowCondition(condition);
    }

    public void SetProgress(int numGoalsAchieved)
    {
        SetProgressMarker(numGoalsAchieved);
        SetAchievements(numGoalsAchieved);
    }

    /// <param name="goalNumber">Number of the goal, starting at 1.</param>
    public void SelectRequirement(int goalNumber)
    {
        SetProgressMarker(goalNumber);
        SetRequirement(goalNumber);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
    }

    /// <param name="goalNumber">Number of the goal, starting at 1; 0 for none.</param>
    public void SetProgressMarker(int goalNumber)
    {
        for (var i = 0; i < m_MaxGoals; i++)
            SceneNodeView.SetActive(m_Goals[i].m_MarkerParent, i + 1 == goalNumber);
    }

    public void SetAchievements(int numGoalsAchieved)
    {
        // Resets all goals, even those not in use, before gifts or currency are switched on below.
        // With 1 achieved, index 0 shows as achieved and the rest do not.
        foreach (var (i, goal) in m_Goals.Index())
        {
            goal.ShowAchieved(i < numGoalsAchieved);
            SceneNodeView.SetActive(goal.m_PassiveCurrencyParent, false);
            SceneNodeView.SetActive(goal.m_GiftParent, false);
        }
        if (LevelSelectionController.Instance.SelectedVenue is { isRestaurantRow: true })
            ShowGifts(numGoalsAchieved);
        else if (LevelSelectionController.Instance.SelectedLevel is { } level
            && EpisodeUtils.DoesLevelHaveAvailablePassiveEpisodeCurrency(level.venueId, level.chapterId, level.id))
        {
            // Zip stops at the shorter list, so goals without a condition are left out, and Skip
            // drops those already reached.
            foreach (var (goal, condition) in m_Goals.Zip(m_Conditions).Skip(numGoalsAchieved))
                goal.ShowPassiveCurrency(condition);
        }
    }

    public void SetRequirement(int goalNumber)
    {
        // Goal 2 reads index 1. Both 0 and 1 read index 0, so the first requirement is shown even
        // when no goal is marked.
        if (m_Conditions.ElementAtOrDefault(Math.Max(goalNumber - 1, 0)) is { } condition)
            m_ConditionView.SetCondition(condition);
    }

    protected override void Enabled()
    {
        // Runs only the first time, and prefers a state with conditions that was set before
        // enabling. Later activations keep what is shown and just reconnect the buttons.
        if (!m_Initialized)
        {
            m_Initialized = true;
            SetWinState(m_WinState.conditions is { Length: > 0 } ? m_WinState : GetStateOfSelectedLevel());
        }
        for (var i = 0; i < m_MaxGoals; i++)
        {
            // Copied on each pass because the lambda would otherwise capture i itself, which
            // equals m_MaxGoals by the time of a tap.
            var number = i + 1;
            m_Goals[i].Listen(() => SelectRequirement(number));
        }
    }

    protected override void Disabled()
    {
        // Covers all goals rather than those in use, since m_MaxGoals may have changed after
        // Enabled.
        foreach (var goal in m_Goals)
            goal.StopListening();
    }

    private static WinState GetStateOfSelectedLevel()
    {
        var level = LevelSelectionController.Instance.SelectedLevel;
        var conditions = WinConditionUtils.GetWinConditionsForLevel(level);
        return new WinState(conditions, WinConditionUtils.GetNumMet(conditions, level));
    }

    /// <summary>Goals of restaurants beside the story earn no stars, so each shows its gift until it is reached.</summary>
    private void ShowGifts(int numGoalsAchieved)
    {
        foreach (var (goal, condition) in m_Goals.Zip(m_Conditions).Skip(numGoalsAchieved))
        {
            RewardManager.Instance.GetRewardAsync(condition.rewardId, reward =>
            {
                // The reward may arrive after this component is gone, in which case the goal must
                // not be touched.
                if (this != null)
                    goal.ShowGift(reward);
            });
        }
    }
}
