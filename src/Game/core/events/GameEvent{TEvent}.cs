namespace Marrowick.Game;

/// <summary>
/// The base of one event class. The class name is its key, also for tutorial steps that wait for it: renaming the class
/// breaks them.
/// </summary>
public abstract class GameEvent<TEvent> : GameEvent where TEvent : GameEvent<TEvent>
{
    public static readonly string EVENT_ID = typeof(TEvent).Name;
}
