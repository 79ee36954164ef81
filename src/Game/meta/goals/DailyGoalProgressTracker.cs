namespace Marrowick.Game;

/// <summary>Tracks the progress with daily goals of one type that has not been shown to the player yet.</summary>
public sealed class DailyGoalProgressTracker(DailyGoalsManager manager, DailyGoalSet.Type goalSetType)
{
    /// <summary>Progress shown last.</summary>
    private Progress m_PreviousProgress;

    /// <summary>Whether the player knows that the current goal is reached.</summary>
    private bool m_IsReachedGoalKnown;

    public Progress CurrentProgress { get; private set; }

    /// <summary>
    /// The current goal, if it is reached and the player does not know it yet. Nobody has seen the following ones, even if
    /// the same shift reached them too.
    /// </summary>
    public DailyGoal? NewlyReachedGoal =>
        !m_IsReachedGoalKnown && manager.GetGoalSet(goalSetType)?.GetCurrentGoal() is { } goal && goal.IsComplete()
            ? goal
            : null;

    /// <summary>
    /// Starts again when the goal changes. Without a current goal, the last one has been collected, so it is no news.
    /// </summary>
    public void UpdateCurrentProgress()
    {
        CurrentProgress = QueryCurrentProgress();
        var goal = manager.GetGoalSet(goalSetType)?.GetCurrentGoal();
        if (goal is not null && CurrentProgress.IsSameGoalAndSetAs(m_PreviousProgress))
            return;
        m_IsReachedGoalKnown = goal?.IsComplete() ?? false;
        MarkCurrentProgressAsViewed();
    }

    public bool HasUnviewedProgress() => CurrentProgress.HasIncreasedCurrentGoalProgressFrom(m_PreviousProgress);

    public void MarkCurrentProgressAsViewed() => m_PreviousProgress = CurrentProgress;

    public void MarkReachedGoalAsAnnounced()
    {
        m_IsReachedGoalKnown = manager.GetGoalSet(goalSetType)?.GetCurrentGoal()?.IsComplete() ?? false;
        MarkCurrentProgressAsViewed();
    }

    public Progress QueryCurrentProgress()
    {
        var set = manager.GetGoalSet(goalSetType);
        if (!DailyGoalSet.IsValid(set))
            return new Progress(default, -1, -1);
        return set!.GetCurrentGoal() is { } goal
            ? new Progress(set.expires, set.currentGoalIndex, Math.Min(goal.progress, goal.target))
            : new Progress(set.expires, set.GetNumGoals() - 1, set.goals[^1].target);
    }

    /// <param name="goalExpiry">Identifies the set of goals.</param>
    public readonly record struct Progress(DateTime goalExpiry, int goalIndex, int amount)
    {
        public bool IsSameGoalAndSetAs(Progress other) =>
            (goalExpiry, goalIndex) == (other.goalExpiry, other.goalIndex);

        public bool HasIncreasedCurrentGoalProgressFrom(Progress other) =>
            IsSameGoalAndSetAs(other) && amount > other.amount;
    }
}
