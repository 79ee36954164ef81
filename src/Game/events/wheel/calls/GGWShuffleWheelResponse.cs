/*
 * Reads the new state of the wheel, which is null until ParseResponse has run.
 */
namespace Marrowick.Game;

public sealed class GGWShuffleWheelResponse : BaseSuccessResponse
{
    public GGWheel? ggwheel { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        ggwheel = parser.GetParsedObject("gachaWheel", GGWheel.Parse);
    }
}
