/*
 * Gives events without data a shared Post, which sends a new instance.
 */
namespace Marrowick.Game;

/// <summary>Event without data.</summary>
public abstract class GameSignal<TEvent> : GameEvent<TEvent> where TEvent : GameSignal<TEvent>, new()
{
    public static void Post() => new TEvent().PostInternal(EVENT_ID);
}
