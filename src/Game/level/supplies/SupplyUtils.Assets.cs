/*
 * Picks the asset path under which a supply is shown and fills the clone pools for those paths.
 * GetPreparedPrefabPath tries the look for supplies bound to a customer station, then a valid
 * prefab of the supply's own, then one of two shared prefabs. The two pooling methods here request
 * clones for the first two cases.
 */
namespace Marrowick.Game;

/// <summary>Templates of supplies.</summary>
public static partial class SupplyUtils
{
    private static VenueClientConfigManager Looks => VenueClientConfigManager.Instance;

    /// <summary>Returns the template for a supply that is ready to be served.</summary>
    public static AssetPath GetPreparedPrefabPath(int supplyId)
    {
        var supply = Config.GetSupplyById(supplyId);
        if (supply is { isBindToCustomerStation: true })
            return Looks.GetBindToCustomerStationPreparedPath();
        // An unknown id can still get a prefab of its own here. Failing that, it ends at
        // kSupplyPrepared, because the plate needs a known supply of type Food.
        if (AssetInBundleUtils.GetSupplyPreparedPrefab(supplyId) is { IsValid: true } custom)
            return custom;
        return supply is not null && IsSupplyFood(supply)
            ? AssetInBundle.kSupplyWithPlatePrepared
            : AssetInBundle.kSupplyPrepared;
    }

    public static AssetPath GetSupplyTintableComponentBySupplyId(int supplyId) =>
        IsBindToCustomerStation(supplyId) ? Looks.GetBindToCustomerStationTintablePath() : default;

    public static void PoolBindToCustomerStationSupplies(int minClones)
    {
        EntityAssetPoolerUtils.TryPoolAsync(Looks.GetBindToCustomerStationPreparedPath(), minClones);
        EntityAssetPoolerUtils.TryPoolAsync(Looks.GetBindToCustomerStationTintablePath(), minClones);
    }

    public static void PoolCustomSupplyPreparedPrefabs(int minClones)
    {
        // Without a current start response the list is empty and nothing is pooled.
        foreach (var supplyId in LevelConfigController.Instance.CurrentStartResponse?.GetUniqueSuppliesOrdered() ?? [])
            EntityAssetPoolerUtils.TryPoolAsync(AssetInBundleUtils.GetSupplyPreparedPrefab(supplyId), minClones);
    }
}
