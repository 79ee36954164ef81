using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Can be walked to, by way of one of its waypoints.</summary>
[PlainView]
public sealed class NavigableComponent : Cloneable, IComponent
{
    public GameEntity[]? waypointEntities;

    public override string ToString() =>
        waypointEntities is null ? "Navigable" : $"Navigable({waypointEntities.Length})";
}
