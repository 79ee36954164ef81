namespace Marrowick.Game;

public static class SaleUtils
{
    /// <summary>The first sale that runs now; both ends belong to it, and 0 leaves an end open.</summary>
    public static Sale? GetCurrentValidSale(StorePackage? package)
    {
        if (package is null)
            return null;
        var now = ServerTimeController.Instance.GetServerTimeMS();
        return package.sales.FirstOrDefault(sale =>
            (sale.startDate == 0 || sale.startDate <= now) && (sale.endDate == 0 || sale.endDate >= now));
    }
}
