/*
 * Holds the ids under which refill prices are looked up, with one that replaces standard energy's
 * price on a given weekday.
 */
namespace Marrowick.Server;

internal sealed record EnergyTable(EnergyTable.Numbers Constants, EnergyTable.Promo EnergyRefillPromo)
{
    internal sealed record Numbers(
        double EnergyRegenerationRatePerMin, int EnergyRefillCostId, double EventEnergyRegenerationRatePerMin,
        int EventEnergyRefillCostId);

    /// <summary>Special price of refills on one weekday.</summary>
    internal sealed record Promo(string Weekday, int CostId);
}
