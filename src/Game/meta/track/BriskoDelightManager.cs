namespace Marrowick.Game;

/// <summary>
/// Otis's tasting board: won levels reach its rewards one after the other. Knows how far the player is, and collects for him.
/// </summary>
public sealed partial class BriskoDelightManager : ASingleton<BriskoDelightManager>, IInitialize
{
    private readonly BriskoDelightHttpController m_BriskoDelightHttpController = new();
    private readonly List<Action<bool>> m_OnGetMilestoneStateDoneHandlers = [];
    private CurrentBriskoDelightMilestoneState? m_BriskoDelightRewardsState;

    /// <summary>The one that was shown last.</summary>
    private RewardForClient? m_BriskoDelightReward;

    public BriskoDelightManager() => GameEventManager.AddObserver<OnGameRestart>(OnGameRestarted);

    /// <summary>A reward that was collected is about to be shown.</summary>
    public static event Action OnRewardCollected
    {
        add => Events.RewardCollected += value;
        remove => Events.RewardCollected -= value;
    }

    /// <summary>The player has seen it.</summary>
    public static event Action OnRewardShowCompleted
    {
        add => Events.RewardShowCompleted += value;
        remove => Events.RewardShowCompleted -= value;
    }

    /// <summary>Its time is up, or there is nothing left on it. It is seen no more.</summary>
    public static bool hasExpired
    {
        get => Events.HasExpired;
        set => Events.HasExpired = value;
    }

    private static Listeners Events => GameState.Of<Listeners>();

    public void Initialize()
    {
        hasExpired = false;
        OnRewardShowCompleted += ProcessRewardsAfterClaiming;
        // Between two sessions there is nobody to ask for.
        if (SessionManager.Instance.IsLoggedIn)
            LookForWhatIsLeft();
        else
            GameEventManager.AddObserver<MapEnteredEvent>(OnMapEntered);
    }

    /// <summary>All who ask while the server is being asked get the same answer.</summary>
    /// <param name="onDone">Whether there is a board.</param>
    /// <param name="forceUpdate">The server is asked in any case.</param>
    public void GetBriskoDelightMilestoneState(Action<bool>? onDone, bool forceUpdate = false)
    {
        m_OnGetMilestoneStateDoneHandlers.Add(onDone ?? (static _ => { }));
        if (m_OnGetMilestoneStateDoneHandlers.Count > 1)
            return;
        m_BriskoDelightHttpController.IssueGetCurrentBriskoDelightMilestone((state, succeeded) =>
        {
            // It may belong to another player by now.
            if (InstanceOrNull != this)
                return;
            if (succeeded)
                m_BriskoDelightRewardsState = state;
            var waiting = m_OnGetMilestoneStateDoneHandlers.ToArray();
            m_OnGetMilestoneStateDoneHandlers.Clear();
            foreach (var handler in waiting)
                InvokeUtils.ProtectedInvoke(handler, succeeded && state is not null);
        });
    }

    public bool GetIsBriskoDelightFeatureEnabled() =>
        StaticConfigController.Instance.GetConstants() is { BriskoDelightEnabled: true };

    public bool GetIsUserEligibleForBriskoDelight() =>
        !hasExpired && GetIsBriskoDelightFeatureEnabled() && m_BriskoDelightRewardsState is { IsEligible: true };

    public bool GetIsNthRewardReadyForCollect(int n) => IsReached(n) && !m_BriskoDelightRewardsState!.CollectedRewards[n];

    public bool GetIsNthRewardCollected(int n) => IsReached(n) && m_BriskoDelightRewardsState!.CollectedRewards[n];

    public int GetReadyToClaimRewardCount()
    {
        var count = 0;
        for (var i = 0; i < GetBriskoDelightMilestoneRewards().Length; i++)
            count += GetIsNthRewardReadyForCollect(i) ? 1 : 0;
        return count;
    }

    public RewardForClient[] GetBriskoDelightMilestoneRewards() =>
        m_BriskoDelightRewardsState?.BriskoDelightRewards ?? [];

    public int GetLevelRemainingForNextMilestone() => m_BriskoDelightRewardsState?.RemainingLevel ?? 0;

    public RewardForClient? GetBriskoDelightMetaReward() => m_BriskoDelightRewardsState?.MetaReward;

    public bool GetBriskoDelightMetaRewardCollected() => m_BriskoDelightRewardsState?.MetaRewardCollected == true;

    /// <summary>Rounded up; negative once its time is up. 1 while nothing is known.</summary>
    public int GetSecondsRemaining() => m_BriskoDelightRewardsState is { } state
        ? (int)Math.Ceiling((state.ExpiresAt - ServerTimeController.Instance.GetServerDateTime()).TotalSeconds)
        : 1;

    /// <param name="n">The number of milestones for the last reward.</param>
    /// <param name="onCollectRewardFinished">With what came; null when it has failed.</param>
    public void CollectBriskoDelightReward(int n, Action<ItemQuantity[]?, bool>? onCollectRewardFinished)
    {
        if (m_BriskoDelightRewardsState is null)
            return;
        m_BriskoDelightHttpController.IssueCollectBriskoDelightReward(n, (items, succeeded) =>
        {
            if (succeeded && m_BriskoDelightRewardsState is { } state)
            {
                if (n >= 0 && n < state.CollectedRewards.Length)
                    state.CollectedRewards[n] = true;
                state.MetaRewardCollected |= n == state.CollectedRewards.Length;
            }
            InvokeUtils.ProtectedInvoke(onCollectRewardFinished, items, succeeded);
        });
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<OnGameRestart>(OnGameRestarted);
        GameEventManager.RemoveObserver<MapEnteredEvent>(OnMapEntered);
        OnRewardShowCompleted -= ProcessRewardsAfterClaiming;
        base.Destroy();
    }

    private bool IsReached(int n) =>
        m_BriskoDelightRewardsState is { } state && n >= 0 && n < state.MilestoneCompleted
        && n < state.CollectedRewards.Length;

    private void LookForWhatIsLeft() => GetBriskoDelightMilestoneState(isKnown =>
    {
        if (isKnown)
            ShowCollectAllRewardModal();
    });

    private void OnMapEntered(GameEvent gameEvent)
    {
        GameEventManager.RemoveObserver<MapEnteredEvent>(OnMapEntered);
        LookForWhatIsLeft();
    }

    /// <summary>Another player may log in, who has a board of his own.</summary>
    private void OnGameRestarted(GameEvent gameEvent) => Destroy();

    private sealed class Listeners
    {
        public bool HasExpired;
        public Action? RewardCollected, RewardShowCompleted;
    }
}
