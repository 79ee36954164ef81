namespace Marrowick.Game;

/// <remarks>How the player gets what he has won.</remarks>
public static partial class MiniGamesUtil
{
    public static void ClaimRewardRequest(int instanceId, Action<bool, int, ItemQuantity[]?>? onComplete) =>
        Manager.IssueRewardClaimRequest(instanceId, GetMinigameOfId(instanceId)?.rewardIds ?? [], onComplete);

    public static void ClaimLeaderboardRewardRequest(
        string tag, IReadOnlyList<int> rewardIds, Action<bool, string, ItemQuantity[]?>? onComplete) =>
        Manager.IssueLeaderboardRewardClaimRequest(tag, rewardIds, onComplete);

    /// <param name="onComplete">The player has seen his prize, or there is none for him now.</param>
    public static void ClaimReward(int instanceId, Action? onComplete)
    {
        if (GetMinigameOfId(instanceId) is not { } game || !IsMiniGameCompleted(instanceId)
            || IsRewardClaimedForMiniGame(instanceId))
        {
            InvokeUtils.ProtectedInvoke(onComplete);
            return;
        }
        ClaimRewardRequest(instanceId, (succeeded, id, rewards) =>
        {
            if (!succeeded || id != instanceId)
            {
                InvokeUtils.ProtectedInvoke(onComplete);
                return;
            }
            LogEvent(game, "Reward");
            SceneUtils.DisplayPigOrRewardsModal(game.Reward, rewards, onComplete);
        });
    }

    /// <summary>One after the other. Nothing else comes up in town meanwhile.</summary>
    public static void ClaimRewards(List<int> instanceIds)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.MiniGameBulkRewardsClaiming;
        if (instanceIds is not [var instanceId, .. var others])
            return;
        var queue = MapContentQueue.Instance;
        if (queue != null)
            queue.Pause(source);
        ClaimRewardRequest(instanceId, (succeeded, _, rewards) =>
        {
            if (succeeded)
                SceneUtils.DisplayPigOrRewardsModal(GetMinigameOfId(instanceId)?.Reward, rewards, GoOn);
            else
                GoOn();
        });

        void GoOn()
        {
            if (queue != null)
                queue.Unpause(source);
            ClaimRewards(others);
        }
    }

    /// <summary>A piggy bank looks like one; of others the first thing is shown.</summary>
    public static AssetInfo? GetRewardIcon(RewardForClient reward)
    {
        var quality = SceneUtils.DeterminePigQuality([reward]);
        return quality == StaticConfig.QualityType.kUndefined
            ? reward.GetItemQuantities().FirstOrDefault()?.GetIcon("default")
            : ItemQuantity.GetAssetInfoForPigOfQuality(quality);
    }
}
