using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A question that is open until the colours of both entities have been compared.</summary>
public sealed class CheckColorMatchComponent : Cloneable, IComponent
{
    public GameEntity? otherEntity;
}
