/*
 * Answers questions about a package's price and content without changing it. Both
 * GetCostComponents overloads end in the same choice between sale and regular price, and the
 * second adds a fallback for a missing package. The other methods look at the regular cost or the
 * reward directly and accept a null package.
 */
namespace Marrowick.Game;

public static class StorePackageUtils
{
    /// <summary>Returns the price of a current sale if it has one, otherwise the regular price.</summary>
    public static ItemQuantity[]? GetCostComponents(StorePackage? package)
    {
        if (package is null)
        {
            DebugUtils.LogError("PackageUtils.GetCostComponents: Expected package was defined.");
            return null;
        }
        // A valid sale with an empty cost array fails the pattern, so the regular price applies
        // rather than a price of nothing.
        return SaleUtils.GetCurrentValidSale(package) is { cost.Length: > 0 } sale ? sale.cost : package.cost;
    }

    /// <summary>
    /// The default counts just for a null package; an existing one uses its own price, even an
    /// empty one. With both null, it logs an error and returns null.
    /// </summary>
    public static ItemQuantity[]? GetCostComponents(StorePackage? package, ItemQuantity[]? defaultCost)
    {
        if (package is not null)
            return GetCostComponents(package);
        if (defaultCost is null)
            DebugUtils.LogError("PackageUtils.GetCostComponents: No cost for package=");
        return defaultCost;
    }

    /// <summary>
    /// Tests the regular cost and ignores sales; null is not free.
    /// </summary>
    public static bool IsFreePackage(StorePackage? package) => package is { cost.Length: 0 };

    /// <summary>Returns 0 unless the reward is one fixed item.</summary>
    public static int GetFirstRewardQuantity(StorePackage? package) =>
        package?.reward is { contents: [var only] } reward && !reward.ContainsLootTable() ? only.quantity : 0;

    /// <summary>
    /// Takes the first match in collection order. A reward with two items does not match, even if
    /// one of them is the wanted item. Returns null if none matches.
    /// </summary>
    public static StorePackage? FindPackageWithExactContent(
        IReadOnlyCollection<StorePackage> packages, AwardableItemType type, int refId, bool logError)
    {
        var found = packages.FirstOrDefault(package =>
            package.reward is { contents: [var only] } && only.type == type && only.refId == refId);
        if (found is null && logError)
        {
            DebugUtils.LogError(
                $"PurchasableComponentView.FindPackageWithExactContent: Expected to find type={type} refId={refId} "
                + $"as the only content of any package in packages={string.Join(", ", packages)}");
        }
        return found;
    }
}
