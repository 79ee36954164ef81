/*
 * Reads the level reached from "newLevel"; it is 0 until ParseResponse has run.
 */
namespace Marrowick.Game;

public sealed class CheatsVenueUpgradeIncrementResponse : BaseSuccessResponse
{
    public int NewLevel { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        NewLevel = parser.GetInt("newLevel");
    }
}
