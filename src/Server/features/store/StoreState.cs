namespace Marrowick.Server;

[Saved("store")]
internal sealed class StoreState
{
    /// <summary>Purchases of limited packages by id.</summary>
    public Dictionary<int, Purchases> Bought { get; set; } = [];

    /// <summary>The daily deal that changes, as it was chosen on that day.</summary>
    public DealOfDay? ChangingDeal { get; set; }

    /// <param name="Period">Period of the last purchase.</param>
    internal sealed record Purchases(long Period, int Count);

    internal sealed record DealOfDay(long Day, int PackageId);
}
