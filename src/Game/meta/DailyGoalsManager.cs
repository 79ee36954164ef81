namespace Marrowick.Game;

/// <summary>Keeps the goals of the day. The server sets none yet.</summary>
[Unbuilt("days")]
public sealed class DailyGoalsManager : ASingleton<DailyGoalsManager>
{
    public void RefreshDailyGoals(Action<bool>? onComplete = null) => InvokeUtils.ProtectedInvoke(onComplete, false);

    /// <summary>What an answer tells of goals that the player has.</summary>
    public void HandleDailyGoalsDeltaUpdate(DailyGoal[]? goals) { }

    public bool IsCollectRewardInProgress() => false;

    public void Reset() { }
}
