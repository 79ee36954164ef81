/*
 * Holds the outcome of one roll: the collection afterwards, what was paid, what was won, and the
 * totems and mementos sent along. ParseResponse only fills the properties; this class applies none
 * of them to the player's data.
 */
namespace Marrowick.Game;

public sealed class CollectionsRollResponse : BaseSuccessResponse
{
    /// <summary>State after the roll.</summary>
    public CollectionStatus? collection { get; private set; }

    /// <summary>
    /// Starts as an empty array, like the other arrays here, while collection is null until
    /// parsing.
    /// </summary>
    public ItemQuantity[] costs { get; private set; } = [];

    /// <summary>The first reward is the item drawn.</summary>
    public ItemQuantity[] rewards { get; private set; } = [];

    public ActiveTotemBoost[] ActiveTotems { get; private set; } = [];

    public Memento[] UpdatedMementos { get; private set; } = [];

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        collection = parser.GetParsedObject("collection", CollectionStatus.Parse);
        costs = parser.GetParsedObjects("costs", ItemQuantity.Parse);
        rewards = parser.GetParsedObjects("rewards", ItemQuantity.Parse);
        ActiveTotems = parser.GetParsedObjects("activeTotems", ActiveTotemBoost.Parse);
        UpdatedMementos = parser.GetParsedObjects("mementos", Memento.Parse);
    }
}
