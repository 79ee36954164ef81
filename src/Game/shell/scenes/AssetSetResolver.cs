using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A choice of bundles: those of some sets without those of others, and some named one by one.</summary>
public abstract class AssetSetResolver : DataAsset
{
    [Authored] internal List<AssetRequirementSet> m_Sets = [];
    [Authored] internal List<string> m_Bundles = [];

    /// <summary>Their bundles do not come from <see cref="m_Sets"/>.</summary>
    [Authored] internal List<AssetRequirementSet> m_NotAllowedSets = [];
    [Authored] internal List<string> m_NotAllowedBundles = [];

    /// <summary>Each once, those of the sets first.</summary>
    public List<string> ResolveBundleNames() =>
        [.. BundlesOf(m_Sets).Except(BundlesOf(m_NotAllowedSets).Concat(m_NotAllowedBundles)).Union(m_Bundles)];

    private static IEnumerable<string> BundlesOf(List<AssetRequirementSet> sets) =>
        sets.Where(Live.Exists).SelectMany(static set => set.GetRequiredBundles());
}
