using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Number of additional parties.</summary>
public sealed class MoreCustomersEffectComponent : Cloneable, IComponent
{
    public uint value;
}
