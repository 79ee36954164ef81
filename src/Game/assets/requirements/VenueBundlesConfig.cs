using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Which set of bundles belongs to which venue.</summary>
public sealed class VenueBundlesConfig : DataAsset
{
    [Authored] internal VenueBundleRequirement[] m_BundleRequirements = [];

    /// <summary>Null for a venue that needs none.</summary>
    public AssetRequirementSet? GetRequirementSet(int venueId) =>
        Array.Find(m_BundleRequirements, requirement => requirement.venueId == venueId).requirementSet;
}
