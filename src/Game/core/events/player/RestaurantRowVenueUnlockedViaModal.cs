/*
 * Reports that a Restaurant Row venue was unlocked through a modal, and gives its id.
 */
namespace Marrowick.Game;

public sealed class RestaurantRowVenueUnlockedViaModal(int venueId) : GameEvent<RestaurantRowVenueUnlockedViaModal>
{
    public readonly int VenueId = venueId;

    public static void Post(int venueId) => new RestaurantRowVenueUnlockedViaModal(venueId).PostInternal(EVENT_ID);
}
