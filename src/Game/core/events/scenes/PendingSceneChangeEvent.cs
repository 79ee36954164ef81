namespace Marrowick.Game;

/// <summary>From the tap on a map button until its reaction is over and its action runs.</summary>
public sealed class PendingSceneChangeEvent(bool isPending) : GameEvent<PendingSceneChangeEvent>
{
    public readonly bool isPending = isPending;

    public static void Post(bool isPending) => new PendingSceneChangeEvent(isPending).PostInternal(EVENT_ID);
}
