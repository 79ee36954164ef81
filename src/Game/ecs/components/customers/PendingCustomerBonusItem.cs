using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Treat that waits for a free table.</summary>
public sealed class PendingCustomerBonusItem : Cloneable, IComponent
{
    public bool rare;
}
