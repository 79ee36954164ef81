/*
 * Requests a rebuild of one venue store cell, or of all cells when Post gets no argument.
 */
namespace Marrowick.Game;

/// <summary><c>cellToRefresh</c> is -1 for all cells.</summary>
public sealed class RebuildVenueStoreEvent(int cellToRefresh) : GameEvent<RebuildVenueStoreEvent>
{
    public readonly int cellToRefresh = cellToRefresh;

    public static void Post(int cellToRefresh = -1) => new RebuildVenueStoreEvent(cellToRefresh).PostInternal(EVENT_ID);
}
