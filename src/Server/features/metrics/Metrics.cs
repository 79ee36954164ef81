namespace Marrowick.Server;

/// <summary>What the game tells about its use. The server takes it and keeps nothing.</summary>
internal static class Metrics
{
    [Call("game/player/metrics/event")]
    public static void TakeEvent(Turn turn) { }
}
