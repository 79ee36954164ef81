using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where one stands to visit something.</summary>
[PlainView]
public sealed class Waypoint2DComponent : Cloneable, IComponent
{
    public WaypointFlags flags;
}
