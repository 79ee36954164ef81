using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>So many more parties come.</summary>
public sealed class MoreCustomersEffectComponent : Cloneable, IComponent
{
    public uint value;
}
