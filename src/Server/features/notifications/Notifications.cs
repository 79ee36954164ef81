namespace Marrowick.Server;

internal static class Notifications
{
    /// <summary>Ignored: the server sends no push messages.</summary>
    [Call("game/player/pushtoken/update")]
    public static void UpdateToken(Turn turn) { }
}
