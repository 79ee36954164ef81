namespace Marrowick.Game;

/// <summary>Questions about the levels of story episodes.</summary>
public static class EpisodeLevelUtils
{
    /// <summary>An episode has opened the venue, or the player for good.</summary>
    public static bool IsEpisodeVenueOpenOnMap(int venueId) =>
        PlayerDataController.Instance.GetVenueProgress(venueId) is { unlockedRestaurantRowVenue: true };
}
