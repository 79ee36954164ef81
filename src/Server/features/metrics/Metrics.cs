namespace Marrowick.Server;

/// <summary>Accepts the game's usage statistics and discards them.</summary>
internal static class Metrics
{
    [Call("game/player/metrics/event")]
    public static void TakeEvent(Turn turn) { }
}
