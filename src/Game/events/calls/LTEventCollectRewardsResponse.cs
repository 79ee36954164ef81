namespace Marrowick.Game;

public sealed class LTEventCollectRewardsResponse : BaseSuccessResponse
{
    public ItemQuantity[] Rewards { get; private set; } = [];

    public ActiveTotemBoost[] ActiveTotems { get; private set; } = [];

    public Memento[] UpdatedMementos { get; private set; } = [];

    public QuestStatus[] UpdatedQuests { get; private set; } = [];

    /// <summary>Null when nothing in town has changed.</summary>
    public Dictionary<int, MapItemGroupState>? UpdatedMap { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        ActiveTotems = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        UpdatedMementos = parser.GetParsedObjects("mementos", Memento.Parse);
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        if (parser.HasField("map"))
            UpdatedMap = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
    }
}
