/*
 * Holds the VIP event read from the server's answer; null until ParseResponse has run.
 */
namespace Marrowick.Game;

public sealed class VIPGetEventResponse : BaseSuccessResponse
{
    public VIPEvent? vipEvent { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        vipEvent = parser.GetOptParsedObject("vipEvent", VIPEvent.Parse);
    }
}
