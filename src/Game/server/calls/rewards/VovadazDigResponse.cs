/*
 * Holds what a treasure dig yielded. It reads the same totem, reward, memento, quest and map
 * fields as CollectRewardsResponse, but does not derive from it and has no method that applies
 * them. Updating the player record and the managers is therefore left to whoever receives the
 * response.
 */
namespace Marrowick.Game;

/// <summary>Treasure found and the resulting changes.</summary>
public sealed class VovadazDigResponse : BaseSuccessResponse
{
    public ActiveTotemBoost[] ActiveTotems { get; private set; } = [];

    public ItemQuantity[] Rewards { get; private set; } = [];

    public Memento[] UpdatedMementos { get; private set; } = [];

    public QuestStatus[] UpdatedQuests { get; private set; } = [];

    /// <summary>Keyed by group id.</summary>
    public Dictionary<int, MapItemGroupState> UpdatedMap { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        ActiveTotems = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        Rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        UpdatedMementos = parser.GetParsedObjects("mementos", Memento.Parse);
        UpdatedQuests = parser.GetParsedObjects("questProgressUpdates", QuestStatus.Parse);
        UpdatedMap = parser.GetParsedObjectsWithIntId("map", MapItemGroupState.Parse);
    }
}
