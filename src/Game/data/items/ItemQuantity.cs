namespace Marrowick.Game;

/// <summary>
/// Quantity of an item, as part of a price, reward or inventory. Immutable: operations return new instances.
/// </summary>
public sealed partial class ItemQuantity
{
    public static readonly Func<DictParser, ItemQuantity> Parse = ParseImpl;

    public readonly AwardableItemType type;

    /// <summary>
    /// Id of the currency, boost, character and so on. For energy, 0 is the standard type and other values are events.
    /// </summary>
    public readonly int refId;

    /// <summary>Negative in negated costs.</summary>
    public readonly int quantity;
    public readonly UpgradeItem? upgradeItem;
    public readonly Dictionary<string, object?>? jsonData;

    /// <summary>Quality of a loot box, set by the screen that shows it.</summary>
    public StaticConfig.QualityType quality;

    /// <summary>Cached configured object, null until first used.</summary>
    private object? m_TypeObject;

    public ItemQuantity(
        AwardableItemType type,
        int refId,
        int quantity,
        UpgradeItem? upgradeItem = null,
        Dictionary<string, object?>? jsonData = null)
    {
        this.type = type;
        this.refId = refId;
        this.quantity = quantity;
        this.upgradeItem = upgradeItem;
        this.jsonData = jsonData;
    }

    /// <summary>Whether it is something to wear, of which nobody has two.</summary>
    public bool IsClothes => type is AwardableItemType.AvatarItem or AwardableItemType.CharacterSkin;

    /// <summary>Drops upgrade target and data.</summary>
    public static ItemQuantity operator *(ItemQuantity item, int multiplier) =>
        new(item.type, item.refId, item.quantity * multiplier);

    public static ItemQuantity Add(ItemQuantity quantity, int amountToAdd) =>
        new(quantity.type, quantity.refId, quantity.quantity + amountToAdd, quantity.upgradeItem);

    public static ItemQuantity[] NegateQuantities(IReadOnlyCollection<ItemQuantity>? itemQuantities) =>
        itemQuantities is null ? [] : [.. itemQuantities.Select(item => item * -1)];

    public static ItemQuantity[] CloneAll(IReadOnlyCollection<ItemQuantity> lines) =>
        [.. lines.Select(line => line.Clone())];

    public static bool Contains(IEnumerable<ItemQuantity> contents, ItemQuantity? item) =>
        item is not null && contents.Any(line => line.IsOfSameKind(item) && line.quantity > 0);

    /// <summary>Merges entries of the same item. Upgrades to different levels are different items.</summary>
    public static List<ItemQuantity> ConsolidateItemQuantities(IEnumerable<ItemQuantity> itemQuantities)
    {
        var consolidated = new List<ItemQuantity>();
        foreach (var line in itemQuantities)
        {
            var index = consolidated.FindIndex(entry => entry.EqualsItem(line));
            if (index < 0)
                consolidated.Add(line);
            else
                consolidated[index] = Add(consolidated[index], line.quantity);
        }
        return consolidated;
    }

    /// <summary>Modifies the list. Ignores upgrade targets: the first entry keeps its own.</summary>
    public static void AppendToListWithDeduplication(List<ItemQuantity> quantities, ItemQuantity quantity)
    {
        var index = quantities.FindIndex(entry => entry.IsOfSameKind(quantity));
        if (index < 0)
            quantities.Add(quantity);
        else
            quantities[index] = Add(quantities[index], quantity.quantity);
    }

    public static UpgradeCategory ParseUpgradeCategory(string categoryString) => categoryString switch
    {
        "characterHeartsDropped" or "characterInitialHappiness" or "characterLoyalty" =>
            UpgradeCategory.CharacterLoyalty,
        "station" => UpgradeCategory.Station,
        "supply" => UpgradeCategory.Supply,
        _ => UpgradeCategory.None,
    };

    public ItemQuantity Clone() => (ItemQuantity)MemberwiseClone();

    public bool GetJSONData(string key, out int value) => GetJSONData(jsonData, key, out value);

    /// <summary>Returns false and 0 when the member is missing.</summary>
    internal static bool GetJSONData(Dictionary<string, object?>? data, string key, out int value)
    {
        var parser = new DictParser(data, typeof(ItemQuantity));
        value = parser.GetOptInt(key, 0);
        return parser.HasField(key);
    }

    /// <summary>Compares everything but the quantity. A null upgrade target equals an empty one.</summary>
    public bool EqualsItem(ItemQuantity? obj) =>
        obj is not null && IsOfSameKind(obj)
        && (UpgradeItem.IsNullOrNone(upgradeItem)
            ? UpgradeItem.IsNullOrNone(obj.upgradeItem)
            : upgradeItem!.Equals(obj.upgradeItem));

    /// <summary>Ignores the other's upgrade target when this one has none.</summary>
    public override bool Equals(object? obj) =>
        obj is ItemQuantity other && IsOfSameKind(other) && quantity == other.quantity
        && (upgradeItem is null || upgradeItem.Equals(other.upgradeItem));

    public override int GetHashCode() => HashCode.Combine(type, refId, quantity);

    public override string ToString() =>
        $"ItemQuantity(type={type}, refId={refId}, quantity={quantity}, upgradeItem={upgradeItem as object ?? "null"})";

    private bool IsOfSameKind(ItemQuantity other) => type == other.type && refId == other.refId;

    private static ItemQuantity ParseImpl(DictParser parser)
    {
        var data = Json.ParseObject(parser.GetOptString("data", ""));
        return new ItemQuantity(
            AwardableItemTypeUtils.ParseFromString(parser.GetString("type")),
            parser.GetInt("refId"),
            parser.GetOptInt("quantity", 0),
            data is null ? null : UpgradeItem.Parse(new DictParser(data, typeof(UpgradeItem))),
            data);
    }
}
