using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>How fast its time runs out.</summary>
public sealed class DecayTimeComponent : Cloneable, IComponent
{
    public float decaySpeed;
}
