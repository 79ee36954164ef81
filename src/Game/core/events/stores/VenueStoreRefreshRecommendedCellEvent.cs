/*
 * Names the recommended upgrade cell to refresh; unlike in the purchase events, the cell is
 * declared non-null, so Post needs one.
 */
namespace Marrowick.Game;

public sealed class VenueStoreRefreshRecommendedCellEvent(AVenueStoreUpgradeCell sourceCell)
    : GameEvent<VenueStoreRefreshRecommendedCellEvent>
{
    public readonly AVenueStoreUpgradeCell sourceCell = sourceCell;

    public static void Post(AVenueStoreUpgradeCell sourceCell) =>
        new VenueStoreRefreshRecommendedCellEvent(sourceCell).PostInternal(EVENT_ID);
}
