/*
 * Looks up the configured supply that results from a base supply and an added one. Overwrite gives
 * the added supply itself; Composite gathers ids into a set with TryUnite and searches the
 * supplies of the selected venue for one with exactly that composition. Where there is no result,
 * callers get null.
 */
namespace Marrowick.Game;

/// <summary>Finds the result of processing a supply or combining two.</summary>
public static class SupplyModUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    public enum ModOperationType
    {
        Overwrite,
        Composite,
    }

    public static Supply? Mod(GameEntity? supplyEntity, int modId, ModOperationType operationType) =>
        SupplyUtils.GetConfig(supplyEntity) is { } supply ? Mod(supply.id, modId, operationType) : null;

    /// <summary>
    /// Returns the supply made of both, or of the parts of the first and the second. Null when a part would be in it
    /// twice.
    /// </summary>
    public static Supply? Mod(int supplyId, int modId, ModOperationType operationType)
    {
        var mod = Config.GetSupplyById(modId);
        if (operationType == ModOperationType.Overwrite)
            return mod;
        int[] added = mod is { composition.Length: > 1 } ? mod.composition : [modId];
        if (TryUnite([supplyId], added) is not { } parts)
            return null;
        var supplies = Config.GetAllSuppliesForVenue(LevelSelectionController.Instance.GetSelectedVenueId(-1)).ToList();
        if (FindSupplyMatchingComposition(supplies, parts) is { } whole)
            return whole;
        // With supply 7 made of 1 and 2, and 3 added, {7, 3} is tried first and {3, 1, 2} only
        // here. Adding 2 instead gives null at this point, as 2 is already a part of 7.
        return Config.GetSupplyById(supplyId) is { composition: { Length: > 0 } own }
            && TryUnite(added, own) is { } all
                ? FindSupplyMatchingComposition(supplies, all)
                : null;
    }

    /// <summary>
    /// Equal length plus containment means equality only if a composition lists no id twice. The
    /// empty case is cut off first, or it would match a supply without parts.
    /// </summary>
    public static Supply? FindSupplyMatchingComposition(List<Supply> supplies, Dictionary<int, bool> composition) =>
        composition.Count == 0
            ? null
            : supplies.Find(supply =>
                supply.composition.Length == composition.Count && supply.composition.All(composition.ContainsKey));

    private static Dictionary<int, bool>? TryUnite(int[] parts, int[] others)
    {
        var united = new Dictionary<int, bool>();
        foreach (var id in parts.Concat(others))
        {
            if (!united.TryAdd(id, true))
                return null;
        }
        return united;
    }
}
