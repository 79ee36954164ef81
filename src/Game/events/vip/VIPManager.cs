namespace Marrowick.Game;

/// <summary>
/// Keeps the player's way through the VIP levels: a session of the event that is open to all, or the standing one of a
/// player who has all stars. While there is a session, its conditions hold for the levels that it names.
/// </summary>
public sealed partial class VIPManager : ASingleton<VIPManager>, IVIPUnlockable
{
    private readonly List<Level> m_LevelsThatWereOverridden = [];
    private readonly List<Action<bool>> m_OnSessionRefreshCompleteActions = [];
    private readonly List<Action<bool>> m_OnEventRefreshCompleteActions = [];
    private readonly List<Action<bool>> m_OnCheatResetSessionCompleteActions = [];
    private readonly KeyedCallbacks<int, Action<bool, int, ItemQuantity[]?>> m_OnCollectRewardsCompleteActions = new();

    /// <summary>When the last call for a session went out, in seconds since the start; −1 before.</summary>
    private double m_LastSyncTime = -1;

    private bool m_VIPLevelsUnlocked;
    private VIPSession? m_CurrentSession;
    private VIPEvent? m_CurrentEvent;
    private VIPHttpController m_HttpController = null!;

    /// <summary>Asks for the session when the event begins.</summary>
    private DelayedCallback? m_AutorefreshCallback;

    public VIPManager()
    {
        LastLevelIntroDisplayed = new VIPLastLevelIntroDisplayed(this);
        Reset();
    }

    public event Action? OnVIPEventUpdated;

    public event Action? OnSessionRefreshed;

    public event Action<bool>? OnVIPLevelsUnlocked;

    public VIPLastLevelIntroDisplayed LastLevelIntroDisplayed { get; }

    public IVenuesConfig VenuesConfig { get; set; } = StaticConfigController.Instance;

    /// <summary>All stars are won, so the player has a session at any time.</summary>
    public bool VIPLevelsUnlocked
    {
        get => m_VIPLevelsUnlocked;
        private set
        {
            if (m_VIPLevelsUnlocked == value)
                return;
            m_VIPLevelsUnlocked = value;
            InvokeUtils.ProtectedInvoke(OnVIPLevelsUnlocked, value);
        }
    }

    public VIPSession? CurrentSession
    {
        get => m_CurrentSession;
        private set
        {
            if (m_CurrentSession == value)
                return;
            OverrideLevelsBySession(m_LevelsThatWereOverridden, value, VenuesConfig);
            m_CurrentSession = value;
            InvokeUtils.ProtectedInvoke(OnSessionRefreshed);
        }
    }

    public VIPEvent? CurrentEvent => m_CurrentEvent;

    public static bool IsFeatureAvailable() =>
        StaticConfigController.Instance is { IsConfigLoaded: true } config
        && config.GetConstants() is { vipLevelsEnabled: true }
        && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(
            FeatureUnlockType.VIPLevels, allowClientCheatOverrides: false);

    public static void OverrideLevelsBySession(List<Level> list, VIPSession? nextSession, IVenuesConfig venuesConfig)
    {
        ResetPreviousOverrides(list, venuesConfig);
        OverrideLevelsByNextSession(nextSession, venuesConfig, list);
    }

    /// <param name="list">Levels as their rows say.</param>
    public static void ResetPreviousOverrides(List<Level> list, IVenuesConfig venuesConfig)
    {
        list.ForEach(venuesConfig.OverrideLevel);
        list.Clear();
    }

    /// <param name="list">Gets the levels that are replaced.</param>
    public static void OverrideLevelsByNextSession(VIPSession? nextSession, IVenuesConfig venuesConfig, List<Level> list)
    {
        foreach (var state in nextSession?.levels ?? [])
        {
            if (venuesConfig.GetLevelById(state.levelSelection.path) is not { type: Level.LevelType.vip } template)
                continue;
            list.Add(template);
            venuesConfig.OverrideLevel(new Level(template, new LevelConditions
            {
                type = Level.LevelType.vip, levelSelection = state.levelSelection, winConditions = state.winConditions,
                endConditionType = state.endConditionType, endConditionTarget = state.endConditionTarget,
            }));
        }
    }

    /// <param name="clean">The player has not just come from such a level.</param>
    /// <param name="onComplete">Not told when the feature is not open, or when the server was asked a moment ago.</param>
    public void RefreshVIPLevels(bool clean, Action<bool>? onComplete = null, bool forceRefresh = false)
    {
        if (!IsFeatureAvailable())
            return;
        RefreshVIPLevelsUnlocked(null);
        if (VIPLevelsUnlocked)
        {
            RefreshVIPSession(clean, executeFirst: false, onComplete, forceRefresh);
            return;
        }
        RefreshEvent(succeeded =>
        {
            if (IsEligibleForVIP())
                RefreshVIPSession(clean, executeFirst: false, onComplete, forceRefresh);
            else
                InvokeUtils.ProtectedInvoke(onComplete, succeeded);
        });
    }

