namespace Marrowick.Game;

/// <summary>True from the tap on a map button until its animation is over and its action runs.</summary>
public sealed class PendingSceneChangeEvent(bool isPending) : GameEvent<PendingSceneChangeEvent>
{
    public readonly bool isPending = isPending;

    public static void Post(bool isPending) => new PendingSceneChangeEvent(isPending).PostInternal(EVENT_ID);
}
