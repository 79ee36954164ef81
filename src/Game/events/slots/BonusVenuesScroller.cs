using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>List of restaurants outside the story that the player has or can get, newest first.</summary>
public sealed class BonusVenuesScroller : Component
{
    [Authored] internal SceneObject m_ScrollViewContent = null!;
    [Authored] internal SceneObject m_SlotPrefab = null!;

    public static IEnumerable<Venue> FindAvailableVenues(GetDashboardResponse dashboard) =>
        FindBonusVenues().Where(venue =>
            dashboard.GetRRowStorePackageForVenue(venue.id) is not null || IsPlayable(venue.id));

    /// <summary>True for venues opened by the running episode or owned.</summary>
    public static bool IsPlayable(int venueId) =>
        venueId == EpisodeLevelUtils.GetActiveEpisodeVenueId()
        || PlayerDataController.Instance.GetVenueProgress(venueId) is { unlockedRestaurantRowVenue: true };

    /// <summary>Empty before the configuration has loaded.</summary>
    internal static IEnumerable<Venue> FindBonusVenues() =>
        StaticConfigController.Instance.Config?.venues.Values.Where(static venue => venue.isRestaurantRow) ?? [];

    public void Populate(GetDashboardResponse dashboard)
    {
        m_ScrollViewContent.DetachAndDestroyChildren();
        foreach (var venue in FindAvailableVenues(dashboard).Reverse())
        {
            var slot = m_SlotPrefab.CopyUnder(m_ScrollViewContent);
            slot.IsActive = true;
            slot.GetComponent<BonusVenuesScrollerSlot>()!.Populate(venue.id);
        }
    }
}
