using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Authored area of the floor, with the objects of its waypoints.</summary>
public sealed class Collider2DWaypointView
{
    public Collider? collider;
    public SceneObject[] waypointObjects = [];
}
