namespace Marrowick.Server;

internal static class Notifications
{
    /// <summary>No message is ever sent, so no token is kept.</summary>
    [Unbuilt("modules")]
    [Call("game/player/pushtoken/update")]
    public static void UpdateToken(Turn turn) { }
}
