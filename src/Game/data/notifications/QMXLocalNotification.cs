namespace Marrowick.Game;

/// <summary>Notification that the device can show while the game is closed.</summary>
public sealed class QMXLocalNotification(DictParser parser) : ObjectWithIntId(parser.GetInt("id"))
{
    public static readonly Func<DictParser, QMXLocalNotification> Parse = parser => new(parser);

    public readonly LocalNotificationGroup group =
        EnumNames.Find(parser.GetString("group"), LocalNotificationGroup.Unknown);
    public readonly string locIdTitle = parser.GetString("locIdTitle");
    public readonly string locIdMessage = parser.GetString("locIdMessage");
    public readonly int delay = parser.GetInt("delay");
    public readonly int dailyLimit = parser.GetInt("delayLimit");
    public readonly int frequency = parser.GetInt("frequency");
    public Dictionary<string, string>? userData = ParseVarsJsonStrings(parser.GetOptDict("data", null));

    // Set by the scheduler.
    public DateTime scheduledTime;
    public DateTime triggerTime;
    public bool isIngameNotification;
    public bool enabled = true;

    /// <summary>Title and message are plain text, as required by the device.</summary>
    public string title => StringManager.Instance.GetString(locIdTitle, removeHTMLTags: true);

    public string message => StringManager.Instance.GetString(locIdMessage, removeHTMLTags: true);

    /// <summary>Converts all values to strings. Returns null for null.</summary>
    public static Dictionary<string, string>? ParseVarsJsonStrings(Dictionary<string, object?>? vars)
    {
        var parser = new DictParser(vars, typeof(QMXLocalNotification));
        return vars is { Count: > 0 } ? vars.Keys.ToDictionary(key => key, key => parser.GetOptString(key, "")) : null;
    }
}