    public void RefreshVIPLevelsUnlocked(Action<bool>? onComplete)
    {
        VIPLevelsUnlocked = IsFeatureAvailable() && VenueProgressUtils.EndOfContentUnlocked();
        InvokeUtils.ProtectedInvoke(onComplete, true);
    }

    /// <param name="onComplete">See <see cref="RefreshVIPLevels"/>.</param>
    public void RefreshVIPSession(bool clean, bool executeFirst, Action<bool>? onComplete, bool forceRefresh)
    {
        if (StaticConfigController.Instance.GetConstants() is not { } constants)
            return;
        var (now, time) = (Now, Engine.Runtime.Clock.RealTime);
        var hasBegun = CurrentSession is null && GetEventTimeUntilStart(now) <= 0 && GetEventTimeLeft(now) > 0;
        var isTooSoon = m_LastSyncTime > 0 && time - m_LastSyncTime < constants.vipApiRefreshCooldownSeconds;
        if (!VIPLevelsUnlocked && m_CurrentEvent?.HasEnded(now) == true || isTooSoon && !forceRefresh && !hasBegun)
            return;
        if (onComplete is not null)
            m_OnSessionRefreshCompleteActions.Add(onComplete);
        if (VIPUtils.IsVIPLevel(LevelSelectionController.Instance.SelectedLevel))
            LevelSelectionController.Instance.SelectHighestUnlockedLevel();
        m_HttpController.IssueGetSessionRequest(clean, executeFirst);
        m_LastSyncTime = time;
    }

    public void RefreshEvent(Action<bool>? onComplete)
    {
        if (onComplete is not null)
            m_OnEventRefreshCompleteActions.Add(onComplete);
        m_HttpController.IssueGetEventRequest();
    }

    /// <param name="onCollected">Shows the rewards, and gives them to the player.</param>
    public void CollectLevelRewards(int levelIndex, Action<bool, int, ItemQuantity[]?>? onCollected)
    {
        m_OnCollectRewardsCompleteActions.Add(levelIndex, onCollected);
        m_HttpController.IssueCollectRewardsRequest(levelIndex);
    }

    /// <summary>The player has been through all levels of an event, and goes on with those that are always there.</summary>
    public void CompleteVIPSession()
    {
        if (CurrentSession is { } session && session.IsEvent() && VIPLevelsUnlocked)
            RefreshVIPSession(clean: true, executeFirst: false, null, forceRefresh: true);
    }

    public void CheatResetVIPSession(Action<bool>? onComplete)
    {
        if (onComplete is not null)
            m_OnCheatResetSessionCompleteActions.Add(onComplete);
        m_HttpController.IssueCheatResetSessionRequest();
    }

    /// <summary>Another player may log in.</summary>
    public void Reset()
    {
        m_HttpController = new VIPHttpController(
            (succeeded, _, session) => SetSession(succeeded, session, m_OnSessionRefreshCompleteActions),
            OnGetEventRequestComplete,
            OnCollectRewardsRequestComplete,
            (succeeded, session) => SetSession(succeeded, session, m_OnCheatResetSessionCompleteActions));
        CurrentSession = null;
        m_LastSyncTime = -1;
    }

    /// <summary>Whoever is told may ask again at once.</summary>
    private static void Tell(List<Action<bool>> waiting, Action change, bool succeeded)
    {
        var callbacks = waiting.ToArray();
        waiting.Clear();
        change();
        foreach (var callback in callbacks)
            InvokeUtils.ProtectedInvoke(callback, succeeded);
    }

    private void SetSession(bool succeeded, VIPSession? session, List<Action<bool>> waiting) =>
        Tell(waiting, () => CurrentSession = session, succeeded);

    private void OnGetEventRequestComplete(bool succeeded, VIPEvent? vipEvent) => Tell(
        m_OnEventRefreshCompleteActions,
        () =>
        {
            if (m_CurrentEvent != vipEvent)
            {
                m_CurrentEvent = vipEvent;
                InvokeUtils.ProtectedInvoke(OnVIPEventUpdated);
            }
            if (vipEvent is not null && vipEvent.GetTimeUntilStart(Now) is > 0 and var seconds)
                RefreshIn(seconds);
        },
        succeeded);

    private void RefreshIn(double seconds)
    {
        DelayedCallbackExecutor.Instance.Cancel(m_AutorefreshCallback);
        m_AutorefreshCallback = DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                m_AutorefreshCallback = null;
                RefreshVIPSession(clean: false, executeFirst: false, null, forceRefresh: false);
            },
            (float)seconds);
    }

    private void OnCollectRewardsRequestComplete(bool succeeded, int levelIndex, ItemQuantity[]? rewards)
    {
        foreach (var callback in m_OnCollectRewardsCompleteActions.Take(levelIndex))
            InvokeUtils.ProtectedInvoke(callback, succeeded, levelIndex, rewards);
    }
}
