/*
 * Looks up the venue of the current level selection at each status update and localizes its name
 * into the label; an unknown venue id leaves the label unchanged.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the venue name of the quick play level.</summary>
public sealed class InfiniteQuickPlayVenueNamer : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal Label m_VenueName;

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        var path = status.levelOverride.currentLevelSelection.path;
        if (StaticConfigController.Instance.GetVenueById(path.venueId) is { } venue)
            m_VenueName.Localize(venue.locIdName);
    }
}
