namespace Marrowick.Server;

/// <summary>Going on with a level that has ended.</summary>
internal static class Continues
{
    [Unbuilt("boosts")]
    [Call("game/venue/level/continue")]
    public static object Continue(Turn turn, ContinueRequest request) => request.Purchase
        ? throw new RefusedException("no level can go on so far")
        : new { Parties = Array.Empty<Party>(), ContinueAvailable = false };

    internal sealed record ContinueRequest(bool Purchase);
}
