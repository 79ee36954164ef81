/*
 * Holds the reward of a redeemed code in two forms, RewardForClient for display and Rewards for
 * the inventory. HandleClientModelUpdates uses only the second, and has to be called after
 * parsing.
 */
namespace Marrowick.Game;

public sealed class CollectRedeemCodeRewardResponse : BaseSuccessResponse
{
    /// <summary>Reward to display.</summary>
    public RewardForClient? RewardForClient { get; private set; }

    public ItemQuantity[] Rewards { get; private set; } = [];

    public bool Success => WasSuccessful;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        RewardForClient = parser.GetParsedObject("rewardForClient", Game.RewardForClient.Parse);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
    }

    public void HandleClientModelUpdates() => PlayerDataController.Instance.AddRewardsToInventory(Rewards);
}
