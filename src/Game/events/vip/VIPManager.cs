/*
 * Decides when to ask the server for the VIP event and session, and applies the answers.
 * RefreshVIPLevels is the main path: it works out whether the levels are unlocked, asks for the
 * event if they are not, and then asks for the session if the player is eligible. Callers'
 * callbacks wait in lists until the matching answer arrives, and Tell changes the state before it
 * calls them. Assigning CurrentSession swaps the level conditions in the venues config and then
 * raises OnSessionRefreshed.
 */
namespace Marrowick.Game;

/// <summary>
/// Player's progress in the VIP levels: a session of the current event, or the permanent one for players with all
/// stars. Its level conditions override the originals while it exists.
/// </summary>
public sealed partial class VIPManager : ASingleton<VIPManager>, IVIPUnlockable
{
    /// <summary>
    /// Originals of the levels that the current session has replaced. Without them the config could
    /// not be restored when the session changes or ends.
    /// </summary>
    private readonly List<Level> m_LevelsThatWereOverridden = [];
    private readonly List<Action<bool>> m_OnSessionRefreshCompleteActions = [];
    private readonly List<Action<bool>> m_OnEventRefreshCompleteActions = [];
    private readonly List<Action<bool>> m_OnCheatResetSessionCompleteActions = [];
    private readonly KeyedCallbacks<int, Action<bool, int, ItemQuantity[]?>> m_OnCollectRewardsCompleteActions = new();

    /// <summary>Seconds since startup when the last session request was sent; −1 before.</summary>
    private double m_LastSyncTime = -1;

    private bool m_VIPLevelsUnlocked;
    private VIPSession? m_CurrentSession;
    private VIPEvent? m_CurrentEvent;
    private VIPHttpController m_HttpController = null!;

    /// <summary>Requests the session when the event begins.</summary>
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

