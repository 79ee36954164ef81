/*
 * Caches the wheels, reward types and rewards sent by the server and serves them by id. FetchGGWs
 * and ReloadGGWs send the request; OnFetched stores the answer and then calls the queued
 * callbacks. Reward definitions come separately through RewardManager, and only then does
 * AttachDefinitions fill the list of rewards that cost tokens. The player's actions change the
 * same collections, with m_WheelsToShuffle recording which wheels await a new state.
 */
namespace Marrowick.Game;

/// <summary>
/// State of the prize wheels and the player's spins, as sent by the server. The server has already drawn the next
/// winning slot of each wheel.
/// </summary>
public sealed partial class GGWManager : ASingleton<GGWManager>
{
    private readonly Dictionary<int, GGWheel> m_Wheels = [];
    private readonly Dictionary<int, GGWRewardType> m_RewardTypes = [];
    private readonly Dictionary<int, GGWReward> m_Rewards = [];
    private readonly List<int> m_TokenTypeIds = [];
    /// <summary>
    /// Holds ids that RewardsCostingTokens resolves on each read. It stays empty until the reward
    /// definitions are loaded.
    /// </summary>
    private readonly List<int> m_RewardsCostingTokens = [];
    private readonly HashSet<int> m_WheelsToShuffle = [];
    /// <summary>
    /// Filled by FetchGGWs and RegisterForNextGetGGW; the next answer calls each entry once,
    /// whether it succeeded or not.
    /// </summary>
    private readonly Queue<Action<bool>> m_FetchCallbacks = new();

    private GGWHttpController m_HttpController;

    /// <summary>
    /// Created here because a field initializer cannot call an instance method.
    /// </summary>
    public GGWManager() => m_HttpController = MakeHttpController();

    /// <summary>True once the server has sent all data.</summary>
    public bool IsDataAvailable { get; private set; }

    public GGWPlayerData? PlayerData { get; set; }

    /// <summary>Rewards of the pool that can be bought with tokens.</summary>
    public IEnumerable<GGWReward> RewardsCostingTokens =>
        m_RewardsCostingTokens.Select(GetGGWRewardOfId).OfType<GGWReward>();

    /// <summary>Assets for the wheel's screens.</summary>
    public static AssetRequirementSet? AssetRequirements => AssetRequirementSet.GetInstance(AssetRequirementNames.kGGWDLC);

    public bool IsFeatureAvailable() => FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.GGW);

    public GGWheel? GetGGWheelOfId(int id) => m_Wheels.GetValueOrDefault(id);

    public GGWReward? GetGGWRewardOfId(int id) => m_Rewards.GetValueOrDefault(id);

    public GGWRewardType? GetGGWRewardTypeOfId(int id) => m_RewardTypes.GetValueOrDefault(id);

    /// <summary>True from a prize until the wheel's new state has arrived.</summary>
    public bool IsShuffleRequired(int wheelId) => m_WheelsToShuffle.Contains(wheelId);

    /// <param name="onComplete">Called with whether there is data. Not called when the data was already there.</param>
    public void FetchGGWs(Action<bool>? onComplete = null)
    {
        if (IsDataAvailable)
            return;
        if (!IsFeatureAvailable())
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        // Runs even while a request is pending. The controller then ignores the duplicate request,
        // and the callback joins the queue for the pending answer.
        ForgetData();
        m_HttpController.IssueGetRequest();
        if (onComplete is not null)
            m_FetchCallbacks.Enqueue(onComplete);
    }

    /// <summary>Loads the data again. Until then, open screens keep the old data.</summary>
    public void ReloadGGWs()
    {
        // The collections and IsDataAvailable keep their values while the request runs. Without
        // data nothing is sent, as the first load belongs to FetchGGWs.
        if (IsDataAvailable)
            m_HttpController.IssueGetRequest();
    }

    /// <summary>Waits for data without requesting it.</summary>
    public void RegisterForNextGetGGW(Action<bool> onComplete) => m_FetchCallbacks.Enqueue(onComplete);

    public override void ForgetPlayer()
    {
        // A new controller has no pending request, so one still running for the previous player
        // cannot hold back the next fetch.
        m_HttpController = MakeHttpController();
        ForgetData();
        IsDataAvailable = false;
        m_FetchCallbacks.Clear();
    }

    private GGWHttpController MakeHttpController() => new(
        OnFetched, OnRewardPurchased, OnSpinPurchased, OnAwarded, OnShuffled, OnManuallyShuffled);

    private void ForgetData()
    {
        m_Wheels.Clear();
        m_RewardTypes.Clear();
        m_Rewards.Clear();
        m_TokenTypeIds.Clear();
        m_RewardsCostingTokens.Clear();
        ForgetCallbacks();
    }

    private void OnFetched(GetGGWResponse? response)
    {
        IsDataAvailable = response is not null;
        if (response is not null)
            TakeOver(response);
        // The count is taken once, so a callback that registers again waits for the next answer:
        // with 2 queued, 2 are called even if the first adds another.
        for (var left = m_FetchCallbacks.Count; left > 0; left--)
            InvokeUtils.ProtectedInvoke(m_FetchCallbacks.Dequeue(), IsDataAvailable);
    }

    private void TakeOver(GetGGWResponse response)
    {
        // These lists would gain duplicates on a reload, whereas the dictionaries below overwrite
        // entries by id.
        m_TokenTypeIds.Clear();
        m_RewardsCostingTokens.Clear();
        foreach (var wheel in response.m_GachaWheels)
            Store(wheel);
        // Types must be stored before the rewards, because the next loop looks up each reward's
        // type in m_RewardTypes.
        foreach (var type in response.m_GGWRewardTypes)
        {
            if (type.category == GGWRewardCategory.Tokens)
                m_TokenTypeIds.Add(type.id);
            m_RewardTypes[type.id] = type;
        }
        foreach (var reward in response.m_GGWRewards)
        {
            TagUtils.ResolveTagIdReferences(StaticConfigController.Instance.Config, reward.tagStrings, out reward.tags);
            reward.rewardType = GetGGWRewardTypeOfId(reward.rewardTypeId);
            m_Rewards[reward.id] = reward;
        }
        var rewards = response.m_GGWRewards;
        RewardManager.Instance.LoadUncachedRewards(rewards.Select(static reward => reward.rewardId), areLoaded =>
        {
            // If loading fails, the rewards keep no definition from here and none is listed as
            // costing tokens.
            if (areLoaded)
                AttachDefinitions(rewards);
        });
        PlayerData = response.GGWPlayerData;
        GGWTokensDataChanged.Post();
    }

    private void Store(GGWheel wheel)
    {
        // The server sends only cost ids; the costs are looked up in the static configuration for
        // fetched and shuffled wheels alike.
        var config = StaticConfigController.Instance;
        (wheel.spinPurchaseCost, wheel.manualShuffleCost) =
            (config.GetCostById(wheel.costId), config.GetCostById(wheel.shuffleCostId));
        m_Wheels[wheel.id] = wheel;
    }

    /// <summary>Excludes the tokens themselves.</summary>
    private void AttachDefinitions(GGWReward[] rewards)
    {
        foreach (var reward in rewards)
        {
            reward.reward = RewardManager.Instance.GetRewardSync(reward.rewardId);
            // A reward is listed if its type is a token type and no item in it is a RewardPool. A
            // missing definition counts as empty contents, so such a reward is listed too.
            if (m_TokenTypeIds.Contains(reward.rewardTypeId)
                && !Array.Exists(reward.reward?.contents ?? [], static item => item.type == AwardableItemType.RewardPool))
                m_RewardsCostingTokens.Add(reward.id);
        }
    }
}
