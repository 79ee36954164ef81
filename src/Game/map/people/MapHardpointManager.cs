/*
 * Keeps one set of registered hardpoints and one of reserved ones, and searches for places a
 * character can use. MapHardpoint registers itself once it is ready and unregisters when disabled;
 * reservations are held separately and are not touched by that. A random search gathers candidates
 * from the region's object tree and its colliders, passes each through IsFree and draws one by
 * weight.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tracks which hardpoints are taken, and finds free ones.</summary>
public sealed class MapHardpointManager : ASingleton<MapHardpointManager>
{
    private readonly HashSet<MapHardpoint> m_Hardpoints = [];
    private readonly HashSet<MapHardpoint> m_ReservedHardpoints = [];

    public void RegisterHardpoint(MapHardpoint hardpoint) => m_Hardpoints.Add(hardpoint);

    public void UnregisterHardpoint(MapHardpoint hardpoint) => m_Hardpoints.Remove(hardpoint);

    public void ReserveHardpoint(MapHardpoint hardpoint)
    {
        m_ReservedHardpoints.Add(hardpoint);
        hardpoint.BeginCooldown();
    }

    public void UnreserveHardpoint(MapHardpoint hardpoint)
    {
        m_ReservedHardpoints.Remove(hardpoint);
        // Restarts the cooldown that began with the reservation, so the wait counts from the
        // departure.
        hardpoint.BeginCooldown();
    }

    public bool IsReserved(MapHardpoint hardpoint) => m_ReservedHardpoints.Contains(hardpoint);

    /// <summary>Returns a random free hardpoint, preferring those without a cooldown.</summary>
    /// <param name="getTagValue">Returns the value of a tag for the character.</param>
    /// <param name="spawnRegion">Null for anywhere.</param>
    public MapHardpoint? GetRandomHardpoint(Func<string, float> getTagValue, SpawnRegion? spawnRegion)
    {
        var found = GetHardpointsInSpawnRegion(getTagValue, spawnRegion, ignoreCooldowns: false);
        // Only the cooldown is waived in this second pass; reservations and tags still apply.
        if (found.Count == 0)
            found = GetHardpointsInSpawnRegion(getTagValue, spawnRegion, ignoreCooldowns: true);
        if (found.Count == 0)
            return null;
        // With weights 1 and 3 the draw lies between 0 and 4. A draw of 0.5 falls to -0.5 at the
        // first hardpoint, which is taken; 2.5 falls to 1.5 and then to -1.5, which takes the
        // second.
        var left = Runtime.Random.Range(0, found.Sum(static hardpoint => hardpoint.Weight));
        foreach (var hardpoint in found)
        {
            left -= hardpoint.Weight;
            if (left <= 0)
                return hardpoint;
        }
        // Rounding in the subtractions can leave a tiny positive rest, so the loop may end without
        // a choice.
        return found[0];
    }

    /// <summary>Lists hardpoints of a region. Those inside several of its colliders are listed several times.</summary>
    public List<MapHardpoint> GetHardpointsInSpawnRegion(
        Func<string, float> getTagValue, SpawnRegion? spawnRegion, bool ignoreCooldowns)
    {
        if (spawnRegion == null)
            return FindRegisteredHardpointsInsideCollider(getTagValue, null, ignoreCooldowns);
        var found = FindHardpointsInChildren(getTagValue, spawnRegion.SceneObject, ignoreCooldowns);
        foreach (var area in spawnRegion.SceneObject.GetComponents<Collider>())
            found.AddRange(FindRegisteredHardpointsInsideCollider(getTagValue, area, ignoreCooldowns));
        return found;
    }

    /// <summary>
    /// Reads the object tree instead of the registered set, because hardpoints below a region do
    /// not register themselves when enabled.
    /// </summary>
    public List<MapHardpoint> FindHardpointsInChildren(
        Func<string, float> getTagValue, SceneObject root, bool ignoreCooldowns) =>
        root.FindAllBelow<MapHardpoint>().FindAll(hardpoint => IsFree(hardpoint, getTagValue, ignoreCooldowns));

    /// <param name="collider">Null for anywhere.</param>
    public List<MapHardpoint> FindRegisteredHardpointsInsideCollider(
        Func<string, float> getTagValue, Collider? collider, bool ignoreCooldowns) =>
    [
        .. m_Hardpoints.Where(hardpoint => IsFree(
            hardpoint, getTagValue, ignoreCooldowns,
            () => collider == null || collider.Contains(hardpoint.Transform.Position.AsVector2()))),
    ];

    /// <summary>
    /// Without isInside the call yields null, which differs from false and therefore passes.
    /// </summary>
    private bool IsFree(
        MapHardpoint hardpoint, Func<string, float> getTagValue, bool ignoreCooldowns, Func<bool>? isInside = null) =>
        !IsReserved(hardpoint) && (ignoreCooldowns || !hardpoint.IsCooldownActive()) && isInside?.Invoke() != false
        && hardpoint.IsFor(getTagValue);
}
