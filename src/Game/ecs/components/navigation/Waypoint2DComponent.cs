using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Position at which visitors of an entity stand.</summary>
[PlainView]
public sealed class Waypoint2DComponent : Cloneable, IComponent
{
    public WaypointFlags flags;
}
