namespace Marrowick.Game;

/// <summary>Something that happened, told to its observers by <see cref="GameEventManager"/>.</summary>
public abstract class GameEvent
{
    /// <summary>Calls the observers before it returns. Without an id the class name is the key.</summary>
    protected void PostInternal(string? eventId = null) =>
        GameEventManager.GetEventDelegate(eventId ?? GetType().Name)?.Invoke(this);
}
