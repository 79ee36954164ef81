namespace Marrowick.Game;

/// <summary>Keeps the goals of the day. The server sets none yet.</summary>
[Unbuilt("days")]
public sealed class DailyGoalsManager : ASingleton<DailyGoalsManager>
{
    private readonly DailyGoalProgressTracker m_ProgressTracker = new();

    public bool IsFeatureAvailableForGoalSetType(DailyGoalSet.Type type) => false;

    public DailyGoalSet? GetGoalSet(DailyGoalSet.Type type) => null;

    public DailyGoalProgressTracker GetProgressTracker(DailyGoalSet.Type type) => m_ProgressTracker;

    public void RefreshDailyGoals(Action<bool>? onComplete = null) => InvokeUtils.ProtectedInvoke(onComplete, false);

    /// <summary>What an answer tells of goals that the player has.</summary>
    public void HandleDailyGoalsDeltaUpdate(DailyGoal[]? goals) { }

    public bool IsCollectRewardInProgress() => false;

    public void Reset() { }
}
