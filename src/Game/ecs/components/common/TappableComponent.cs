using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class TappableComponent : Cloneable, IComponent
{
    /// <summary>Must be on the entity's own object, or no tap finds the entity.</summary>
    public Collider? collider;
}
