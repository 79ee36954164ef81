using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class RefillableSupplyComponent : Cloneable, IComponent
{
    public bool shouldRefill;
}
