using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What a party has run up and not yet paid.</summary>
public sealed class CustomerPendingEarningsComponent : IComponent
{
    public int lootQuantity;
}
