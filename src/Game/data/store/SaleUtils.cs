namespace Marrowick.Game;

public static class SaleUtils
{
    /// <summary>Returns the first current sale. Start and end are inclusive; 0 means open.</summary>
    public static Sale? GetCurrentValidSale(StorePackage? package)
    {
        if (package is null)
            return null;
        var now = ServerTimeController.Instance.GetServerTimeMS();
        return package.sales.FirstOrDefault(sale =>
            (sale.startDate == 0 || sale.startDate <= now) && (sale.endDate == 0 || sale.endDate >= now));
    }
}
