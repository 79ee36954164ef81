/*
 * Reads the player's wheel data and the id of the bought reward, after the base class has parsed
 * its part.
 */
namespace Marrowick.Game;

public sealed class GGWPurchaseRewardResponse : CollectRewardsResponse
{
    public GGWPlayerData? PlayerData { get; private set; }

    public int ggwRewardId { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        PlayerData = new GGWPlayerData(parser);
        ggwRewardId = parser.GetInt("rewardPoolRewardId");
    }
}
