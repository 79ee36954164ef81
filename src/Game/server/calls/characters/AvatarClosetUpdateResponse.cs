/*
 * Holds what a closet purchase changes: the closet, what was gained and paid, the active totems,
 * and progress on mementos, goals and quests. ParseResponse fills it once the base class has read
 * its own part.
 */
namespace Marrowick.Game;

/// <summary>Response to the purchase of an avatar item.</summary>
public sealed class AvatarClosetUpdateResponse : BaseSuccessResponse
{
    public Closet? ClosetState { get; private set; }

    public ItemQuantity[] Rewards { get; private set; } = [];

    public ItemQuantity[] Costs { get; private set; } = [];

    /// <summary>
    /// AvatarHttpController's closet event leaves out the totems and the progress; they travel only
    /// with the whole response.
    /// </summary>
    public ActiveTotemBoost[] ActiveTotems { get; private set; } = [];

    public Memento[] UpdatedMementos { get; private set; } = [];

    public DailyGoal[] UpdatedDailyGoals { get; private set; } = [];

    public QuestStatus[] UpdatedQuests { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        ClosetState = parser.GetParsedObject("closet", Closet.Parse);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        ActiveTotems = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        UpdatedMementos = parser.GetParsedObjects("mementos", Memento.Parse);
        UpdatedDailyGoals = parser.GetParsedObjects("goals", DailyGoal.Parse);
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
    }
}
