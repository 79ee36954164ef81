using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Area of the floor whose waypoints are used to reach everything inside it.</summary>
public sealed class Collider2DWaypointGroup
{
    public Collider? collider;

    /// <summary>Set at runtime by the area's view.</summary>
    public GameEntity[]? waypoints { get; set; }
}
