/*
 * Converts the authored areas into the runtime groups of the component, and links their waypoint
 * objects to entities.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class Collider2DWaypointGroupComponentView : AComponentView<Collider2DWaypointGroupComponent>
{
    [Authored] internal Collider2DWaypointView[] m_ColliderWaypointViews = [];

    /// <summary>
    /// Keeps the authored order, which matters because the lookup takes the first area that
    /// contains a position.
    /// </summary>
    protected override void Complete() => m_Component.colliderGroups = Array.ConvertAll(m_ColliderWaypointViews, Link);

    /// <summary>Creates the area. Without a collider, it stays empty.</summary>
    private static Collider2DWaypointGroup Link(Collider2DWaypointView view) => view.collider == null
        ? new()
        : new()
        {
            collider = view.collider,
            waypoints = Array.ConvertAll(view.waypointObjects, waypoint => GameEntityLink.LinkEntity(waypoint)),
        };
}
