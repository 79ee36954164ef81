using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>An area of the floor. What stands in it is reached by these waypoints.</summary>
public sealed class Collider2DWaypointGroup
{
    public Collider? collider;

    /// <summary>Not authored: the view of the area links them.</summary>
    public GameEntity[]? waypoints { get; set; }
}
