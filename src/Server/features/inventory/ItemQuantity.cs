namespace Marrowick.Server;

/// <summary>So many of something.</summary>
/// <param name="Type">"currency", "featureUnlock" …; says what the id belongs to.</param>
/// <param name="Data">What else the type needs, as JSON.</param>
internal sealed record ItemQuantity(string Type, int RefId, int Quantity, string? Data = null)
{
    public static ItemQuantity Coins(int quantity) => new("currency", 1, quantity);

    public static ItemQuantity Gems(int quantity) => new("currency", 2, quantity);

    /// <summary>One line for each sort, with at most as many as can be counted.</summary>
    public static ItemQuantity[] Join(IEnumerable<ItemQuantity> lines) =>
    [
        .. lines.GroupBy(
            line => line with { Quantity = 0 },
            (sort, same) => sort with
            {
                Quantity = (int)Math.Min(same.Sum(line => (long)line.Quantity), int.MaxValue),
            }),
    ];

    /// <summary>The first lines less the others.</summary>
    public static ItemQuantity[] Without(ItemQuantity[] lines, ItemQuantity[] others) =>
    [
        .. Join([.. lines, .. others.Select(line => line with { Quantity = -line.Quantity })])
            .Where(line => line.Quantity > 0),
    ];

    public bool IsOfSameSort(ItemQuantity other) => (Type, RefId, Data) == (other.Type, other.RefId, other.Data);
}
