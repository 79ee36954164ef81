namespace Marrowick.Game;

/// <summary>A letter in the player's mailbox. Times are Unix milliseconds.</summary>
public sealed class Message(DictParser parser)
{
    public static readonly Func<DictParser, Message> Parse = parser => new(parser);

    public string id = parser.GetString("id");
    public long sent = parser.GetOptLong("sent", 0);
    public long expires = parser.GetOptLong("expires", 0);
    public string senderId = parser.GetOptString("senderId", "");
    public string replyTo = parser.GetOptString("replyTo", "");
    public string subject = parser.GetOptString("subject", "");
    public string body = parser.GetOptString("body", "");

    /// <summary>What stands on the button that follows <see cref="deepLink"/>.</summary>
    public string deepLinkAction = parser.GetOptString("deepLinkAction", "");

    public string deepLink = parser.GetOptString("deepLink", "");
    public ItemQuantity[] items = parser.GetParsedObjects("items", ItemQuantity.Parse);

    /// <summary>Subject and body are ids of texts.</summary>
    public bool isLocalized = parser.GetOptBool("isLocalized", false);

    public bool isReadServer = parser.GetOptBool("isRead", false);
    public RewardForClient? reward = parser.GetOptParsedObject("reward", RewardForClient.Parse, null);
    public bool isReadClient;

    public bool isRead => isReadServer || isReadClient;

    /// <summary>On this device only: the server is not told.</summary>
    public void MarkRead() => isReadClient = true;
}
