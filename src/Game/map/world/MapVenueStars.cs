using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Writes on a restaurant's sign how many of its stars the player has.</summary>
public sealed class MapVenueStars : Component
{
    [Authored] internal int m_VenueId;
    [Authored] internal WorldLabel m_Label = null!;

    private int m_Shown = -1;

    /// <summary>The server may take a report late, while the player is in town.</summary>
    protected override void Frame()
    {
        if (!SessionManager.Instance.IsConfigLoaded)
            return;
        var earned = PlayerDataController.Instance.GetStarEarnedCount(m_VenueId);
        if (earned == m_Shown || StaticConfigController.Instance.GetVenueById(m_VenueId) is not { } venue)
            return;
        m_Shown = earned;
        var all = venue.isRestaurantRow
            ? StaticConfigController.Instance.GetEpisodeStarsForVenue(m_VenueId)
            : StaticConfigController.Instance.GetMainStoryStarsForVenue(m_VenueId);
        m_Label.Text = $"{earned}/{all}";
    }
}
