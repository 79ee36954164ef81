namespace Marrowick.Server;

/// <summary>Prices that the configuration names.</summary>
internal sealed record CostTable(CostTable.Row[] Costs)
{
    public ItemQuantity[] Find(int id) => Costs.First(cost => cost.Id == id).Components;

    internal sealed record Row(int Id, ItemQuantity[] Components);
}
