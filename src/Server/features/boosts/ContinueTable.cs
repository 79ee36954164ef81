namespace Marrowick.Server;

/// <summary>Prices for continuing a level that has ended.</summary>
/// <param name="ContinueCostIds">Prices of the first, second … continuation.</param>
internal sealed record ContinueTable(ContinueTable.Numbers Constants, int[] ContinueCostIds)
{
    internal sealed record Numbers(
        int ContinuesAllowedPerLevel, int CookingContinuesAllowedPerLevel, int ContinueAwardCustomersAdded);
}
