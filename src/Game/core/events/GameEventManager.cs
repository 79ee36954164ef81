namespace Marrowick.Game;

/// <summary>
/// Event bus: synchronous, in order of subscription. Exceptions are not caught: one thrown by an observer reaches the
/// poster, and later observers miss that event. Observers must unsubscribe themselves.
/// </summary>
public sealed class GameEventManager
{
    private readonly Dictionary<string, GameEventDelegate?> m_EventDictionary = [];

    public static GameEventManager instance => GameState.Of<GameEventManager>();

    public static void AddObserver<T>(GameEventDelegate listenerDelegate) where T : GameEvent =>
        AddObserver(typeof(T).Name, listenerDelegate);

    public static void RemoveObserver<T>(GameEventDelegate listenerDelegate) where T : GameEvent =>
        RemoveObserver(typeof(T).Name, listenerDelegate);

    /// <summary>Subscribes by name, for tutorial data that names the events it waits for.</summary>
    public static void AddObserver(string eventName, GameEventDelegate listenerDelegate) =>
        instance.m_EventDictionary[eventName] = GetEventDelegate(eventName) + listenerDelegate;

    public static void RemoveObserver(string eventName, GameEventDelegate listenerDelegate)
    {
        if (GetEventDelegate(eventName) is { } observers)
            instance.m_EventDictionary[eventName] = observers - listenerDelegate;
    }

    public static GameEventDelegate? GetEventDelegate(string eventName) =>
        instance.m_EventDictionary.GetValueOrDefault(eventName);
}
