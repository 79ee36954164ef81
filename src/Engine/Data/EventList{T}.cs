namespace Marrowick.Engine;

/// <summary>An event that carries a value.</summary>
public sealed class EventList<TCarried> : AuthoredEvent<Action<TCarried>>
{
    private protected override Type Carries => typeof(TCarried);

    /// <summary>Writes a binding into the data whose method takes what the event carries.</summary>
    public void Calls<T>(T target, Func<T, Action<TCarried>> method) where T : EngineObject =>
        Bind(target, method(target), ArgumentChoice.FromEvent);

    public void Raise(TCarried carried) => Raise(carried, listener => listener(carried));
}
