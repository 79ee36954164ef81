using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class InitialHappinessBoostEffectComponent : Cloneable, IComponent
{
    public uint value;
}
