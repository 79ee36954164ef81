/*
 * Reads the player record returned by a save, after the base class has parsed its part.
 */
namespace Marrowick.Game;

public class SaveResponse : BaseSuccessResponse
{
    public PlayerData? Player { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Player = parser.GetParsedObject("player", PlayerData.Parse);
    }
}
