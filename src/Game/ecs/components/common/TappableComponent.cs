using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class TappableComponent : Cloneable, IComponent
{
    /// <summary>Must be on the entity's own scene object, or taps do not find the entity.</summary>
    public Collider? collider;
}
