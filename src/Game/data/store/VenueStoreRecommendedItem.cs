/*
 * Describes one recommendation, which is either an upgrade with its gains or a whole store
 * package. ParseImpl reads the type first and picks the constructor by it. Type tells readers
 * which fields carry meaning.
 */
namespace Marrowick.Game;

/// <summary>Upgrade or package recommended by the store of a venue.</summary>
public sealed class VenueStoreRecommendedItem
{
    public static readonly Func<DictParser, VenueStoreRecommendedItem> Parse = ParseImpl;

    /// <summary>Id of the supply, station or character.</summary>
    public readonly int Id;
    public readonly int Level;
    public readonly ItemType Type;
    public readonly StorePackage? StorePackage;

    /// <summary>Additional coins earned with the upgrade.</summary>
    public readonly int CoinsDelta;
    public readonly int HeartsDelta;

    public VenueStoreRecommendedItem(int id, int level, ItemType type, int coinsDelta, int heartsDelta)
    {
        Id = id;
        Level = level;
        Type = type;
        CoinsDelta = coinsDelta;
        HeartsDelta = heartsDelta;
    }

    /// <summary>
    /// Without a known level, int.MaxValue stands in, so do not add to Level unchecked; both gains
    /// are 0.
    /// </summary>
    public VenueStoreRecommendedItem(int id, ItemType type) : this(id, int.MaxValue, type, 0, 0) { }

    /// <summary>
    /// Id and Level are 0 here and identify nothing; read the package's own id instead.
    /// </summary>
    public VenueStoreRecommendedItem(StorePackage? storePackage) : this(0, 0, ItemType.storePackage, 0, 0) =>
        StorePackage = storePackage;

    /// <summary>
    /// Enum.Parse matches these names with case, so they must stay spelled as in the records.
    /// </summary>
    public enum ItemType
    {
        supply,
        station,
        characterHearts,
        storePackage,
        unknown,
    }

    private static VenueStoreRecommendedItem ParseImpl(DictParser parser)
    {
        var item = new DictParser(parser.GetDict("item"), "VenueStoreRecommendedItem.item");
        var type = item.GetEnum("type", Enum.Parse<ItemType>);
        // Decided before "data" is read, because its layout depends on the type: a full package
        // record here, an upgrade with "refId" and "level" otherwise.
        if (type == ItemType.storePackage)
            return new VenueStoreRecommendedItem(item.GetParsedObject("data", Marrowick.Game.StorePackage.Parse));
        var data = new DictParser(item.GetDict("data"), "VenueStoreRecommendedItem.item.data");
        return new VenueStoreRecommendedItem(
            data.GetInt("refId"),
            data.GetInt("level"),
            type,
            data.GetOptInt("coins", 0),
            data.GetOptInt("hearts", 0));
    }
}
