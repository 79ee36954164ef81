namespace Marrowick.Game;

/// <summary>
/// Knows the runs of limited-time events and raises events when one appears, changes, begins or ends. The player's
/// progress is part of the player data.
/// </summary>
public sealed partial class LTEventManager : ASingleton<LTEventManager>
{
    private readonly KeyedCallbacks<int, Action<bool, int, LevelPath>> m_OnSuggestedNextLevel = new();
    private readonly KeyedCallbacks<LTEventLevelKey, Action<bool, LTEventLevelKey, ItemQuantity[]?>> m_OnRewards = new();
    private readonly KeyedCallbacks<int, Action<bool, int>> m_OnPlays = new();

    /// <summary>Replaced at each restart, so that responses to earlier requests are ignored.</summary>
    private LTEventHttpController m_HttpController = null!;

    public LTEventManager()
    {
        RewardsModal.OnRewardsModalShown += RewardsReceived;
        Reset();
    }

    public override void ForgetPlayer() => Reset();

    private void Reset()
    {
        m_HttpController = new LTEventHttpController(
            OnGetEventInstancesRequestComplete,
            OnGetEventLeaderboardRequestComplete,
            OnGetEventBonusStreaksRequestComplete,
            OnGetSuggestedNextLevelRequestComplete,
            OnCollectEventRewardsRequestComplete,
            OnGetEventLeaderboardRanksRequestComplete,
            OnRefreshEventPlaysRequestComplete);
        m_EventInstances.Clear();
        m_EventInstancesByInstanceId.Clear();
        m_OnInstancesRefreshed.Clear();
        m_OnSuggestedNextLevel.Clear();
        m_OnRewards.Clear();
        m_OnPlays.Clear();
        ResetLeaderboards();
    }

    public override void Destroy()
    {
        RewardsModal.OnRewardsModalShown -= RewardsReceived;
        base.Destroy();
    }

    /// <summary>Asks the server which level the player should play next.</summary>
    public void GetSuggestedNextLevel(int eventInstanceId, Action<bool, int, LevelPath>? onComplete)
    {
        if (onComplete is null)
            return;
        m_OnSuggestedNextLevel.Add(eventInstanceId, onComplete);
        m_HttpController.IssueGetSuggestedNextLevelRequest(eventInstanceId);
    }

    /// <summary>Buys new plays for the day.</summary>
    public void RefreshEventPlays(int eventInstanceId, Action<bool, int>? onComplete)
    {
        m_OnPlays.Add(eventInstanceId, onComplete);
        m_HttpController.IssueRefreshEventPlaysRequest(eventInstanceId);
    }

    /// <summary>Collects the rewards of a level, or of the whole run.</summary>
    /// <param name="onComplete">Receives the rewards, which are not in the inventory yet.</param>
    public void CollectEventRewards(
        LTEventLevelKey key, Action<bool, LTEventLevelKey, ItemQuantity[]?>? onComplete)
    {
        m_OnRewards.Add(key, onComplete);
        m_HttpController.IssueCollectRewardsRequest(key);
    }

    private void OnGetSuggestedNextLevelRequestComplete(bool succeeded, int eventInstanceId, LevelPath level)
    {
        foreach (var callback in m_OnSuggestedNextLevel.Take(eventInstanceId))
            InvokeUtils.ProtectedInvoke(callback, succeeded, eventInstanceId, level);
    }

    private void OnCollectEventRewardsRequestComplete(bool succeeded, LTEventLevelKey key, ItemQuantity[]? rewards)
    {
        foreach (var callback in m_OnRewards.Take(key))
            InvokeUtils.ProtectedInvoke(callback, succeeded, key, rewards);
    }

    private void OnRefreshEventPlaysRequestComplete(
        bool succeeded, int eventInstanceId, LTEventRefreshPlaysResponse? answer)
    {
        var callbacks = m_OnPlays.Take(eventInstanceId);
        if (answer is not null)
        {
            PlayerDataController.Instance.PayCosts(answer.Costs);
            if (PlayerDataController.Instance.GetStateForLTEventInstanceWithId(eventInstanceId) is { } state)
            {
                state.numPlaysRemaining = answer.PlaysRemaining;
                if (answer.NextCosts.Length > 0)
                    state.refreshCosts = answer.NextCosts;
            }
        }
        foreach (var callback in callbacks)
            InvokeUtils.ProtectedInvoke(callback, succeeded, eventInstanceId);
    }

    /// <summary>Refreshes the runs when the rewards contain plays, because the server adds those.</summary>
    private void RewardsReceived(List<ItemQuantity> rewards)
    {
        if (rewards.Exists(static reward => reward.type == AwardableItemType.CookingPlay))
            RefreshEventInstances(force: true);
    }
}
