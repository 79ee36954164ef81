using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Amount that a party owes but has not paid yet.</summary>
public sealed class CustomerPendingEarningsComponent : IComponent
{
    public int lootQuantity;
}
