namespace Marrowick.Game;

/// <summary>Tracks the progress with daily goals of one type that has not been shown to the player yet.</summary>
public sealed class DailyGoalProgressTracker(DailyGoalsManager manager, DailyGoalSet.Type goalSetType)
{
    /// <summary>Progress shown last.</summary>
    private Progress m_PreviousProgress;

    /// <summary>Number of goals that the player knows to be reached.</summary>
    private int m_NumGoalsAnnounced;

    public Progress CurrentProgress { get; private set; }

    /// <summary>Last goal reached, if the player does not know it yet.</summary>
    public DailyGoal? NewlyReachedGoal =>
        manager.GetGoalSet(goalSetType) is { } set && set.GetNumGoalsReached() is var count && count > m_NumGoalsAnnounced
            ? set.goals[count - 1]
            : null;

    /// <summary>Starts again when the goal changes.</summary>
    public void UpdateCurrentProgress()
    {
        CurrentProgress = QueryCurrentProgress();
        if (manager.GetGoalSet(goalSetType) is { } set)
            m_NumGoalsAnnounced = CurrentProgress.goalExpiry == m_PreviousProgress.goalExpiry
                ? Math.Max(m_NumGoalsAnnounced, set.currentGoalIndex)
                : set.GetNumGoalsReached();
        if (!CurrentProgress.IsSameGoalAndSetAs(m_PreviousProgress))
            MarkCurrentProgressAsViewed();
    }

    public bool HasUnviewedProgress() => CurrentProgress.HasIncreasedCurrentGoalProgressFrom(m_PreviousProgress);

    public void MarkCurrentProgressAsViewed() => m_PreviousProgress = CurrentProgress;

    public void MarkReachedGoalsAsAnnounced()
    {
        m_NumGoalsAnnounced = manager.GetGoalSet(goalSetType)?.GetNumGoalsReached() ?? 0;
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
