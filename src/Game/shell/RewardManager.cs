namespace Marrowick.Game;

/// <summary>Keeps the reward definitions that the server has told.</summary>
public sealed partial class RewardManager : ASingleton<RewardManager>
{
    private readonly Dictionary<int, RewardForClient> m_Rewards = [];

    /// <summary>Null while the definition has not come.</summary>
    public RewardForClient? GetRewardSync(int rewardId) => m_Rewards.GetValueOrDefault(rewardId);
}
