using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// The bundles that a screen needs before it may be shown: its own and those of other sets. All sets are built in, and
/// found by their names.
/// </summary>
public sealed partial class AssetRequirementSet : DataAsset, ILoadable
{
    /// <summary>More only when the set is really loaded.</summary>
    private const float MostProgressOfBundles = 0.875f;

    [Authored] internal List<string> assetSpecs = [];
    [Authored] internal List<AssetRequirementSet> m_ChildRequirements = [];

    /// <summary>For authors.</summary>
    [Authored] internal string description = "";

    private List<string>? m_BundleNameList;
    private bool m_IsLoaded;

    public static AssetRequirementSet? GetInstance(string name) =>
        Runtime.Bundles.BuiltIn.Load<AssetRequirementSet>(name);

    /// <summary>False for a set that nobody has made.</summary>
    public static bool IsRequirementSetNameLoaded(string requirementName)
    {
        var set = GetInstance(requirementName);
        return set != null && set.IsLoaded();
    }

    /// <summary>Who needs nothing has it all.</summary>
    public static bool VerifyLoaded(AssetRequirementSet? requirementSet) =>
        requirementSet == null || requirementSet.IsLoaded();

    /// <param name="emptyDefault">The answer for no sets.</param>
    public static bool AllLoaded(IReadOnlyCollection<AssetRequirementSet> sets, bool emptyDefault) =>
        sets.Count == 0 ? emptyDefault : sets.All(VerifyLoaded);

    /// <summary>0 to 1; 0 as long as nobody knows what bundles there are.</summary>
    public static float GetProgress(IReadOnlyCollection<AssetRequirementSet> sets)
    {
        if (sets.Count == 0)
            return 1;
        return DLCController.Instance.ManifestLoader.IsLoaded
            ? sets.Average(static set => set.GetDownloadProgressForBundles())
            : 0;
    }

    /// <summary>Whether all its bundles can be opened. Once true, it stays so.</summary>
    public bool IsLoaded()
    {
        var controller = DLCController.Instance;
        if (m_IsLoaded || !controller.ManifestLoader.IsLoaded)
            return m_IsLoaded;
        m_IsLoaded = GetRequiredBundles().TrueForAll(controller.BundleQueue.AllDependenciesDownloaded);
        if (m_IsLoaded)
            InvokeUtils.ProtectedInvoke(News.AllLoaded, this);
        return m_IsLoaded;
    }

    /// <summary>Each once, its own first.</summary>
    public List<string> GetRequiredBundles()
    {
        if (m_BundleNameList is null)
        {
            m_BundleNameList = [];
            AddBundles(m_BundleNameList, []);
        }
        return m_BundleNameList;
    }

    public float GetDownloadProgressForBundles() =>
        IsLoaded()
            ? 1
            : GetRequiredBundles().Average(DLCController.Instance.BundleQueue.BundleLoader.GetDownloadProgressInBundle)
                * MostProgressOfBundles;

    public override string ToString() => $"{Name} (AssetRequirementSet)(IsLoaded={m_IsLoaded})";

    private void AddBundles(List<string> names, HashSet<AssetRequirementSet> visited)
    {
        // Sets may refer to each other in circles.
        if (!visited.Add(this))
            return;
        ListUtils.TryAddEachOnce(names, [.. assetSpecs]);
        foreach (var child in m_ChildRequirements)
        {
            if (child != null)
                child.AddBundles(names, visited);
        }
    }
}
