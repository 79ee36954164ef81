/*
 * Adjusts the spin and token counts in the local player data and posts an event so that listeners
 * can read the new numbers.
 */
namespace Marrowick.Game;

/// <summary>Changes the player's wheel data.</summary>
public static class GGWDataUtils
{
    /// <returns>Whether the spins were added.</returns>
    public static bool WheelSpinRewarded(int wheelId, int spins)
    {
        if (GGWUtils.GetGGWheelOfId(wheelId) is not { } wheel)
        {
            DebugUtils.LogError($"Failed to find wheel with ID: {wheelId}");
            return false;
        }
        SwrveManager.Instance.LogEvent($"Wheel.Source.Reward.{wheel.ggwType}");
        // Without player data nothing is added and no change is posted.
        if (!PlayerDataController.InstanceExists || GGWUtils.GetGGWPlayerData()?.gachaWheelSpins is not { } all)
            return false;
        // A wheel without an entry counts as 0, so a first reward of 3 spins stores 3.
        all[wheelId] = all.GetValueOrDefault(wheelId) + spins;
        GGWWheelSpinsDataChanged.Post();
        return true;
    }

    public static void RewardTokensRewarded(int rewardTypeId, int rewardTokens)
    {
        if (GGWUtils.GetGGWPlayerData()?.rewardTokens is { } all)
            all[rewardTypeId] = all.GetValueOrDefault(rewardTypeId) + rewardTokens;
        GGWTokensDataChanged.Post();
    }

    public static void RewardTokensUsed(int rewardTypeId, int rewardTokens)
    {
        // A type without an entry is skipped, because reading a missing key in the subtraction
        // would throw.
        if (GGWUtils.GetGGWPlayerData()?.rewardTokens is { } all && all.ContainsKey(rewardTypeId))
            all[rewardTypeId] -= rewardTokens;
        GGWTokensDataChanged.Post();
    }
}
