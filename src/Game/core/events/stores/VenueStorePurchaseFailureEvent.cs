/*
 * Reports a failed venue store purchase with the cell it came from; the cell may be null, so
 * listeners must check.
 */
namespace Marrowick.Game;

public sealed class VenueStorePurchaseFailureEvent(AVenueStoreUpgradeCell? sourceCell)
    : GameEvent<VenueStorePurchaseFailureEvent>
{
    public readonly AVenueStoreUpgradeCell? sourceCell = sourceCell;

    public static void Post(AVenueStoreUpgradeCell? sourceCell) =>
        new VenueStorePurchaseFailureEvent(sourceCell).PostInternal(EVENT_ID);
}
