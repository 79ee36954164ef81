namespace Marrowick.Game;

/// <summary>A notice that the device can show while the game is closed.</summary>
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

    // Kept here for the scheduler.
    public DateTime scheduledTime;
    public DateTime triggerTime;
    public bool isIngameNotification;
    public bool enabled = true;
}
