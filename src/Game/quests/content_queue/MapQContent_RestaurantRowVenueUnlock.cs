namespace Marrowick.Game;

/// <summary>Shows a restaurant that the player has just bought.</summary>
[Unbuilt("quests")]
public sealed class MapQContent_RestaurantRowVenueUnlock(int venueId) : IContent
{
    public int VenueId { get; } = venueId;

    /// <summary>Nobody waits for it.</summary>
    public void Skip() { }
}
