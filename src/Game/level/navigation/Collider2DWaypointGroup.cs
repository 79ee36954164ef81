using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Who stands inside the collider is reached by these waypoints.</summary>
public sealed class Collider2DWaypointGroup
{
    public Collider? collider;
    public GameEntity[] waypoints = [];
}
