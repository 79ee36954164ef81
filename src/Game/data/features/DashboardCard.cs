/*
 * Turns a card's type text into an enum value and uses it to choose how to parse the "body".
 * Instances come only from Parse, since the constructor is private.
 */
namespace Marrowick.Game;

/// <summary>
/// Card on the town's notice board. Depending on the type, one of three records holds its content, or none.
/// </summary>
public sealed class DashboardCard
{
    public static readonly Func<DictParser, DashboardCard> Parse = parser => new(parser);

    public readonly DashboardCardType type;
    public readonly LevelPath unlockLevel;
    public readonly int priority;
    public readonly QuestStatus? questStatus;
    public readonly VIPEvent? vipEvent;
    public readonly LTEventInstance? ltEventInstance;

    private DashboardCard(DictParser parser)
    {
        type = DashboardCardTypeUtils.ParseFromString(parser.GetString("type"));
        unlockLevel = parser.GetOptParsedObject("unlockLevel", LevelPath.Parse);
        priority = parser.GetInt("priority");
        // The type must be known by now, as it decides which record "body" holds. Episode and
        // Invalid cards match no case, so their body is not read and all three records stay null;
        // check for null before use.
        switch (type)
        {
            case DashboardCardType.Quest:
                questStatus = parser.GetParsedObject("body", QuestStatus.Parse);
                break;
            case DashboardCardType.Vip:
                vipEvent = parser.GetParsedObject("body", VIPEvent.Parse);
                break;
            case DashboardCardType.Nip or DashboardCardType.Cooking:
                ltEventInstance = parser.GetParsedObject("body", LTEventInstance.Parse);
                break;
        }
    }
}
