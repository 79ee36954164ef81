namespace Marrowick.Game;

/// <summary>
/// The bus of game events: synchronous, in order of subscription. It does not guard its observers: what one of them
/// throws reaches the poster, and the later ones miss that post. Observers take themselves off.
/// </summary>
public sealed class GameEventManager
{
    private readonly Dictionary<string, GameEventDelegate?> m_EventDictionary = [];

    public static GameEventManager instance => GameState.Of<GameEventManager>();

    public static void AddObserver<T>(GameEventDelegate listenerDelegate) where T : GameEvent =>
        AddObserver(typeof(T).Name, listenerDelegate);

    public static void RemoveObserver<T>(GameEventDelegate listenerDelegate) where T : GameEvent =>
        RemoveObserver(typeof(T).Name, listenerDelegate);

    /// <summary>Tutorial data names the events that it waits for.</summary>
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
