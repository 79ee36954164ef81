/*
 * Reads the shuffled wheel and the costs of a paid shuffle, after the base class has parsed its
 * own part.
 */
namespace Marrowick.Game;

public sealed class GGWManualShuffleWheelResponse : BaseSuccessResponse
{
    public GGWheel? ggwheel { get; private set; }

    public ItemQuantity[] costs { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        ggwheel = parser.GetParsedObject("gachaWheel", GGWheel.Parse);
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
    }
}
