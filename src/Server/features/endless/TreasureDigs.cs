namespace Marrowick.Server;

internal static class TreasureDigs
{
    [Unbuilt("endless")]
    [Call("game/vovadaz/dig")]
    public static void Dig(Turn turn) { }
}
