/*
 * Reports a successful upgrade request by venue, item type and item reference, so listeners need
 * not hold the request. Both ids are ints, so swapping them in Post still compiles.
 */
namespace Marrowick.Game;

public sealed class VenueUpgradeRequestSucceededEvent(
    int requestVenueId, VenueUpgradeRequest.Type itemType, int itemRefId) : GameEvent<VenueUpgradeRequestSucceededEvent>
{
    public readonly int RequestVenueId = requestVenueId;
    public readonly VenueUpgradeRequest.Type ItemType = itemType;
    public readonly int ItemRefId = itemRefId;

    public static void Post(int requestVenueId, VenueUpgradeRequest.Type itemType, int itemRefId) =>
        new VenueUpgradeRequestSucceededEvent(requestVenueId, itemType, itemRefId).PostInternal(EVENT_ID);
}
