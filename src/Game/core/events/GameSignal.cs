namespace Marrowick.Game;

/// <summary>An event that says only that it happened.</summary>
public abstract class GameSignal<TEvent> : GameEvent<TEvent> where TEvent : GameSignal<TEvent>, new()
{
    public static void Post() => new TEvent().PostInternal(EVENT_ID);
}
