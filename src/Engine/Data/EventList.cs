namespace Marrowick.Engine;

/// <summary>An event that carries nothing.</summary>
public class EventList : AuthoredEvent<Action>
{
    public void Raise() => Raise(null, static listener => listener());
}
