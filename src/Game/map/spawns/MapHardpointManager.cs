/*
 * Keeps the reserved spots in a set, so reserving a spot twice has the effect of once, and a
 * single release makes it free again.
 */
namespace Marrowick.Game;

/// <summary>Knows who has taken which spot in town.</summary>
public sealed class MapHardpointManager : ASingleton<MapHardpointManager>
{
    private readonly HashSet<MapHardpoint> m_ReservedHardpoints = [];

    [Unbuilt("people")]
    public void ReserveHardpoint(MapHardpoint hardpoint) => m_ReservedHardpoints.Add(hardpoint);

    [Unbuilt("people")]
    public void UnreserveHardpoint(MapHardpoint hardpoint) => m_ReservedHardpoints.Remove(hardpoint);

    public bool IsReserved(MapHardpoint hardpoint) => m_ReservedHardpoints.Contains(hardpoint);
}
