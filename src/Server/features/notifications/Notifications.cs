namespace Marrowick.Server;

internal static class Notifications
{
    /// <summary>No message is ever sent, so no token is kept.</summary>
    [Call("game/player/pushtoken/update")]
    public static void UpdateToken(Turn turn) { }
}
