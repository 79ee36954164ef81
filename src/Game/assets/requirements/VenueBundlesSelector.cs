using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the loading progress for the venue that the player is viewing.</summary>
public sealed class VenueBundlesSelector : Component
{
    [Authored] internal VenueBundlesConfig m_BundlesByVenueId;
    [Authored] internal BundleProgressView? m_ProgressView;

    private int m_VenueId;

    private AssetRequirementSet? RequirementSet => m_BundlesByVenueId.GetRequirementSet(m_VenueId);

    public void SetVenueId(int venueId)
    {
        m_VenueId = venueId;
        ReplaceScheduledSet(m_ProgressView, venueId);
    }

    /// <summary>Makes the view track only the set of this venue, if it has one.</summary>
    public void ReplaceScheduledSet(BundleProgressView? progressView, int venueId)
    {
        if (progressView == null)
            return;
        var set = m_BundlesByVenueId.GetRequirementSet(venueId);
        if (set == null)
            progressView.ScheduledSets = [];
        else
            progressView.ReplaceScheduledSet(set);
    }

    /// <summary>Returns true for a venue without requirements.</summary>
    public bool IsRequirementSetLoaded() => AssetRequirementSet.VerifyLoaded(RequirementSet);
}
