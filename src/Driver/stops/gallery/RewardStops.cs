/*
 * Shows the reward window with a fixed pair of awards, currency and energy, for a guest taken from
 * the current player's data.
 */
using Marrowick.Game;

namespace Marrowick.Driver;

internal static class RewardStops
{
    /// <summary>Reward for Odette's third level.</summary>
    [Stop("CollectReward", From = "Map", Player = "diner")]
    public static void ToReward(GameRun run)
    {
        const int odette = 1;
        var guest = PlayerDataController.Instance.GetCharacterData(odette)!;
        // SetInfo runs in the callback because the CollectRewardModal component has to be looked
        // up in the pushed scene.
        SceneManager.Instance.PushScene(
            ScenePaths.kCollectRewardModal, scene => SceneUtils.GetComponentInScene<CollectRewardModal>(scene)!.SetInfo(
                guest, [new(AwardableItemType.Currency, 2, 3), new(AwardableItemType.Energy, 0, 5)], null));
    }
}
