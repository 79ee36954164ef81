/*
 * Displays one level's reward as an icon, marked according to whether it is claimed, next or
 * locked. SetClaimState sets the whole look on each call, so a cell can be reused for another
 * reward. The reward itself is kept in RewardForClient for other code to read.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward for one level of a guest.</summary>
public sealed class CharacterLevelUpReward : Component
{
    [Authored] internal AsyncImageLAF rewardAsyncImage;
    [Authored] internal Image rewardImage;
    [Authored] internal SceneObject checkIconObject, lockIconObject;

    public enum ClaimState
    {
        Claimed = 0,
        NextToBeClaimed = 1,
        Locked = 2,
    }

    public RewardForClient? RewardForClient { get; private set; }

    public void SetClaimState(ClaimState claimState, AssetInfo? rewardAssetInfo, RewardForClient? rewardForClient)
    {
        // Stored before the icon check, so it matches the latest call even if the cell is then
        // hidden.
        RewardForClient = rewardForClient;
        if (rewardAssetInfo is null)
        {
            DebugUtils.LogError("CharacterLevelUpReward: Missing reward asset info!");
            SceneObject.IsActive = false;
            return;
        }
        rewardAsyncImage.SetSpriteAsync(rewardAssetInfo);
        // Claimed gives a gray icon with a check, Locked a white one with a lock, and
        // NextToBeClaimed a white one with neither.
        rewardImage.Colour =
            claimState == ClaimState.Claimed ? UIColorUtils.GetDisplayColor(UIColor.kGray) : Colour.White;
        GameObjectUtils.LazySetActive(checkIconObject, claimState == ClaimState.Claimed);
        GameObjectUtils.LazySetActive(lockIconObject, claimState == ClaimState.Locked);
    }
}
