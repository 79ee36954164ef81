/*
 * Gathers what changed after a request about a place. ParseResponse only copies the fields into
 * properties; applying costs, mementos, boosts, quests and goals to the player's data is left to
 * whoever handles the response.
 */
namespace Marrowick.Game;

/// <summary>New state of a place in town, and other resulting changes.</summary>
public sealed class MapGroupResponse : BaseSuccessResponse
{
    public ItemQuantity[] Costs { get; private set; } = [];

    public MapItemGroupState? UpdatedMapGroupState { get; private set; }

    public Memento[] UpdatedMementos { get; private set; } = [];

    public ActiveTotemBoost[] ActiveTotems { get; private set; } = [];

    public QuestStatus[] QuestProgressUpdates { get; private set; } = [];

    public DailyGoal[] DailyGoalUpdates { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        // Read with the non-optional getter, so an answer is expected to contain the state; the
        // property is nullable because it has no value before parsing.
        UpdatedMapGroupState = parser.GetParsedObject("mapState", MapItemGroupState.Parse);
        UpdatedMementos = parser.GetParsedObjects("mementos", Memento.Parse);
        ActiveTotems = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        QuestProgressUpdates = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        DailyGoalUpdates = parser.GetParsedObjects("goals", DailyGoal.Parse);
    }
}
