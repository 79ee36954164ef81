using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>No more than so many of this dispenser's dishes are carried at once.</summary>
[PlainView]
public sealed class LimitDispensedSuppliesComponent : IComponent
{
    public int maxHeldSupplies;
}
