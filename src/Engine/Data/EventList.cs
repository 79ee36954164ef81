namespace Marrowick.Engine;

/// <summary>An event without an argument.</summary>
public class EventList : AuthoredEvent<Action>
{
    public void Raise() => Raise(null, static listener => listener());
}
