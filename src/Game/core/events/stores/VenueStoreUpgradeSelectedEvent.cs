/*
 * Passes on the upgrade cell that is now selected; the type also permits null, so listeners must
 * handle an event without a cell.
 */
namespace Marrowick.Game;

public sealed class VenueStoreUpgradeSelectedEvent(AVenueStoreUpgradeCell? selectedCell)
    : GameEvent<VenueStoreUpgradeSelectedEvent>
{
    public readonly AVenueStoreUpgradeCell? selectedCell = selectedCell;

    public static void Post(AVenueStoreUpgradeCell? selectedCell) =>
        new VenueStoreUpgradeSelectedEvent(selectedCell).PostInternal(EVENT_ID);
}
