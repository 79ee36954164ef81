namespace Marrowick.Game;

/// <summary>
/// Keeps the prize wheels as the server has told them, with what the player has for them. The server has drawn the next
/// winner of each wheel already.
/// </summary>
public sealed partial class GGWManager : ASingleton<GGWManager>
{
    private readonly Dictionary<int, GGWheel> m_Wheels = [];
    private readonly Dictionary<int, GGWRewardType> m_RewardTypes = [];
    private readonly Dictionary<int, GGWReward> m_Rewards = [];
    private readonly List<int> m_TokenTypeIds = [];
    private readonly List<int> m_RewardsCostingTokens = [];
    private readonly HashSet<int> m_WheelsToShuffle = [];
    private readonly Queue<Action<bool>> m_FetchCallbacks = new();

    private GGWHttpController m_HttpController;

    public GGWManager() => m_HttpController = MakeHttpController();

    /// <summary>The server has told all there is to know.</summary>
    public bool IsDataAvailable { get; private set; }

    public GGWPlayerData? PlayerData { get; set; }

    /// <summary>Rewards of the pool that can be had for tokens.</summary>
    public IEnumerable<GGWReward> RewardsCostingTokens =>
        m_RewardsCostingTokens.Select(GetGGWRewardOfId).OfType<GGWReward>();

    /// <summary>What the wheel's screens need.</summary>
    public static AssetRequirementSet? AssetRequirements => AssetRequirementSet.GetInstance(AssetRequirementNames.kGGWDLC);

    public bool IsFeatureAvailable() => FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.GGW);

    public GGWheel? GetGGWheelOfId(int id) => m_Wheels.GetValueOrDefault(id);

    public GGWReward? GetGGWRewardOfId(int id) => m_Rewards.GetValueOrDefault(id);

    public GGWRewardType? GetGGWRewardTypeOfId(int id) => m_RewardTypes.GetValueOrDefault(id);

    /// <summary>Since the last prize it has not been told how the wheel stands.</summary>
    public bool IsShuffleRequired(int wheelId) => m_WheelsToShuffle.Contains(wheelId);

    /// <param name="onComplete">Whether there is data. It does not hear when that was there before.</param>
    public void FetchGGWs(Action<bool>? onComplete = null)
    {
        if (IsDataAvailable)
            return;
        if (!IsFeatureAvailable())
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        ForgetData();
        m_HttpController.IssueGetRequest();
        if (onComplete is not null)
            m_FetchCallbacks.Enqueue(onComplete);
    }

    /// <summary>Waits for data without asking for it.</summary>
    public void RegisterForNextGetGGW(Action<bool> onComplete) => m_FetchCallbacks.Enqueue(onComplete);

    /// <summary>Another player may log in.</summary>
    public void Reset()
    {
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
        for (var left = m_FetchCallbacks.Count; left > 0; left--)
            InvokeUtils.ProtectedInvoke(m_FetchCallbacks.Dequeue(), IsDataAvailable);
    }

    private void TakeOver(GetGGWResponse response)
    {
        foreach (var wheel in response.m_GachaWheels)
            Store(wheel);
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
            if (areLoaded)
                AttachDefinitions(rewards);
        });
        PlayerData = response.GGWPlayerData;
        GGWTokensDataChanged.Post();
    }

    private void Store(GGWheel wheel)
    {
        var config = StaticConfigController.Instance;
        (wheel.spinPurchaseCost, wheel.manualShuffleCost) =
            (config.GetCostById(wheel.costId), config.GetCostById(wheel.shuffleCostId));
        m_Wheels[wheel.id] = wheel;
    }

    /// <summary>Tokens themselves are not to be had for tokens.</summary>
    private void AttachDefinitions(GGWReward[] rewards)
    {
        foreach (var reward in rewards)
        {
            reward.reward = RewardManager.Instance.GetRewardSync(reward.rewardId);
            if (m_TokenTypeIds.Contains(reward.rewardTypeId)
                && !Array.Exists(reward.reward?.contents ?? [], static item => item.type == AwardableItemType.RewardPool))
                m_RewardsCostingTokens.Add(reward.id);
        }
    }
}
