/*
 * Sets the icon for the venue of the current level selection, in the configured size. The image
 * starts hidden, and updates leave it alone while the session is not unlocked.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the venue icon of the quick play level.</summary>
public sealed class InfiniteVenueIconSetter : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal VenueIconsConfig m_IconsConfig;
    [Authored] internal bool m_IsIconSmall;
    [Authored] internal Image m_VenueIcon;

    protected override void Created()
    {
        // Comes before base.Created, so that an icon set during that call would not be hidden
        // again.
        VenueIconSetterUtils.Hide(m_VenueIcon);
        base.Created();
    }

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        if (status.session.isUnlocked)
            VenueIconSetterUtils.SetIcon(
                status.levelOverride.currentLevelSelection.path.venueId, m_IconsConfig, m_VenueIcon, m_IsIconSmall);
    }
}
