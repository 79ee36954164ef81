using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Home location of the entity.</summary>
[ChangeEvent(ListenerTarget.Any)]
public sealed class LocationEntityComponent : Cloneable, IComponent
{
    public int locationEntityId = -1;
}
