namespace Marrowick.Game;

/// <summary>
/// Knows which runs of limited-time events there are, and tells when one comes, changes, begins or ends. How the player
/// is doing in them stands in his record.
/// </summary>
public sealed partial class LTEventManager : ASingleton<LTEventManager>
{
    private readonly KeyedCallbacks<int, Action<bool, int, LevelPath>> m_OnSuggestedNextLevel = new();
    private readonly KeyedCallbacks<LTEventLevelKey, Action<bool, LTEventLevelKey, ItemQuantity[]?>> m_OnRewards = new();
    private readonly KeyedCallbacks<int, Action<bool, int>> m_OnPlays = new();

    /// <summary>A new one after each restart, so that answers to earlier calls do not count.</summary>
    private LTEventHttpController m_HttpController = null!;

    public LTEventManager()
    {
        RewardsModal.OnRewardsModalShown += RewardsReceived;
        Reset();
    }

    /// <summary>For a restart of the game.</summary>
    public void Reset()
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

    /// <summary>Which level the player had best play next.</summary>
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

    /// <summary>Takes what the player has earned in a level, or at the end of the whole run.</summary>
    /// <param name="onComplete">Gets the rewards, which are not in his inventory yet.</param>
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

    /// <summary>Plays that were won are added by the server, which has to tell how many there are now.</summary>
    private void RewardsReceived(List<ItemQuantity> rewards)
    {
        if (rewards.Exists(static reward => reward.type == AwardableItemType.CookingPlay))
            RefreshEventInstances(force: true);
    }
}
