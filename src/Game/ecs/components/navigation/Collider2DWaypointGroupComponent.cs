/*
 * Lists the collider waypoint groups of an entity; an empty array means none.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class Collider2DWaypointGroupComponent : Cloneable, IComponent
{
    public Collider2DWaypointGroup[] colliderGroups = [];
}
