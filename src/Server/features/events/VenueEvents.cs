/*
 * Refuses its one call every time, without reading or changing any state.
 */
namespace Marrowick.Server;

internal static class VenueEvents
{
    [Unbuilt("events")]
    [Call("game/venue/cdx/level/init")]
    public static void ShowLevel(Turn turn) => throw new RefusedException("there is no event so far");
}
