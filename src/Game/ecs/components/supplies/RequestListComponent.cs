using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Order of a party; its children are the requested dishes.</summary>
public sealed class RequestListComponent : IComponent
{
    public bool ticketsEnabled = true;
}
