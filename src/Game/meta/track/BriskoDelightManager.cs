namespace Marrowick.Game;

/// <summary>
/// Otis's tasting board: levels won unlock its rewards one after another. Keeps the player's progress and collects the
/// rewards.
/// </summary>
public sealed partial class BriskoDelightManager : ASingleton<BriskoDelightManager>, IInitialize
{
    private readonly BriskoDelightHttpController m_BriskoDelightHttpController = new();
    private readonly List<Action<bool>> m_OnGetMilestoneStateDoneHandlers = [];
    private CurrentBriskoDelightMilestoneState? m_BriskoDelightRewardsState;

    /// <summary>Rewards shown last.</summary>
    private RewardForClient[] m_BriskoDelightRewards = [];

    /// <summary>Raised when a reward has been collected, before it is shown.</summary>
    [PerGame]
    public static partial event Action OnRewardCollected;

    /// <summary>Raised when the player has seen the reward.</summary>
    [PerGame]
    public static partial event Action OnRewardShowCompleted;

    /// <summary>True when the board has ended or everything has been collected. It is hidden then.</summary>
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
        // Requires a session.
        if (SessionManager.Instance.IsLoggedIn)
            LookForWhatIsLeft();
        else
            GameEventManager.AddObserver<MapEnteredEvent>(OnMapEntered);
    }

    /// <summary>Loads the state. Calls during a request share its response.</summary>
    /// <param name="onDone">Called with whether there is a board.</param>
    /// <param name="forceUpdate">Ignores the cached state.</param>
    public void GetBriskoDelightMilestoneState(Action<bool>? onDone, bool forceUpdate = false)
    {
        m_OnGetMilestoneStateDoneHandlers.Add(onDone ?? (static _ => { }));
        if (m_OnGetMilestoneStateDoneHandlers.Count > 1)
            return;
        m_BriskoDelightHttpController.IssueGetCurrentBriskoDelightMilestone((state, succeeded) =>
        {
            // Another player may have logged in.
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

    /// <summary>Includes the last reward, which is ready as soon as all others are collected.</summary>
    public int GetReadyToClaimRewardCount()
    {
        var count = IsLastRewardWaiting ? 1 : 0;
        for (var i = 0; i < GetBriskoDelightMilestoneRewards().Length; i++)
            count += GetIsNthRewardReadyForCollect(i) ? 1 : 0;
        return count;
    }

    public RewardForClient[] GetBriskoDelightMilestoneRewards() =>
        m_BriskoDelightRewardsState?.BriskoDelightRewards ?? [];

    public int GetReachedRewardCount() => m_BriskoDelightRewardsState?.MilestoneCompleted ?? 0;

    public int GetLevelRemainingForNextMilestone() => m_BriskoDelightRewardsState?.RemainingLevel ?? 0;

    public RewardForClient? GetBriskoDelightMetaReward() => m_BriskoDelightRewardsState?.MetaReward;

    public bool GetBriskoDelightMetaRewardCollected() => m_BriskoDelightRewardsState?.MetaRewardCollected == true;

    /// <summary>Rounded up; negative after the end. Returns 1 while the state is unknown.</summary>
    public int GetSecondsRemaining() => m_BriskoDelightRewardsState is { } state
        ? (int)Math.Ceiling((state.ExpiresAt - ServerTimeController.Instance.GetServerDateTime()).TotalSeconds)
        : 1;

    /// <summary>Seconds until the next board begins.</summary>
    public int GetSecondsUntilNext() => m_BriskoDelightRewardsState is { } state
        ? (int)Math.Ceiling((state.NextStartsAt - ServerTimeController.Instance.GetServerDateTime()).TotalSeconds)
        : 1;

    /// <param name="n">Index of the milestone, or the number of milestones for the final prize.</param>
    /// <param name="onCollectRewardFinished">Receives the items, or null after a failure.</param>
    public void CollectBriskoDelightReward(int n, Action<ItemQuantity[]?, bool>? onCollectRewardFinished) =>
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

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<MapEnteredEvent>(OnMapEntered);
        OnRewardShowCompleted -= ProcessRewardsAfterClaiming;
        base.Destroy();
    }

    /// <summary>True once all other rewards are reached, until it is collected.</summary>
    private bool IsLastRewardWaiting =>
        IsReached(GetBriskoDelightMilestoneRewards().Length - 1) && !GetBriskoDelightMetaRewardCollected();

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

    public override void ForgetPlayer() => Destroy();

    private sealed class Listeners
    {
        public bool HasExpired;
    }
}
