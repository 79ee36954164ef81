/*
 * Hides the icon on creation and fills it on start with the small icon of the level's venue. When
 * no level is found, the image simply stays hidden.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the venue where the player can earn the next stars.</summary>
public sealed class StoryQuickPlayVenueIconSetter : Component
{
    [Authored] internal VenueIconsConfig m_SmallIconsConfig;
    [Authored] internal Image m_HighestVenueIcon;

    protected override void Created() => VenueIconSetterUtils.Hide(m_HighestVenueIcon);

    protected override void Started()
    {
        if (VenueProgressUtils.FindLevelToEarnStars() is { } level)
            VenueIconSetterUtils.SetIcon(level.venueId, m_SmallIconsConfig, m_HighestVenueIcon, isIconSmall: true);
    }
}
