/*
 * Holds what the server returns after a gift is collected: basket statuses, boosts, mementos,
 * quest progress, rewards and map changes. ParseResponse fills the properties from the answer,
 * after the base class has parsed its own part. Until then the arrays are empty rather than null.
 */
namespace Marrowick.Game;

/// <summary>Applied by <see cref="DailyDripHttpController"/>.</summary>
public sealed class DailyDripCollectResponse : BaseSuccessResponse
{
    /// <summary>Empty after the last day.</summary>
    public DailyDripStatus[] DailyDripStatuses { get; private set; } = [];

    public ActiveTotemBoost[] ActiveTotemBoosts { get; private set; } = [];

    public Memento[] Mementos { get; private set; } = [];

    public QuestStatus[] UpdatedQuests { get; private set; } = [];

    public ItemQuantity[] Rewards { get; private set; } = [];

    /// <summary>By group; null when the response does not contain it.</summary>
    public Dictionary<int, MapItemGroupState>? UpdatedMap { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        DailyDripStatuses = parser.GetParsedObjects("dailyDripStatus", DailyDripStatus.Parse);
        ActiveTotemBoosts = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        Mementos = parser.GetParsedObjects("mementos", Memento.Parse);
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        // The check keeps UpdatedMap null when the field is absent, so a reader can tell "nothing
        // sent" from a map without groups and must test for null first.
        if (parser.HasField("map"))
            UpdatedMap = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
    }
}
