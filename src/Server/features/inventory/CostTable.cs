/*
 * Turns a cost id into the items to pay.
 */
namespace Marrowick.Server;

/// <summary>Prices by id.</summary>
internal sealed record CostTable(CostTable.Row[] Costs)
{
    /// <summary>
    /// Throws if no row has the id; the first of duplicates wins.
    /// </summary>
    public ItemQuantity[] Find(int id) => Costs.First(cost => cost.Id == id).Components;

    internal sealed record Row(int Id, ItemQuantity[] Components);
}
