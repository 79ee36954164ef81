namespace Marrowick.Game;

/// <summary>
/// Caches the daily goals, knows when to reload them, and applies updates contained in other responses.
/// </summary>
public sealed partial class DailyGoalsManager : ASingleton<DailyGoalsManager>
{
    private static readonly TimeSpan s_RefreshPause = TimeSpan.FromMinutes(60);

    private readonly DailyGoalSet?[] m_GoalSets = new DailyGoalSet?[DailyGoalSet.kNumTypes];

    private readonly LocalCooldownTimer[] m_GoalSetRefreshCooldownTimers =
        [.. Enumerable.Range(0, DailyGoalSet.kNumTypes).Select(static _ => new LocalCooldownTimer(s_RefreshPause))];

    private readonly DailyGoalProgressTracker[] m_ProgressTrackers;

    private DailyGoalsHttpController m_HttpController = new();

    /// <summary>True once the server has sent the goals.</summary>
    private bool m_WasRefreshed;

    public DailyGoalsManager() => m_ProgressTrackers =
        [.. Enum.GetValues<DailyGoalSet.Type>().Select(type => new DailyGoalProgressTracker(this, type))];

    /// <summary>Raised when the goals have been loaded or one of them has changed.</summary>
    public event Action<DailyGoalSet>? OnDailyGoalSetRefreshed;

    public static bool IsFeatureAvailableForGoalSetType(DailyGoalSet.Type type)
    {
        if (StaticConfigController.Instance.Config?.constants is not { } constants)
            return false;
        switch (type)
        {
            case DailyGoalSet.Type.Standard:
                return constants.dailyGoalsEnabled
                    && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.DailyGoals);
            case DailyGoalSet.Type.Cooking:
                return constants.dailyCookingGoalsEnabled
                    && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.CookingEvent);
            default:
                DebugUtils.LogError(
                    $"Unhandled DailyGoalSet.Type!: {type} - please implement the logic to check if this type of DailyGoal "
                    + "is available!");
                return false;
        }
    }

    /// <returns>Null before it has been loaded.</returns>
    public DailyGoalSet? GetGoalSet(DailyGoalSet.Type type) =>
        DailyGoalSet.IsValidType(type) ? m_GoalSets[(int)type] : null;

    public DailyGoalProgressTracker? GetProgressTracker(DailyGoalSet.Type type) =>
        DailyGoalSet.IsValidType(type) ? m_ProgressTrackers[(int)type] : null;

    /// <summary>
    /// Returns the current goal if it is reached and the player does not know it yet, for screens without a banner, which
    /// have to say so.
    /// </summary>
    internal DailyGoal? TakeReachedGoal()
    {
        const DailyGoalSet.Type type = DailyGoalSet.Type.Standard;
        var tracker = GetProgressTracker(type)!;
        if (!IsFeatureAvailableForGoalSetType(type) || tracker.NewlyReachedGoal is not { } reached)
            return null;
        tracker.MarkReachedGoalAsAnnounced();
        return reached;
    }

    /// <summary>Ignores a missing or invalid set.</summary>
    public void HandleRefreshedDailyGoals(DailyGoalSet? set)
    {
        if (!DailyGoalSet.IsValid(set))
            return;
        var index = (int)set!.type;
        var isOfNewDay = m_GoalSets[index] is { } known && known.expires != set.expires;
        m_GoalSetRefreshCooldownTimers[index].Restart();
        m_GoalSets[index] = set;
        m_ProgressTrackers[index].UpdateCurrentProgress();
        InvokeUtils.ProtectedInvoke(OnDailyGoalSetRefreshed, set);
        // Uncollected rewards from yesterday arrive by in-game mail.
        if (isOfNewDay)
            InboxManager.Instance.SyncInbox(forceSync: true);
        ProgressToasterController.Instance.TryToastDailyGoalsProgress();
    }

    /// <summary>Applies updates to known goals.</summary>
    public void HandleDailyGoalsDeltaUpdate(DailyGoal[]? goals)
    {
        var changed = new SortedSet<DailyGoalSet.Type>();
        foreach (var goal in goals ?? [])
        {
            var known = GetGoalSet(goal.goalSetType)?.goals ?? [];
            for (var i = 0; i < known.Length; i++)
            {
                if (known[i].number != goal.number)
                    continue;
                known[i] = goal;
                changed.Add(goal.goalSetType);
            }
        }
        foreach (var type in changed)
            HandleRefreshedDailyGoals(GetGoalSet(type));
    }

    public override void ForgetPlayer()
    {
        m_HttpController.Abandon();
        m_HttpController = new DailyGoalsHttpController();
        Array.Clear(m_GoalSets);
        m_WasRefreshed = false;
        GiveUpWaiting();
    }

    /// <summary>Ignores goal types that the player has not unlocked.</summary>
    private bool ShouldRefreshDailyGoals() =>
        !m_WasRefreshed || Enum.GetValues<DailyGoalSet.Type>().Any(ShouldRefreshDailyGoalSetType);

    private bool ShouldRefreshDailyGoalSetType(DailyGoalSet.Type type) => GetGoalSet(type) is { } set
        ? set.IsExpired(ServerTimeController.Instance.GetServerDateTime())
            || m_GoalSetRefreshCooldownTimers[(int)type].IsEnded()
        : IsFeatureAvailableForGoalSetType(type);
}
