using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Destination that is reached through one of its waypoints.</summary>
[PlainView]
public sealed class NavigableComponent : Cloneable, IComponent
{
    public GameEntity[]? waypointEntities;

    public override string ToString() =>
        waypointEntities is null ? "Navigable" : $"Navigable({waypointEntities.Length})";
}
