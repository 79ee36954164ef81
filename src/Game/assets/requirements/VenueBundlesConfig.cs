using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Requirement set of each venue.</summary>
public sealed class VenueBundlesConfig : DataAsset
{
    [Authored] internal VenueBundleRequirement[] m_BundleRequirements = [];

    /// <summary>Returns null for a venue without requirements.</summary>
    public AssetRequirementSet? GetRequirementSet(int venueId) =>
        Array.Find(m_BundleRequirements, requirement => requirement.venueId == venueId).requirementSet;
}
