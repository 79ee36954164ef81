using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Successive orders of a party.</summary>
public sealed class RequestSequenceDataComponent : IComponent
{
    public PartyOrder[] partyOrders = [];
}
