using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where the entity is at home.</summary>
[ChangeEvent(ListenerTarget.Any)]
public sealed class LocationEntityComponent : Cloneable, IComponent
{
    public int locationEntityId = -1;
}
