namespace Marrowick.Game;

/// <summary>Keeps the reward definitions that the server has told.</summary>
public sealed partial class RewardManager : ASingleton<RewardManager>
{
    private readonly Dictionary<int, RewardForClient> m_Rewards = [];

    /// <summary>Null while the definition has not come.</summary>
    public RewardForClient? GetRewardSync(int rewardId) => m_Rewards.GetValueOrDefault(rewardId);

    /// <summary>Asks the server for the definitions that have not come yet.</summary>
    /// <param name="callback">At once when none is missing.</param>
    public void LoadUncachedRewards(IEnumerable<int>? rewardIds, Action<bool> callback)
    {
        var missing = (rewardIds ?? []).Distinct().Where(id => !m_Rewards.ContainsKey(id)).ToList();
        if (missing.Count == 0)
        {
            callback(true);
            return;
        }
        SessionManager.Instance.ApiRequest(new RewardDetailRequest(
            missing,
            (_, response) =>
            {
                foreach (var reward in ((RewardDetailResponse)response).Rewards)
                    m_Rewards[reward.id] = reward;
                callback(true);
            },
            (_, _, _) => callback(false)));
    }
}
