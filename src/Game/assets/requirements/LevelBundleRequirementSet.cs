using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Set whose bundles depend on the player's progress: it uses the last tier reached.</summary>
public sealed class LevelBundleRequirementSet : AssetRequirementSet
{
    /// <summary>Ordered by level.</summary>
    [Authored] internal List<LevelSet> m_MinLevelSets = [];

    private readonly List<AssetRequirementSet> m_ChildrenPlusLevelSets = [];

    /// <summary>The current tier comes last.</summary>
    public override IReadOnlyList<AssetRequirementSet> ChildRequirements
    {
        get
        {
            AppendLevelSetToChildRequirements(
                m_ChildrenPlusLevelSets, base.ChildRequirements, GetHighestLevel(), m_MinLevelSets);
            return m_ChildrenPlusLevelSets;
        }
    }

    public override bool CachingEnabled => false;

    public static void AppendLevelSetToChildRequirements(
        List<AssetRequirementSet> childrenPlusLevelSets,
        IReadOnlyList<AssetRequirementSet> childRequirements,
        LevelPath highestLevel,
        IReadOnlyList<LevelSet> minLevelSets)
    {
        childrenPlusLevelSets.Clear();
        childrenPlusLevelSets.AddRange(childRequirements);
        var tier = FindTier(minLevelSets, highestLevel);
        if (tier != null)
            childrenPlusLevelSets.Add(tier);
    }

    /// <summary>Returns only the bundles of the current tier.</summary>
    public override List<string>? GetRequiredBundles() => GetRequiredBundles(GetHighestLevel());

    /// <summary>Returns the bundles for a player who has reached this level, or null before the first tier.</summary>
    public List<string>? GetRequiredBundles(LevelPath min)
    {
        var tier = FindTier(m_MinLevelSets, min);
        return tier == null ? null : tier.GetRequiredBundles();
    }

    private static LevelPath GetHighestLevel() => VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path;

    private static AssetRequirementSet? FindTier(IReadOnlyList<LevelSet> tiers, LevelPath level) =>
        tiers.TakeWhile(tier => tier.min <= level).LastOrDefault()?.set;

    public sealed class LevelSet : IComparable<LevelSet>
    {
        /// <summary>First level of the tier.</summary>
        public LevelPath min;

        public AssetRequirementSet? set;

        public int CompareTo(LevelSet? other) => other is null ? 1 : min.CompareTo(other.min);
    }
}
