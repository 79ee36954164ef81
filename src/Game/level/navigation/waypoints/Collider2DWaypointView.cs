using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>An area of the floor, and the objects by which all that stands in it is reached.</summary>
public sealed class Collider2DWaypointView
{
    public Collider? collider;
    public SceneObject[] waypointObjects = [];
}
