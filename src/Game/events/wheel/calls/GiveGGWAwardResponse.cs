/*
 * Reads the player's wheel data that comes with a prize, after the base class's own part.
 */
namespace Marrowick.Game;

public sealed class GiveGGWAwardResponse : CollectRewardsResponse
{
    public GGWPlayerData? PlayerData { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        PlayerData = new GGWPlayerData(parser);
    }
}
