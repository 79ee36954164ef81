/*
 * Adds the game's id and the player's new progress to the collected rewards. It declares these
 * fields itself because its base is CollectRewardsResponse, not AMinigameResponse.
 */
namespace Marrowick.Game;

public sealed class MiniGameRewardClaimResponse : CollectRewardsResponse
{
    public int instanceId;
    public MiniGamesPlayerData? miniGamesPlayerData;

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        instanceId = parser.GetInt("instanceId");
        miniGamesPlayerData = parser.GetParsedObject("playerData", MiniGamesPlayerData.Parse);
    }
}
