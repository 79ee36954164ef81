using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Maximum number of dishes from this dispenser that can be carried at once.</summary>
[PlainView]
public sealed class LimitDispensedSuppliesComponent : IComponent
{
    public int maxHeldSupplies;
}
