namespace Marrowick.Game;

/// <summary>Shows a restaurant that the player has just bought.</summary>
[Unbuilt("quests")]
public sealed class MapQContent_RestaurantRowVenueUnlock(int venueId)
    : MapQContent_Unseen(ContentType.SecretMenuMapReward)
{
    public int VenueId { get; } = venueId;
}
