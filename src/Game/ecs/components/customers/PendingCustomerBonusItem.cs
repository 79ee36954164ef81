using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A treat that has no free table yet.</summary>
public sealed class PendingCustomerBonusItem : Cloneable, IComponent
{
    public bool rare;
}
