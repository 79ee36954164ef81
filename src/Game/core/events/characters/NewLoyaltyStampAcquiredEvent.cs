/*
 * Reports a newly acquired loyalty stamp with its character, number and venue.
 */
namespace Marrowick.Game;

public sealed class NewLoyaltyStampAcquiredEvent(Character character, int stampNumber, int venueId)
    : GameEvent<NewLoyaltyStampAcquiredEvent>
{
    public readonly Character Character = character;
    public readonly int VenueId = venueId;
    public readonly int StampNumber = stampNumber;

    /// <summary>
    /// The stamp number comes before the venue id; both are int, so a swap still compiles.
    /// </summary>
    public static void Post(Character character, int stampNumber, int venueId) =>
        new NewLoyaltyStampAcquiredEvent(character, stampNumber, venueId).PostInternal(EVENT_ID);
}
