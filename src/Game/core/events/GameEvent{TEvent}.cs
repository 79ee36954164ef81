namespace Marrowick.Game;

/// <summary>
/// Base class of a single event type. The class name is its key, also in tutorial data: renaming the class breaks
/// tutorials that wait for it.
/// </summary>
public abstract class GameEvent<TEvent> : GameEvent where TEvent : GameEvent<TEvent>
{
    public static readonly string EVENT_ID = typeof(TEvent).Name;
}
