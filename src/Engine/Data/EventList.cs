namespace Marrowick.Engine;

/// <summary>An event that carries nothing.</summary>
public sealed class EventList : AuthoredEvent<Action>
{
    public void Raise() => Raise(null, static listener => listener());
}
