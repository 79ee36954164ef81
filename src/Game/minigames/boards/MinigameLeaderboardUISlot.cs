/*
 * Shows one leaderboard row with the prize its rank earns. Populate passes the row's rank, score
 * and player to the base class, then sets the reward icon and the texts for discount and free
 * play. Clicking the icon opens the tier list for the stored leaderboard.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row of the mini-game leaderboard.</summary>
public sealed class MinigameLeaderboardUISlot : ALeaderboardUISlot
{
    /// <summary>Discount on the next premium pass.</summary>
    [Authored] internal Label m_GrandPrizeText;

    /// <summary>Duration of free play.</summary>
    [Authored] internal Label m_GrandPrizeTotemText;

    private MinigameLeaderboardData? m_MinigameLeaderboardData;

    public void Populate(MinigameLeaderboardData? data, MiniGameLeaderboardRow? row)
    {
        if (!MinigameLeaderboardData.IsValid(data) || row is null)
            return;
        // Stored before SetRewardIcon runs, because that method looks up the rank's tier in it.
        m_MinigameLeaderboardData = data;
        var player = row.player;
        // A row without player data is still filled in, with an empty name and zeros.
        Populate(
            row.rank,
            row.score,
            new LeaderboardPlayer(
                player?.displayName ?? "", player?.mementoId ?? 0, player?.streak ?? 0, player?.smpTags ?? [],
                row.IsPlayerRow()));
        SetRewardIcon(row);
        SetGrandPrizeText(row);
    }

    public void SetRewardIcon(MiniGameLeaderboardRow row)
    {
        var reward = m_MinigameLeaderboardData?.FindTier(row.rank)?.reward;
        ShowReward(reward, reward is null ? null : row.GetPrizeRewardAsset());
        // Free play, the second part of some rewards, has its own text.
        if (m_RewardAmount == null || reward?.contents is not [var first, ..])
            return;
        // Shows the first item's quantity; a rank without a reward, or with an empty one, has
        // returned above.
        m_RewardAmount.SceneObject.Parent!.IsActive = true;
        m_RewardAmount.Text = StringUtils.FormatNumber(first.quantity);
    }

    public void SetGrandPrizeText(MiniGameLeaderboardRow row) =>
        MiniGamePrizeLabels.Show(row.rank, m_GrandPrizeText, m_GrandPrizeTotemText, isExplained: true);

    public override void OnRewardIconClicked()
    {
        if (m_MinigameLeaderboardData is { } data)
            MinigameLeaderboardTierInfoModal.Open(data);
    }
}
