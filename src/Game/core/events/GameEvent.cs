namespace Marrowick.Game;

/// <summary>Base class of events that <see cref="GameEventManager"/> sends to observers.</summary>
public abstract class GameEvent
{
    /// <summary>Calls the observers synchronously. The class name is the key when there is no id.</summary>
    protected void PostInternal(string? eventId = null) =>
        GameEventManager.GetEventDelegate(eventId ?? GetType().Name)?.Invoke(this);
}
