using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>One dish of an order.</summary>
[ChangeEvent(ListenerTarget.Any)]
public sealed class RequestComponent : IComponent
{
    public RequestState requestState;
}
