/*
 * Reads the treasure status from the "status" field; the property stays null until ParseResponse
 * has run.
 */
namespace Marrowick.Game;

public sealed class CheatsVovadazBiscuitsResponse : BaseSuccessResponse
{
    public VovadazTreasureStatus? vovadazTreasureStatus { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        vovadazTreasureStatus = parser.GetParsedObject("status", VovadazTreasureStatus.Parse);
    }
}
