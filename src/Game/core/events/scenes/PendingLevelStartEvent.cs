namespace Marrowick.Game;

/// <summary>From the press on play until the server has answered, whatever the answer.</summary>
public sealed class PendingLevelStartEvent(bool isPending) : GameEvent<PendingLevelStartEvent>
{
    public readonly bool isPending = isPending;

    public static void Post(bool isPending) => new PendingLevelStartEvent(isPending).PostInternal(EVENT_ID);
}
