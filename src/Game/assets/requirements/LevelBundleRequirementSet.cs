using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Needs other bundles the further the player gets: those of the last tier that he has reached.</summary>
public sealed class LevelBundleRequirementSet : AssetRequirementSet
{
    /// <summary>From the first level to the last.</summary>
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

    /// <summary>Those of the tier alone.</summary>
    public override List<string>? GetRequiredBundles() => GetRequiredBundles(GetHighestLevel());

    /// <summary>For a player who has got so far. Null before the first tier.</summary>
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
        /// <summary>The first level for which it holds.</summary>
        public LevelPath min;

        public AssetRequirementSet? set;

        public int CompareTo(LevelSet? other) => other is null ? 1 : min.CompareTo(other.min);
    }
}
