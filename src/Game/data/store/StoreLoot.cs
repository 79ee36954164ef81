/*
 * Describes one entry of a loot package: the item, its weight and whether and where it is
 * featured. Parse reads it once, and the fields are read-only afterwards.
 */
namespace Marrowick.Game;

/// <summary>Possible content of a loot package.</summary>
public sealed class StoreLoot
{
    public static readonly Func<DictParser, StoreLoot> Parse = parser => new StoreLoot(parser);

    public readonly bool isFeatured;
    public readonly AwardableItemType type;
    public readonly int refId;
    public readonly int quantity;
    public readonly int weight;
    public readonly int featuredOrder;
    public readonly ItemQuantity item;

    private StoreLoot(DictParser parser)
    {
        isFeatured = parser.GetOptBool("isFeatured", false);
        type = AwardableItemTypeUtils.ParseFromString(parser.GetString("type"));
        refId = parser.GetInt("refId");
        quantity = parser.GetOptInt("quantity", 0);
        weight = parser.GetInt("weight");
        featuredOrder = parser.GetOptInt("featuredOrder", 0);
        // Has to come last, as it combines the type, id and quantity read above.
        item = new ItemQuantity(type, refId, quantity);
    }
}
