using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the venue name of the quick play level.</summary>
public sealed class InfiniteQuickPlayVenueNamer : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal Label m_VenueName;

    /// <summary>Text around the name; empty for the name alone.</summary>
    [Authored] internal string m_LocIdText = "";

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        var path = status.levelOverride.currentLevelSelection.path;
        if (StaticConfigController.Instance.GetVenueById(path.venueId) is not { } venue)
            return;
        if (m_LocIdText.Length > 0)
            m_VenueName.Localize(m_LocIdText, [StringManager.Instance.GetString(venue.locIdName)]);
        else
            m_VenueName.Localize(venue.locIdName);
    }
}
