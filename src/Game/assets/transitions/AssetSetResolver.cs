using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Selection of bundles: those of some sets without those of others, plus single ones.</summary>
public abstract class AssetSetResolver : DataAsset
{
    [Authored] internal List<AssetRequirementSet> m_Sets = [];
    [Authored] internal List<string> m_Bundles = [];

    /// <summary>Their bundles are removed from those of <see cref="m_Sets"/>.</summary>
    [Authored] internal List<AssetRequirementSet> m_NotAllowedSets = [];
    [Authored] internal List<string> m_NotAllowedBundles = [];

    private List<string> m_ResolvedBundles = [];
    private HashSet<string>? m_NotAllowedBundleLookup;

    /// <summary>Contains no duplicates; bundles of the sets come first.</summary>
    public IReadOnlyList<string> ResolveBundleNames()
    {
        var sets = m_Sets.Where(Live.Exists);
        if (m_ResolvedBundles.Count > 0 && AssetRequirementSet.CachingEnabledForEach(sets))
            return m_ResolvedBundles;
        m_NotAllowedBundleLookup ??= [.. m_NotAllowedBundles, .. BundlesOf(m_NotAllowedSets.Where(Live.Exists))];
        return m_ResolvedBundles = [.. BundlesOf(sets).Except(m_NotAllowedBundleLookup).Union(m_Bundles)];
    }

    private static IEnumerable<string> BundlesOf(IEnumerable<AssetRequirementSet> sets) =>
        sets.SelectMany(static set => set.GetRequiredBundles() ?? []);
}
