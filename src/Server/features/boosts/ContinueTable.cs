namespace Marrowick.Server;

/// <summary>What it costs to go on with a level that has ended.</summary>
/// <param name="ContinueCostIds">The first time, the second time …</param>
internal sealed record ContinueTable(ContinueTable.Numbers Constants, int[] ContinueCostIds)
{
    internal sealed record Numbers(
        int ContinuesAllowedPerLevel, int CookingContinuesAllowedPerLevel, int ContinueAwardCustomersAdded);
}
