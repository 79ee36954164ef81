namespace Marrowick.Server;

internal sealed record EnergyTable(EnergyTable.Numbers Constants)
{
    internal sealed record Numbers(double EnergyRegenerationRatePerMin, int EnergyRefillCostId);
}
