namespace Marrowick.Server;

/// <summary>So many of something.</summary>
/// <param name="Type">"currency", "featureUnlock" …; says what the id belongs to.</param>
internal sealed record ItemQuantity(string Type, int RefId, int Quantity)
{
    public static ItemQuantity Coins(int quantity) => new("currency", 1, quantity);

    /// <summary>One line for each sort. Whoever has more than can be counted has as many as can be.</summary>
    public static ItemQuantity[] Join(IEnumerable<ItemQuantity> lines) =>
    [
        .. lines.GroupBy(
            line => (line.Type, line.RefId),
            (sort, same) => new ItemQuantity(
                sort.Type, sort.RefId, (int)Math.Min(same.Sum(line => (long)line.Quantity), int.MaxValue))),
    ];

    public bool IsOfSameSort(ItemQuantity other) => (Type, RefId) == (other.Type, other.RefId);
}
