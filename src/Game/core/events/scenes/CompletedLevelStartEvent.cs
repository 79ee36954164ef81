namespace Marrowick.Game;

/// <summary><c>success</c> is false when the request failed or the venue could not be loaded.</summary>
public sealed class CompletedLevelStartEvent(bool success) : GameEvent<CompletedLevelStartEvent>
{
    public readonly bool isStarting = success;

    public static void Post(bool success) => new CompletedLevelStartEvent(success).PostInternal(EVENT_ID);
}