    /// <summary>True once all stars are won, which gives the player a permanent session.</summary>
    public bool VIPLevelsUnlocked
    {
        get => m_VIPLevelsUnlocked;
        private set
        {
            // Listeners hear of real changes only, though RefreshVIPLevels assigns this on each
            // call.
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
            // Levels and field both change before the event is raised, so that listeners such as
            // LastLevelIntroDisplayed read the new session.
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
        // Restore first: in the other order the new overrides would be undone at once and the list
        // of originals emptied.
        ResetPreviousOverrides(list, venuesConfig);
        OverrideLevelsByNextSession(nextSession, venuesConfig, list);
    }

    /// <param name="list">Receives the original levels.</param>
    public static void ResetPreviousOverrides(List<Level> list, IVenuesConfig venuesConfig)
    {
        list.ForEach(venuesConfig.OverrideLevel);
        list.Clear();
    }

    /// <param name="list">Receives the overridden levels.</param>
    public static void OverrideLevelsByNextSession(VIPSession? nextSession, IVenuesConfig venuesConfig, List<Level> list)
    {
        // A null session overrides nothing, so assigning null only restores the originals.
        foreach (var state in nextSession?.levels ?? [])
        {
            // Skips paths that the config does not know and levels that are not of the VIP type,
            // so a session cannot change ordinary levels.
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

    /// <param name="clean">False when the player has just left a VIP level.</param>
    /// <param name="onComplete">Not called when the feature is locked or the server was asked recently.</param>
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
        // Eligibility depends on the current event, so the session request waits for the event's
        // answer. If the player is not eligible, onComplete gets the result of the event request
        // instead.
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
        // The callback below gets true even when the levels stay locked: it reports that the check
        // is done, not its outcome.
        VIPLevelsUnlocked = IsFeatureAvailable() && VenueProgressUtils.EndOfContentUnlocked();
        InvokeUtils.ProtectedInvoke(onComplete, true);
    }

    /// <param name="onComplete">See <see cref="RefreshVIPLevels"/>.</param>
    public void RefreshVIPSession(bool clean, bool executeFirst, Action<bool>? onComplete, bool forceRefresh)
    {
        if (StaticConfigController.Instance.GetConstants() is not { } constants)
            return;
        var (now, time) = (Now, Engine.Runtime.Clock.RealTime);
        // True when the event is running but its session has not arrived yet. Without an event
        // both times are 0, so the last test keeps this false.
        var hasBegun = CurrentSession is null && GetEventTimeUntilStart(now) <= 0 && GetEventTimeLeft(now) > 0;
        // If the cooldown were 60, a request sent at second 100 would hold back unforced ones
        // until second 160. The initial −1 lets the first request through.
        var isTooSoon = m_LastSyncTime > 0 && time - m_LastSyncTime < constants.vipApiRefreshCooldownSeconds;
        // Two separate reasons to stop: an ended event, which even forceRefresh does not get past
        // unless the levels are unlocked, or the cooldown, which forceRefresh and a newly begun
        // event both bypass.
        if (!VIPLevelsUnlocked && m_CurrentEvent?.HasEnded(now) == true || isTooSoon && !forceRefresh && !hasBegun)
            return;
        // Added only after the checks above, so a refused call leaves no callback behind for a
        // later answer.
        if (onComplete is not null)
            m_OnSessionRefreshCompleteActions.Add(onComplete);
        // The answer may replace the conditions of VIP levels, so the selection moves off such a
        // level before the request is sent.
        if (VIPUtils.IsVIPLevel(LevelSelectionController.Instance.SelectedLevel))
            LevelSelectionController.Instance.SelectHighestUnlockedLevel();
        m_HttpController.IssueGetSessionRequest(clean, executeFirst);
        // Counts from sending, not from the answer, so a failed request starts the cooldown too.
        m_LastSyncTime = time;
    }

    public void RefreshEvent(Action<bool>? onComplete)
    {
        if (onComplete is not null)
            m_OnEventRefreshCompleteActions.Add(onComplete);
        m_HttpController.IssueGetEventRequest();
    }

    /// <param name="onCollected">Must show the rewards and add them to the inventory.</param>
    public void CollectLevelRewards(int levelIndex, Action<bool, int, ItemQuantity[]?>? onCollected)
    {
        // Registered before the request is sent, so that the answer finds the callback under its
        // level index.
        m_OnCollectRewardsCompleteActions.Add(levelIndex, onCollected);
        m_HttpController.IssueCollectRewardsRequest(levelIndex);
    }

    /// <summary>Ends the event's session after its last level. The permanent one follows.</summary>
    public void CompleteVIPSession()
    {
        // Does nothing for a permanent session or while the levels are locked. The refresh is
        // forced because the cooldown may still be running.
        if (CurrentSession is { } session && session.IsEvent() && VIPLevelsUnlocked)
            RefreshVIPSession(clean: true, executeFirst: false, null, forceRefresh: true);
    }

    public void CheatResetVIPSession(Action<bool>? onComplete)
    {
        if (onComplete is not null)
            m_OnCheatResetSessionCompleteActions.Add(onComplete);
        m_HttpController.IssueCheatResetSessionRequest();
    }

    public override void ForgetPlayer() => Reset();

    private void Reset()
    {
        m_HttpController = new VIPHttpController(
            (succeeded, _, session) => SetSession(succeeded, session, m_OnSessionRefreshCompleteActions),
            OnGetEventRequestComplete,
            OnCollectRewardsRequestComplete,
            (succeeded, session) => SetSession(succeeded, session, m_OnCheatResetSessionCompleteActions));
        // Goes through the setter, so a former session's level overrides are removed and listeners
        // are told.
        CurrentSession = null;
        m_LastSyncTime = -1;
    }

    /// <summary>Clears the list first, because a callback may request again.</summary>
    private static void Tell(List<Action<bool>> waiting, Action change, bool succeeded)
    {
        var callbacks = waiting.ToArray();
        waiting.Clear();
        // Runs before the callbacks, which rely on the new state: RefreshVIPLevels checks
        // eligibility in one of them.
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
            // Only an event that is still to come sets the timer. This stands outside the
            // comparison above, so an unchanged event renews the timer as well.
            if (vipEvent is not null && vipEvent.GetTimeUntilStart(Now) is > 0 and var seconds)
                RefreshIn(seconds);
        },
        succeeded);

    private void RefreshIn(double seconds)
    {
        // Drops the earlier timer, so repeated event answers do not pile up session requests.
        DelayedCallbackExecutor.Instance.Cancel(m_AutorefreshCallback);
        m_AutorefreshCallback = DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                m_AutorefreshCallback = null;
                // Needs no force: with no session yet, hasBegun lets the request past the cooldown
                // once the event is running.
                RefreshVIPSession(clean: false, executeFirst: false, null, forceRefresh: false);
            },
            (float)seconds);
    }

    private void OnCollectRewardsRequestComplete(bool succeeded, int levelIndex, ItemQuantity[]? rewards)
    {
        // Failures are passed on too, so a callback must check its first argument before it uses
        // the rewards.
        foreach (var callback in m_OnCollectRewardsCompleteActions.Take(levelIndex))
            InvokeUtils.ProtectedInvoke(callback, succeeded, levelIndex, rewards);
    }
}
