namespace Marrowick.Game;

/// <summary>False when the request or the loading of the venue failed.</summary>
public sealed class CompletedLevelStartEvent(bool success) : GameEvent<CompletedLevelStartEvent>
{
    public readonly bool isStarting = success;

    public static void Post(bool success) => new CompletedLevelStartEvent(success).PostInternal(EVENT_ID);
}
