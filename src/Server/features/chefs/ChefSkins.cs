namespace Marrowick.Server;

internal static class ChefSkins
{
    [Unbuilt("venues")]
    [Call("game/venue/superhelperchef/data")]
    public static void Show(Turn turn) { }
}
