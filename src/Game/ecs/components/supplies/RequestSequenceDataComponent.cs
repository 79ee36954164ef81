using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What a party will order, one after the other.</summary>
public sealed class RequestSequenceDataComponent : IComponent
{
    public PartyOrder[] partyOrders = [];
}
