namespace Marrowick.Game;

/// <summary>
/// Keeps the reward definitions that the server has told. What is asked for within a second goes out in one call.
/// </summary>
public sealed partial class RewardManager : ASingleton<RewardManager>
{
    private const float SecondsToCollect = 1;

    private readonly Dictionary<int, RewardForClient> m_RewardCache = [];

    /// <summary>Null while nobody asks.</summary>
    private RequestBatch? m_CurRequestBatch;

    public RewardManager() => GameEventManager.AddObserver<OnGameRestart>(OnGameRestarted);

    /// <summary>Ids are being collected for a call that has not gone out.</summary>
    public bool IsRequestBatchPending => m_CurRequestBatch is not null;

    /// <summary>Items in place of the rewards that hold them.</summary>
    public static void ResolveNestedRewardItems(RewardForClient reward, List<RewardItemForClient> items)
    {
        foreach (var item in reward.contents)
        {
            if (item.nestedReward is null)
                items.Add(item);
            else
                ResolveNestedRewardItems(item.nestedReward, items);
        }
    }

    /// <summary>Null while the definition has not come.</summary>
    public RewardForClient? GetRewardSync(int rewardId) => m_RewardCache.GetValueOrDefault(rewardId);

    /// <param name="onComplete">Gets null when the server has not answered or has no such reward.</param>
    public void GetRewardAsync(int rewardId, Action<RewardForClient?> onComplete) =>
        LoadUncachedRewards(
            [rewardId],
            wasSuccessful => InvokeUtils.ProtectedInvoke(onComplete, wasSuccessful ? GetRewardSync(rewardId) : null));

    /// <summary>Asks the server also for definitions that it has told already.</summary>
    /// <param name="callback">Whether the server has answered; at once when there is nothing to ask.</param>
    public void LoadRewards(IReadOnlyCollection<int>? rewardIds, Action<bool>? callback = null)
    {
        if (rewardIds is null or { Count: 0 })
        {
            InvokeUtils.ProtectedInvoke(callback, true);
            return;
        }
        if (m_CurRequestBatch is not { } batch)
        {
            m_CurRequestBatch = batch = new RequestBatch();
            batch.timer = DelayedCallbackExecutor.Instance.Add(() => ExecuteRequestBatch(batch), SecondsToCollect);
        }
        batch.rewardIds.UnionWith(rewardIds);
        if (callback is not null)
            batch.callbacks.Add(callback);
    }

    /// <summary>Asks the server for the definitions that have not come yet.</summary>
    public void LoadUncachedRewards(IEnumerable<int>? rewardIds, Action<bool>? callback = null) =>
        LoadRewards(rewardIds?.Where(id => !m_RewardCache.ContainsKey(id)).ToList(), callback);

    /// <summary>Asks at once for what is being collected: the player waits for it.</summary>
    public void HurryRequestBatch()
    {
        if (m_CurRequestBatch is not { } batch)
            return;
        DelayedCallbackExecutor.Instance.Cancel(batch.timer);
        ExecuteRequestBatch(batch);
    }

    /// <summary>For an offer whose reward has changed.</summary>
    public void InvalidateCachedReward(int rewardId) => m_RewardCache.Remove(rewardId);

    public void InvalidateEntireCache()
    {
        m_RewardCache.Clear();
        // Those that wait for it are told when its time comes.
        m_CurRequestBatch = null;
    }

    /// <summary>Counts what the reward itself holds, not what is nested in it.</summary>
    public int CountActiveEpisodeCurrencyInReward(int rewardId)
    {
        if (CurrencyUtils.GetActiveEpisodeCurrency() is not { } currency)
            return 0;
        return (GetRewardSync(rewardId)?.GetItemQuantities() ?? [])
            .Where(item => item.GetCurrency(dereferenceGenericEpisodeCurrency: true)?.id == currency.id)
            .Sum(static item => item.quantity);
    }

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<OnGameRestart>(OnGameRestarted);
        base.Destroy();
    }

    private void OnGameRestarted(GameEvent restart) => InvalidateEntireCache();

    private void ExecuteRequestBatch(RequestBatch batch)
    {
        if (m_CurRequestBatch != batch)
        {
            batch.Tell(false);
            return;
        }
        m_CurRequestBatch = null;
        SessionManager.Instance.ApiRequest(new RewardDetailRequest(
            batch, HttpUtils.IfSuccessful<RewardDetailResponse>(OnLoadRewardsSucceeded), OnLoadRewardsFailed));
    }

    private void OnLoadRewardsSucceeded(HttpRequest request, RewardDetailResponse response)
    {
        foreach (var reward in response.Rewards)
            m_RewardCache[reward.id] = reward;
        ((RewardDetailRequest)request).requestBatch.Tell(true);
    }

    private static void OnLoadRewardsFailed(HttpRequest request, long responseCode, string responseMessage)
    {
        if (responseCode != (long)OrbanitStatusCode.NoResponse)
            DebugUtils.LogError(
                $"Failed to load reward details responseCode={responseCode} message={responseMessage}");
        ((RewardDetailRequest)request).requestBatch.Tell(false);
    }
}
