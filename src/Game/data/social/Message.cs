namespace Marrowick.Game;

/// <summary>Message in the player's inbox. Times are Unix milliseconds.</summary>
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

    /// <summary>Label of the button that opens <see cref="deepLink"/>.</summary>
    public string deepLinkAction = parser.GetOptString("deepLinkAction", "");

    public string deepLink = parser.GetOptString("deepLink", "");
    public ItemQuantity[] items = parser.GetParsedObjects("items", ItemQuantity.Parse);

    /// <summary>
    /// If true, the subject, the body and the button's label are final texts, otherwise they are text ids.
    /// </summary>
    public bool isLocalized = parser.GetOptBool("isLocalized", false);

    public bool isReadServer = parser.GetOptBool("isRead", false);
    public RewardForClient? reward = parser.GetOptParsedObject("reward", RewardForClient.Parse, null);
    public bool isReadClient;

    public bool isRead => isReadServer || isReadClient;

    /// <summary>Marks it as read on this device only.</summary>
    public void MarkRead() => isReadClient = true;
}
