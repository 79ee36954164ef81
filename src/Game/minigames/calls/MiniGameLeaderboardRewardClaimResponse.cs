/*
 * Adds the leaderboard's tag to the collected rewards, so that MiniGamesManager can drop its
 * cached data.
 */
namespace Marrowick.Game;

public sealed class MiniGameLeaderboardRewardClaimResponse : CollectRewardsResponse
{
    public string tag = "";

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        tag = parser.GetString("tag");
    }
}
