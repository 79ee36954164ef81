using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What is in the air on its way to a guest who has helped himself.</summary>
public sealed class DrainedSuppliesIncoming : Cloneable, IComponent
{
    public int pendingQuantity;
}
