namespace Marrowick.Game;

/// <summary>What was in a letter, what that has changed, and the letters that are left.</summary>
public sealed class InboxCollectResponse : BaseSuccessResponse
{
    public Message[] Messages { get; private set; } = [];

    public ItemQuantity[] Rewards { get; private set; } = [];

    public ActiveTotemBoost[] ActiveTotemBoosts { get; private set; } = [];

    public Memento[] Mementos { get; private set; } = [];

    public QuestStatus[] UpdatedQuests { get; private set; } = [];

    /// <summary>By group; null when the answer says nothing of the town.</summary>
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
