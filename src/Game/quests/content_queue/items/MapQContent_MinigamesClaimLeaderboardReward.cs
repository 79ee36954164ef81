/*
 * Opens a closed leaderboard once all its tier rewards are set and collection is allowed. Consume
 * repeats the time and twin checks at its turn, because both can change while the item waits.
 */
namespace Marrowick.Game;

/// <summary>Shows a closed leaderboard, where the player can collect the reward for their place.</summary>
public sealed class MapQContent_MinigamesClaimLeaderboardReward(
    MinigameLeaderboardData m_LeaderboardData, AssetRequirementSet? minigamesAssetRequirements)
    : AMapQContentMinigame(ScenePaths.kMinigameLeaderboardModal, minigamesAssetRequirements)
{
    /// <summary>
    /// Needed by the twin check: a constructor parameter can't be read through another instance,
    /// but a property can.
    /// </summary>
    private MinigameLeaderboardData LeaderboardData => m_LeaderboardData;

    private protected override bool LetsOthersPass => false;

    public override bool CanConsume() => base.CanConsume() && m_LeaderboardData.AreAllTierRewardsSet();

    public override bool Consume()
    {
        // TryCount comes last, so a leaderboard that can't be claimed is not counted.
        if (ShouldClaimLeaderboardReward(Now) && PlacementUtils.TryCount(Now, "results"))
        {
            m_IsActive = true;
            MinigameLeaderboardModal.Open(m_LeaderboardData, OnDone, forceRefresh: false);
        }
        return m_IsActive;
    }

    /// <summary>
    /// A remaining time of exactly 0 already allows the claim. Twins are matched by reference, so
    /// another object with equal contents is not one.
    /// </summary>
    public bool ShouldClaimLeaderboardReward(DateTime now) =>
        MinigameLeaderboardData.IsValid(m_LeaderboardData)
        && MiniGamesUtil.GetTimeUntilRewardCollectionAllowed(m_LeaderboardData.tag, now) <= 0
        && !HasTwin<MapQContent_MinigamesClaimLeaderboardReward>(
            other => ReferenceEquals(other.LeaderboardData, m_LeaderboardData));
}
