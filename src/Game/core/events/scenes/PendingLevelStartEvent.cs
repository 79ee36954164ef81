namespace Marrowick.Game;

/// <summary>True from the press on Play until the server has answered, even if it refuses.</summary>
public sealed class PendingLevelStartEvent(bool isPending) : GameEvent<PendingLevelStartEvent>
{
    public readonly bool isPending = isPending;

    public static void Post(bool isPending) => new PendingLevelStartEvent(isPending).PostInternal(EVENT_ID);
}
