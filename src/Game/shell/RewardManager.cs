namespace Marrowick.Game;

/// <summary>Cache of reward definitions. Requests within one second are sent together.</summary>
public sealed partial class RewardManager : ASingleton<RewardManager>
{
    private const float SecondsToCollect = 1;

    private readonly Dictionary<int, RewardForClient> m_RewardCache = [];

    /// <summary>Null while no definitions are requested.</summary>
    private RequestBatch? m_CurRequestBatch;

    /// <summary>True while a batch is being collected and has not been sent.</summary>
    public bool IsRequestBatchPending => m_CurRequestBatch is not null;

    /// <summary>Replaces nested rewards by their items.</summary>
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

    /// <summary>Returns null until the definition has been loaded.</summary>
    public RewardForClient? GetRewardSync(int rewardId) => m_RewardCache.GetValueOrDefault(rewardId);

    /// <param name="onComplete">Receives null when the request has failed or the reward does not exist.</param>
    public void GetRewardAsync(int rewardId, Action<RewardForClient?> onComplete) =>
        LoadUncachedRewards(
            [rewardId],
            wasSuccessful => InvokeUtils.ProtectedInvoke(onComplete, wasSuccessful ? GetRewardSync(rewardId) : null));

    /// <summary>Requests definitions even when they are cached.</summary>
    /// <param name="callback">
    /// Called with whether the server has answered; at once when there is nothing to request.
    /// </param>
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

    /// <summary>Requests only definitions that are not cached.</summary>
    public void LoadUncachedRewards(IEnumerable<int>? rewardIds, Action<bool>? callback = null) =>
        LoadRewards(rewardIds?.Where(id => !m_RewardCache.ContainsKey(id)).ToList(), callback);

    /// <summary>Sends the current batch at once, because the player is waiting for it.</summary>
    public void HurryRequestBatch()
    {
        if (m_CurRequestBatch is not { } batch)
            return;
        DelayedCallbackExecutor.Instance.Cancel(batch.timer);
        ExecuteRequestBatch(batch);
    }

    /// <summary>Used for an offer whose reward has changed.</summary>
    public void InvalidateCachedReward(int rewardId) => m_RewardCache.Remove(rewardId);

    public void InvalidateEntireCache()
    {
        m_RewardCache.Clear();
        // Its callbacks still run when its timer elapses.
        m_CurRequestBatch = null;
    }

    /// <summary>Ignores nested rewards.</summary>
    public int CountActiveEpisodeCurrencyInReward(int rewardId)
    {
        if (CurrencyUtils.GetActiveEpisodeCurrency() is not { } currency)
            return 0;
        return (GetRewardSync(rewardId)?.GetItemQuantities() ?? [])
            .Where(item => item.GetCurrency(dereferenceGenericEpisodeCurrency: true)?.id == currency.id)
            .Sum(EpisodeUtils.GetQuantityWithTotem);
    }

    public override void ForgetPlayer() => InvalidateEntireCache();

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
