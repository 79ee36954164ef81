/*
 * Reports a successful venue store purchase with the cell it came from; listeners must allow for a
 * null cell.
 */
namespace Marrowick.Game;

public sealed class VenueStorePurchaseSuccessEvent(AVenueStoreUpgradeCell? sourceCell)
    : GameEvent<VenueStorePurchaseSuccessEvent>
{
    public readonly AVenueStoreUpgradeCell? sourceCell = sourceCell;

    public static void Post(AVenueStoreUpgradeCell? sourceCell) =>
        new VenueStorePurchaseSuccessEvent(sourceCell).PostInternal(EVENT_ID);
}
