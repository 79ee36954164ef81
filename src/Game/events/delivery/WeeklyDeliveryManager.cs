namespace Marrowick.Game;

/// <summary>
/// State of the weekly delivery: the player picks a gift each day, and on the last day the van brings them. Refreshes
/// from the server when a day has passed.
/// </summary>
public sealed partial class WeeklyDeliveryManager : AService<WeeklyDeliveryManager>
{
    private const float EveryFrame = -1;
    private const int PriorityOrder = 10_000;
    private const int MillisecondsPerMinute = 60_000;

    private readonly WeeklyDeliveryHttpController m_HttpController;
    private bool m_FeatureIsAvailable;
    private CurrentDeliveryState? m_CurrentDeliveryState;
    private long m_TimeUntilDelivery, m_TimeUntilNextDay, m_PrevFrameTime;
    private Action<bool>? m_OnDeliveryFinished, m_OnRushDeliveryFinished;
    private bool m_UpdateRequestInFlight, m_DeliveryElapsedEventSent, m_NextDayElapsedEventSent;
    private bool m_AllowedToUpdateStateFromTimeLapses = true;

    public WeeklyDeliveryManager()
    {
        m_HttpController = new WeeklyDeliveryHttpController(
            OnClaimRewardRequestFinished, OnDeliveryCollectRequestFinished, OnRushDeliveryRequestFinished,
            OnUpdateRequestFinished, OnShowRequestFinished, OnRejectRequestFinished);
        GameEventManager.AddObserver<MainViewHasOpenedEvent>(OnMainViewFirstOpened);
        PlayerDataController.Instance.OnUpdated += OnPlayerDataUpdated;
        StaticConfigController.Instance.OnLoaded += OnPlayerDataUpdated;
    }

    /// <summary>Called when another day has begun.</summary>
    public Action? OnDayElapsed { get; set; }

    /// <summary>Raised when the van arrives.</summary>
    public event Action? OnDeliveryElapsed;

    /// <summary>Set when there is something to pick or collect. Cleared by the code that shows it.</summary>
    public bool IsReadyToShowDeliveryUI { get; set; }

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    public static void OnAppLoad() => CreateIfNeeded();

    public bool HasCurrentDeliveryState() => m_CurrentDeliveryState is not null;

    /// <summary>Returns true while its screen is open or loading.</summary>
    public bool IsDeliveryActive() => SceneManager.Instance.IsSceneInStackOrLoading(ScenePaths.kDailyLoginRewardsModal);

    /// <summary>In milliseconds; 0 without a delivery.</summary>
    public long GetTimeUntilDelivery() => HasCurrentDeliveryState() ? m_TimeUntilDelivery : 0;

    public long GetTimeUntilNextDay() => HasCurrentDeliveryState() ? m_TimeUntilNextDay : 0;

    /// <summary>Returns 0 on the day of the van, and negative numbers after it.</summary>
    public int GetRemainingDayCount() =>
        m_CurrentDeliveryState is { } state ? state.dayCount - state.currentDay : 0;

    /// <summary>Returns a day from 1, or 0 without a delivery.</summary>
    public int GetCurrentDay() => m_CurrentDeliveryState?.currentDay ?? 0;

    /// <summary>Returns whether nothing was picked on an earlier day of this week.</summary>
    public bool HasMissedDay() =>
        m_CurrentDeliveryState is { } state && state.daysClaimed.Count(day => day < state.currentDay) < state.currentDay - 1;

    public void MarkAsDeliveryDayShown() => m_HttpController.IssueShowRequest(GetCurrentDay());

    /// <summary>Updates the local state without waiting for the server.</summary>
    public void ClaimReward(DeliveryReward chosenReward)
    {
        if (m_CurrentDeliveryState is not { } state)
            return;
        state.daysClaimed = [.. state.daysClaimed, state.currentDay];
        m_HttpController.IssueClaimRewardRequest(state.currentDay, chosenReward.m_RewardIndex);
    }

    /// <param name="collectAll">Includes the missed gifts.</param>
    public void CollectDelivery(bool collectAll, Action<bool>? onDeliveryFinished)
    {
        m_OnDeliveryFinished = onDeliveryFinished;
        m_HttpController.IssueCollectDeliveryRequest(collectAll);
    }

    public void CollectRushDelivery(Action<bool>? onRushDeliveryFinished)
    {
        m_OnRushDeliveryFinished = onRushDeliveryFinished;
        m_HttpController.IssueRushDeliveryRequest();
    }

    public void RejectRushDelivery() => m_HttpController.IssueRejectRequest();

    /// <summary>Takes the state from a new player record, without announcing it again.</summary>
    public void ReloadDelivery()
    {
        if (!HasCurrentDeliveryState() || PlayerDataController.Instance.Player?.DeliveryState is not { } state)
            return;
        var wasReady = IsReadyToShowDeliveryUI;
        m_CurrentDeliveryState = state;
        IsReadyToShowDeliveryUI = false;
        OnInitialDeliveryDataAvailable();
        IsReadyToShowDeliveryUI &= wasReady;
    }

    public override void ServiceStarted() => WeeklyDeliveryUI.OnFinished += OnWeeklyDeliveryUIFinished;

    public override void ServiceStopped() => WeeklyDeliveryUI.OnFinished -= OnWeeklyDeliveryUIFinished;

