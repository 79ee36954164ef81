/*
 * Parses the rewards through the base class, then the player, and gives a parsed player the
 * inherited UpdatedMap as its map state.
 */
namespace Marrowick.Game;

/// <summary>Rewards together with the updated player record.</summary>
public class PlayerStatusResponse : CollectRewardsResponse
{
    public PlayerData? Player { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Player = parser.GetParsedObject("player", PlayerData.Parse);
        if (Player is { } player)
            player.MapItemGroupStates = UpdatedMap;
    }
}
