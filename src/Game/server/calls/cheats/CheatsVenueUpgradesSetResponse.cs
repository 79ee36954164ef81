/*
 * Reads a whole player record from the "player" field and only holds it, without applying it.
 */
namespace Marrowick.Game;

public sealed class CheatsVenueUpgradesSetResponse : BaseSuccessResponse
{
    public PlayerData? PlayerData { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        PlayerData = parser.GetParsedObject("player", Marrowick.Game.PlayerData.Parse);
    }
}
