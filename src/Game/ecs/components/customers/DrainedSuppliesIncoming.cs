using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Number of supplies flying to a guest who serves themselves.</summary>
public sealed class DrainedSuppliesIncoming : Cloneable, IComponent
{
    public int pendingQuantity;
}