    public override void ServiceUpdate()
    {
        var now = Now;
        if (HasCurrentDeliveryState())
        {
            UpdateCanUpdateFromTimeLapses();
            m_TimeUntilDelivery -= now - m_PrevFrameTime;
            m_TimeUntilNextDay -= now - m_PrevFrameTime;
            if (m_TimeUntilNextDay < 1)
            {
                m_TimeUntilNextDay = 0;
                OnTimeUntilNextDayElapsed();
                PollServerForDeliveryUpdate();
            }
            if (m_TimeUntilDelivery < 1)
            {
                m_TimeUntilDelivery = 0;
                OnTimeUntilDeliveryElapsed();
            }
        }
        m_PrevFrameTime = now;
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<MainViewHasOpenedEvent>(OnMainViewFirstOpened);
        PlayerDataController.Instance.OnUpdated -= OnPlayerDataUpdated;
        StaticConfigController.Instance.OnLoaded -= OnPlayerDataUpdated;
        base.Destroy();
    }

    private void OnMainViewFirstOpened(GameEvent gameEvent) =>
        ServicesManager.Instance.StartService(this, EveryFrame, PriorityOrder);

    public override void ForgetPlayer()
    {
        m_CurrentDeliveryState = null;
        m_FeatureIsAvailable = m_UpdateRequestInFlight = IsReadyToShowDeliveryUI = false;
        m_DeliveryElapsedEventSent = m_NextDayElapsedEventSent = false;
    }

    /// <summary>Lets the next item of the login sequence start.</summary>
    private void OnWeeklyDeliveryUIFinished() =>
        SwrveMapContentManager.Instance.QueuePlacementEvent("SmartMap.AfterLoginRewards");

    private void OnPlayerDataUpdated()
    {
        if (StaticConfigController.Instance.Config is not { constants.dailyDeliveryEnabled: true })
            return;
        m_FeatureIsAvailable = FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.DailyDelivery);
        if (!m_FeatureIsAvailable || HasCurrentDeliveryState() || m_UpdateRequestInFlight)
            return;
        m_CurrentDeliveryState = PlayerDataController.Instance.Player?.DeliveryState;
        if (HasCurrentDeliveryState())
            OnInitialDeliveryDataAvailable();
        else
            IssueUpdateRequest();
    }

    private void OnInitialDeliveryDataAvailable()
    {
        var state = m_CurrentDeliveryState!;
        m_TimeUntilDelivery = (long)state.minutesUntilDelivery * MillisecondsPerMinute;
        m_TimeUntilNextDay = (long)Math.Max(state.minutesUntilNextDay, 1) * MillisecondsPerMinute;
        m_PrevFrameTime = Now;
        (m_NextDayElapsedEventSent, m_DeliveryElapsedEventSent) = (false, state.collected);
        var isPickDay = GetRemainingDayCount() >= 1;
        if (isPickDay ? !state.daysClaimed.Contains(state.currentDay) : !state.collected)
            IsReadyToShowDeliveryUI = true;
    }

    /// <summary>Suspends updates during a shift.</summary>
    private void UpdateCanUpdateFromTimeLapses() =>
        m_AllowedToUpdateStateFromTimeLapses = !SceneManager.Instance.GameplayInProgress;

    private void OnTimeUntilNextDayElapsed()
    {
        if (IsDeliveryActive() || m_NextDayElapsedEventSent || !m_AllowedToUpdateStateFromTimeLapses)
            return;
        m_NextDayElapsedEventSent = true;
        InvokeUtils.ProtectedInvoke(OnDayElapsed);
    }

    private void OnTimeUntilDeliveryElapsed()
    {
        if (m_DeliveryElapsedEventSent || !m_AllowedToUpdateStateFromTimeLapses)
            return;
        m_DeliveryElapsedEventSent = true;
        InvokeUtils.ProtectedInvoke(OnDeliveryElapsed);
    }

    private void PollServerForDeliveryUpdate()
    {
        if (IsDeliveryActive() || m_UpdateRequestInFlight || !m_AllowedToUpdateStateFromTimeLapses)
            return;
        SetState(null);
        IssueUpdateRequest();
    }

    private void IssueUpdateRequest()
    {
        m_UpdateRequestInFlight = true;
        m_HttpController.IssueUpdateRequest();
    }

    /// <summary>Updates the player data too, so that later readers do not see the state from the login.</summary>
    private void SetState(CurrentDeliveryState? state)
    {
        m_CurrentDeliveryState = state;
        if (PlayerDataController.Instance.Player is { } player)
            player.DeliveryState = state;
    }

    private void OnShowRequestFinished(bool success) { }

    private void OnClaimRewardRequestFinished(bool success, CurrentDeliveryState? state)
    {
        if (success)
            SetState(state);
        else if (m_CurrentDeliveryState is { } held)
            held.daysClaimed = [.. held.daysClaimed.Where(day => day != held.currentDay)];
    }

    private void OnDeliveryCollectRequestFinished(bool success, CurrentDeliveryState? state) =>
        Finish(success, state, ref m_OnDeliveryFinished);

    private void OnRushDeliveryRequestFinished(bool success, CurrentDeliveryState? state) =>
        Finish(success, state, ref m_OnRushDeliveryFinished);

    private void OnRejectRequestFinished(bool success, CurrentDeliveryState? state)
    {
        if (success)
            SetState(state);
    }

    private void OnUpdateRequestFinished(bool success, CurrentDeliveryState? state)
    {
        m_UpdateRequestInFlight = false;
        if (!success)
            return;
        SetState(state);
        if (state is not null)
            OnInitialDeliveryDataAvailable();
    }

    private void Finish(bool success, CurrentDeliveryState? state, ref Action<bool>? callback)
    {
        if (success)
            SetState(state);
        var finished = callback;
        callback = null;
        InvokeUtils.ProtectedInvoke(finished, success);
    }
}
