/*
 * Holds the single status object of quick play and notifies listeners when it changes. Server data
 * comes from the response parser through SetServerPlaySession and is stored apart from the status.
 * RefreshCurrentStatus copies either that data or the mock samples into the status, and
 * UpdateStatus then notifies. The constructor passes the cache to helpers that subscribe to
 * events, so Destroy must undo those subscriptions, or events would still reach a destroyed cache.
 */
namespace Marrowick.Game;

/// <summary>
/// State of quick play, which starts after the story: the server chooses one level after another. Includes whether the
/// player is about to play.
/// </summary>
public sealed partial class InfiniteQuickPlayCache : ASingleton<InfiniteQuickPlayCache>
{
    /// <summary>
    /// ClampNumNeighborhoods applies this limit. With 5 in the config it returns 3 until quick play
    /// has a level and 5 from then on; with 2 it returns 2 in both cases.
    /// </summary>
    public const int kMaxNeighborhoodsBeforeInfiniteMode = 3;

    private readonly InfiniteQuickPlayStatus m_Status = new();
    private readonly FeatureUnlockManager m_UnlockManager;
    private readonly InfiniteModeRequestParamSetter m_ParamSetter;
    private readonly InfinitePlaySessionResponseParser m_ResponseParser;
    /// <summary>
    /// Last session from the server, kept outside m_Status so that switching mocking off can
    /// restore it without a request. The matching level is kept in LevelOverrideSelector.
    /// </summary>
    private InfiniteSession m_CurrentServerSession = InfiniteSession.CreateDefault();
    private Action<InfiniteQuickPlayStatus>? m_OnStatusUpdated;

    public InfiniteQuickPlayCache()
        : this(FeatureUnlockManager.Instance, InfiniteQuickPlayLevelSelector.Instance) { }

    public InfiniteQuickPlayCache(FeatureUnlockManager unlockManager, InfiniteQuickPlayLevelSelector levelSelector)
    {
        m_UnlockManager = unlockManager;
        // Must precede the response parser, whose handlers lead to SetServerPlaySession, which
        // needs this property.
        LevelOverrideSelector = new InfiniteLevelOverrideSelector(this);
        // This constructor subscribes to OnStatusUpdated and is called back at once, which works
        // because m_Status is already set by its field initializer.
        m_ParamSetter = new InfiniteModeRequestParamSetter(this, levelSelector);
        m_ResponseParser = new InfinitePlaySessionResponseParser(this);
        m_UnlockManager.AddListener(FeatureUnlockType.InfinitePlay, UnlockFeature);
    }

    /// <summary>Calls a new listener at once with the current state. Ignores duplicates.</summary>
    public event Action<InfiniteQuickPlayStatus> OnStatusUpdated
    {
        add
        {
            // Subtracting an absent listener does nothing, while a present one is taken out and
            // put at the end. Adding A to A, B gives B, A, so A is still called once per update.
            m_OnStatusUpdated = m_OnStatusUpdated - value + value;
            InvokeUtils.ProtectedInvoke(value, m_Status);
        }
        remove => m_OnStatusUpdated -= value;
    }

    public InfiniteLevelOverrideSelector LevelOverrideSelector { get; }

    public bool IsImplemented => true;

    public static bool CanSelectLevel(InfiniteQuickPlayCache? cache) =>
        cache is not null && cache.IsUnlockedAndPopulated() && !cache.m_Status.isSelectionInProgress;

    public InfiniteQuickPlayStatus GetStatus() => m_Status;

    /// <summary>Returns true when there is a level to play.</summary>
    public bool IsUnlockedAndPopulated() =>
        m_Status.session.isUnlocked && m_Status.levelOverride.currentLevelSelection.path.IsDefined;

