namespace Marrowick.Engine;

/// <summary>An event with an argument.</summary>
public sealed class EventList<TCarried> : AuthoredEvent<Action<TCarried>>
{
    private protected override Type Carries => typeof(TCarried);

    /// <summary>Authors a binding to a method that takes the event's argument.</summary>
    public void Calls<T>(T target, Func<T, Action<TCarried>> method) where T : EngineObject =>
        Bind(target, method(target), ArgumentChoice.FromEvent);

    public void Raise(TCarried carried) => Raise(carried, listener => listener(carried));
}
