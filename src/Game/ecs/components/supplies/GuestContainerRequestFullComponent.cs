using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Set when a visitor had no free hand.</summary>
public sealed class GuestContainerRequestFullComponent : Cloneable, IComponent
{
    public List<GameEntity> guestContainers = [];
    public List<GameEntity> visitedContainers = [];
}
