/*
 * Reads what a claimed set brings: the rewards, the closet, and progress on mementos, quests and
 * goals. Until ParseResponse has run, the arrays are empty and the closet is null.
 */
namespace Marrowick.Game;

/// <summary>Reward for a complete set of avatar items.</summary>
public sealed class AvatarClosetRewardCollectResponse : BaseSuccessResponse
{
    public ItemQuantity[] Rewards { get; private set; } = [];

    public Closet? ClosetState { get; private set; }

    public Memento[] UpdatedMementos { get; private set; } = [];

    public QuestStatus[] UpdatedQuests { get; private set; } = [];

    public DailyGoal[] UpdatedDailyGoals { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        ClosetState = parser.GetParsedObject("closet", Closet.Parse);
        UpdatedMementos = parser.GetParsedObjects("mementos", Memento.Parse);
        // The server's keys differ from the property names here: quests come under
        // "questProgressUpdates", daily goals under "goals".
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        UpdatedDailyGoals = parser.GetParsedObjects("goals", DailyGoal.Parse);
    }
}
