namespace Marrowick.Game;

public sealed class CollectionItem(int id, ItemQuantity? item, int weight) : ObjectWithIntId(id)
{
    public static readonly Func<DictParser, CollectionItem> Parse = parser => new CollectionItem(
        parser.GetInt("id"), parser.GetParsedObject("item", ItemQuantity.Parse), parser.GetInt("weight"));

    public readonly ItemQuantity? item = item;

    /// <summary>Probability in a roll, relative to the weights of the others.</summary>
    public readonly int weight = weight;
}
