using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Requested dish of an order.</summary>
[ChangeEvent(ListenerTarget.Any)]
public sealed class RequestComponent : IComponent
{
    public RequestState requestState;
}
