using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how far the bundles of the venue are at which the player looks.</summary>
public sealed class VenueBundlesSelector : Component
{
    [Authored] internal VenueBundlesConfig? m_BundlesByVenueId;
    [Authored] internal BundleProgressView? m_ProgressView;

    private int m_VenueId;

    private AssetRequirementSet? RequirementSet =>
        m_BundlesByVenueId == null ? null : m_BundlesByVenueId.GetRequirementSet(m_VenueId);

    public void SetVenueId(int venueId)
    {
        m_VenueId = venueId;
        ReplaceScheduledSet(m_ProgressView, venueId);
    }

    /// <summary>The view then follows the set of that venue alone, or nothing.</summary>
    public void ReplaceScheduledSet(BundleProgressView? progressView, int venueId)
    {
        if (progressView == null)
            return;
        var set = m_BundlesByVenueId == null ? null : m_BundlesByVenueId.GetRequirementSet(venueId);
        if (set == null)
            progressView.ScheduledSets = [];
        else
            progressView.ReplaceScheduledSet(set);
    }

    /// <summary>True for a venue that needs none.</summary>
    public bool IsRequirementSetLoaded() => AssetRequirementSet.VerifyLoaded(RequirementSet);
}
