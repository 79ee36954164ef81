namespace Marrowick.Game;

/// <summary>Gift of a message, the changes that follow from it, and the remaining messages.</summary>
public sealed class InboxCollectResponse : BaseSuccessResponse
{
    public Message[] Messages { get; private set; } = [];

    public ItemQuantity[] Rewards { get; private set; } = [];

    public ActiveTotemBoost[] ActiveTotemBoosts { get; private set; } = [];

    public Memento[] Mementos { get; private set; } = [];

    public QuestStatus[] UpdatedQuests { get; private set; } = [];

    /// <summary>Keyed by group id; null when the town has not changed.</summary>
    public Dictionary<int, MapItemGroupState>? UpdatedMap { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        Messages = parser.GetParsedObjects("messages", Message.Parse);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        ActiveTotemBoosts = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        Mementos = parser.GetParsedObjects("mementos", Memento.Parse);
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        if (parser.HasField("map"))
            UpdatedMap = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
    }
}
