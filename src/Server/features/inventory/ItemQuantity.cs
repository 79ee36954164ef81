namespace Marrowick.Server;

/// <summary>Quantity of an item.</summary>
/// <param name="Type">Type that the id belongs to: "currency", "featureUnlock" …</param>
/// <param name="Data">Additional data of the type as JSON.</param>
internal sealed record ItemQuantity(string Type, int RefId, int Quantity, string? Data = null)
{
    public static ItemQuantity Coins(int quantity) => new("currency", 1, quantity);

    public static ItemQuantity Gems(int quantity) => new("currency", 2, quantity);

    /// <summary>Adds up quantities of the same type and id. Limits sums to the maximum integer.</summary>
    public static ItemQuantity[] Join(IEnumerable<ItemQuantity> lines) =>
    [
        .. lines.GroupBy(
            line => line with { Quantity = 0 },
            (sort, same) => sort with
            {
                Quantity = (int)Math.Min(same.Sum(line => (long)line.Quantity), int.MaxValue),
            }),
    ];

    /// <summary>Subtracts the second list from the first.</summary>
    public static ItemQuantity[] Without(ItemQuantity[] lines, ItemQuantity[] others) =>
    [
        .. Join([.. lines, .. others.Select(line => line with { Quantity = -line.Quantity })])
            .Where(line => line.Quantity > 0),
    ];

    public bool IsOfSameSort(ItemQuantity other) => (Type, RefId, Data) == (other.Type, other.RefId, other.Data);
}
