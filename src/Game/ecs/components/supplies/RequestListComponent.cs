using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>One order; its children are the requests.</summary>
public sealed class RequestListComponent : IComponent
{
    public bool ticketsEnabled = true;
}
