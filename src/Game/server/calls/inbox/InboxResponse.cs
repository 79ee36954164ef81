/*
 * Holds the messages of the inbox, as answered to both InboxGetRequest and InboxUpdateRequest.
 */
namespace Marrowick.Game;

public sealed class InboxResponse : BaseSuccessResponse
{
    public Message[] Messages { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Messages = parser.GetParsedObjects("messages", Message.Parse);
    }
}
