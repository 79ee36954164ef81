using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Requests a comparison of the colours of two entities.</summary>
public sealed class CheckColorMatchComponent : Cloneable, IComponent
{
    public GameEntity? otherEntity;
}