    /// <summary>Hides the last parts of the town until the story is finished.</summary>
    public int ClampNumNeighborhoods(int numNeighborhoodsInConfig) => IsUnlockedAndPopulated()
        ? numNeighborhoodsInConfig
        : Math.Min(numNeighborhoodsInConfig, kMaxNeighborhoodsBeforeInfiniteMode);

    /// <summary>
    /// While mocking is on, the data is stored but does not show in the status until mocking is
    /// switched off. Listeners are notified either way.
    /// </summary>
    public void SetServerPlaySession(InfinitePlaySession playSession)
    {
        m_CurrentServerSession = playSession.session;
        LevelOverrideSelector.CurrentServerLevelOverride = playSession.levelOverride;
        RefreshCurrentStatus();
    }

    /// <summary>
    /// Rewrites the session, the level and the delay, but leaves the selection and level progress
    /// flags as they are.
    /// </summary>
    public void RefreshCurrentStatus()
    {
        if (IsMockingServerResponseEnabled())
        {
            ApplyMockStatus();
        }
        else
        {
            m_Status.session = m_CurrentServerSession;
            m_Status.levelOverride = LevelOverrideSelector.CurrentServerLevelOverride;
            m_Status.addServerResponseDelay = 0;
        }
        UpdateStatus();
    }

    public void SetIsSelectionInProgress(bool isSelectionInProgress) =>
        SetFlag(ref m_Status.isSelectionInProgress, isSelectionInProgress, "infinite mode selection in progress: ");

    public void SetLevelInProgress(bool isLevelInProgress) =>
        SetFlag(ref m_Status.isLevelInProgress, isLevelInProgress, "infinite mode level in progress: ");

    /// <summary>Requests the session, which unlocks quick play.</summary>
    public void UnlockFeature()
    {
        // The login response may already have contained the session.
        if (!IsUnlockedAndPopulated())
            TryRequestSession();
    }

    public void TryRequestSession()
    {
        // Set directly, so listeners learn of it only with a later update. The response goes to
        // ParseOrLock, whose refresh ends in CompleteStatus and clears the flag.
        m_Status.isPendingServerResponse = true;
        SessionManager.Instance.ApiRequest(new InfiniteSessionRequestOnFeatureUnlocked());
    }

    public override void Destroy()
    {
        m_ParamSetter.RemoveAllListeners();
        LevelOverrideSelector.Cheater.RemoveListener();
        m_ResponseParser.RemoveListeners();
        m_UnlockManager.RemoveListener(FeatureUnlockType.InfinitePlay, UnlockFeature);
        base.Destroy();
    }

    private void SetFlag(ref bool flag, bool value, string breadcrumb)
    {
        // An unchanged value writes no breadcrumb and notifies nobody. This lets
        // DeselectInfiniteMode be called repeatedly, even from within a notification, without
        // going round in circles.
        if (flag == value)
            return;
        DebugUtils.LogCrashBreadcrumb($"{breadcrumb}{value}");
        // Stored before the update, since listeners read the new value from the shared status.
        flag = value;
        UpdateStatus();
    }

    /// <summary>
    /// Notifies once when the delay is 0, and otherwise once as pending and again on completion.
    /// Changes of the progress flags come through here too, so with mock data they are delayed in
    /// the same way.
    /// </summary>
    private void UpdateStatus()
    {
        if (m_Status.addServerResponseDelay <= 0)
        {
            CompleteStatus();
            return;
        }
        m_Status.isPendingServerResponse = true;
        InvokeUtils.ProtectedInvoke(m_OnStatusUpdated, m_Status);
        ResponseDelayAction(CompleteStatus, m_Status.addServerResponseDelay);
    }

    /// <summary>
    /// Takes no arguments, so after a delay listeners get the status as it is then, including
    /// changes made in the meantime.
    /// </summary>
    private void CompleteStatus()
    {
        m_Status.isPendingServerResponse = false;
        m_Status.responseSucceeded = true;
        InvokeUtils.ProtectedInvoke(m_OnStatusUpdated, m_Status);
    }
}
