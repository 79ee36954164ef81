using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Rate at which the entity's countdown runs.</summary>
public sealed class DecayTimeComponent : Cloneable, IComponent
{
    public float decaySpeed;
}
