/*
 * Gathers the bundle names of a set and its descendants and works out whether they have all been
 * downloaded. IsLoaded asks the cached bundle handles or, when there are none, counts the names
 * set by set. Both ways end in TryPublishAllLoaded, which sets the loaded flag and raises the
 * events. The state advances only when it is queried or rebuilt, so listeners run inside the call
 * that finds the last bundle present. Names and handles are cached, which is why RebuildTree must
 * follow a change.
 */
using Marrowick.Engine;
using static Pellidor.BundleLoader;

namespace Marrowick.Game;

/// <summary>
/// Set of bundles that a screen needs before it can be shown, including those of child sets. Does not load them itself.
/// </summary>
public partial class AssetRequirementSet : DataAsset, ILoadable
{
    /// <summary>Progress stays below this value until the set is completely loaded.</summary>
    private const float MostProgressOfBundles = 0.875f;

    [Authored] internal List<string> assetSpecs = [];
    [Authored] internal List<AssetRequirementSet> m_ChildRequirements = [];

    /// <summary>Note for authors.</summary>
    [Authored] internal string description = "";

    /// <summary>Handles of the set and its descendants.</summary>
    private readonly List<AssetBundleHandle> m_CachedHandleTree = [];

    /// <summary>
    /// Names gathered from the whole tree; null until they are first needed.
    /// </summary>
    private List<string>? m_BundleNameList;
    /// <summary>
    /// Names that progress is measured on: a copy of the list above, or whatever an override of
    /// GetRequiredBundles returns.
    /// </summary>
    private List<string> m_BundleNames = [];
    private BundleLoaded[] m_BundlesLoaded = [];
    private int m_TotalLoaded;
    /// <summary>
    /// While true, the update methods return at once. RebuildTree and SetIsLoaded(false) clear it.
    /// </summary>
    private bool m_IsLoaded;

    /// <summary>Whether the completion event was raised.</summary>
    private bool m_IsPublished;

    public virtual IReadOnlyList<AssetRequirementSet> ChildRequirements
    {
        get => m_ChildRequirements;
        // Copies the collection, so later changes to it have no effect here. Names already
        // gathered stay until RebuildTree.
        set => m_ChildRequirements = [.. value];
    }

    /// <summary>False for a set whose bundles may change.</summary>
    public virtual bool CachingEnabled => true;

    private static BundleQueue Queue => DLCController.Instance.BundleQueue;

    public static bool CachingEnabledForEach(IEnumerable<AssetRequirementSet> sets) =>
        sets.All(static set => set.CachingEnabled);

    /// <summary>Returns false for an unknown set.</summary>
    public static bool IsRequirementSetNameLoaded(string requirementName)
    {
        // The lookup may load a built-in set and register it, so this query can change the
        // registry.
        var set = GetInstance(requirementName);
        return set != null && set.IsLoaded();
    }

    /// <summary>Returns true for null.</summary>
    public static bool VerifyLoaded(AssetRequirementSet? requirementSet) =>
        requirementSet == null || requirementSet.IsLoaded();

    /// <param name="emptyDefault">Result for an empty collection.</param>
    public static bool AllLoaded(IReadOnlyCollection<AssetRequirementSet?>? sets, bool emptyDefault)
    {
        if (sets is not { Count: > 0 })
            return emptyDefault;
        if (!sets.All(Live.Exists))
        {
            DebugUtils.LogError(
                "AllLoaded: Expected every asset requirement set was defined. sets=" + string.Join(", ", sets));
        }
        // An undefined set was reported above but counts as loaded here, so it does not hold up
        // the caller.
        return sets.All(VerifyLoaded);
    }

    /// <summary>Returns 0 to 1; 0 while the manifest is not loaded.</summary>
    public static float GetProgress(IReadOnlyCollection<AssetRequirementSet?>? sets)
    {
        if (sets is not { Count: > 0 })
            return 1;
        // Every set weighs the same, however many bundles it has: one loaded set and one null give
        // 0.5.
        return DLCController.Instance.ManifestLoader.IsLoaded
            ? sets.Average(static set => set == null ? 0 : set.GetDownloadProgressForBundles())
            : 0;
    }

    /// <summary>Appends the bundles of several sets in order.</summary>
    public static void GetBundleNameList(IEnumerable<AssetRequirementSet> sets, List<string> outBundleNames)
    {
        // The output list is not cleared, and a bundle shared by two sets appears twice.
        foreach (var set in sets)
            outBundleNames.AddRange(set.GetBundleNameList());
    }

    public static string SummarizeLoadedForEach(IEnumerable<AssetRequirementSet> requirementSets) =>
        string.Concat(requirementSets.Select(static set => $"\n- {set}:\n{set.SummarizeLoaded()}\n"));

    /// <summary>Returns whether all bundles are loaded. Once true, it stays true.</summary>
    public virtual bool IsLoaded()
    {
        UpdateLoadedBundlesInTree();
        return m_IsLoaded;
    }

    /// <summary>Does not raise an event.</summary>
    public virtual void SetIsLoaded(bool value) => m_IsLoaded = m_IsPublished = value;

    /// <summary>Returns null for a set that needs no bundles yet.</summary>
    public virtual List<string>? GetRequiredBundles()
    {
        // Called for its side effect of bringing m_BundleNames up to date.
        GetBundleNameList();
        return m_BundleNames;
    }

    /// <summary>
    /// Includes descendants, without duplicates. Call <see cref="RebuildTree"/> after a set has changed.
    /// </summary>
    public List<string> GetBundleNameList()
    {
        // Only counts are compared, so exchanging one name for another goes unnoticed until
        // RebuildTree.
        if (m_BundleNameList is null
            || assetSpecs.Count > 0 && m_BundleNameList.Count == 0
            || m_BundleNames.Count != m_BundleNameList.Count)
            RebuildBundleNames();
        return m_BundleNameList!;
    }

    /// <summary>Call when other bundles may be required.</summary>
    public void RebuildTree()
    {
        // Covers this set and its descendants, but not the sets that contain it.
        foreach (var set in BuildTree(this))
        {
            set.RebuildBundleNames();
            set.m_CachedHandleTree.Clear();
            // Must be cleared first, or the update would return at once. m_IsPublished is still
            // the old value during the update, so a set that remains loaded raises no second
            // event; one that now lacks a bundle becomes unpublished and raises them again on
            // completion.
            set.m_IsLoaded = false;
            set.UpdateLoadedBundlesInTree();
            set.m_IsPublished = set.m_IsLoaded;
        }
    }

    public int GetNumBundlesLoaded()
    {
        UpdateLoadedBundlesInTree();
        return m_TotalLoaded;
    }

    public int GetNumBundles() => GetRequiredBundles()?.Count ?? 0;

    public void AddBundlesLoaded(ref int loadedBundles, ref int totalBundles)
    {
        loadedBundles += GetNumBundlesLoaded();
        totalBundles += GetNumBundles();
    }

    /// <summary>Returns 0 to 1.</summary>
    public float GetDownloadProgressForBundles()
    {
        UpdateLoadedBundles();
        if (m_IsLoaded || DLCController.Instance.PellidorDLCSystems.IsUsingEditorAssets)
            return 1;
        // The check for an empty list also protects Average, which throws on one. Bundles at 0.5
        // on average give 0.4375, and fully downloaded ones 0.875 until the set counts as loaded.
        return m_BundleNames.Count == 0 || GetBundleManager() is not { } loader
            ? 0
            : m_BundleNames.Average(loader.GetDownloadProgressInBundle) * MostProgressOfBundles;
    }

    public override string ToString() => $"{Name} (AssetRequirementSet)(IsLoaded={m_IsLoaded})";

    /// <summary>
    /// IsLoaded() is evaluated first, so the counts are read after its update.
    /// </summary>
    public string SummarizeLoaded() =>
        $"IsLoaded: {IsLoaded()}\nNum Bundles Loaded: {m_TotalLoaded}\nNum Bundles: {GetNumBundles()}"
        + "\nFull Bundle Loaded:\n" + string.Join('\n', m_BundlesLoaded);

    /// <summary>
    /// Otherwise GetInstance could keep finding this set after it was unloaded.
    /// </summary>
    protected override void Unloaded() => RemoveInstance(this);

    /// <summary>Returns null while the manifest is not loaded.</summary>
    private static Pellidor.BundleLoader? GetBundleManager() =>
        DLCController.Instance.ManifestLoader.IsLoaded ? Queue.BundleLoader : null;

    private void RebuildBundleNames()
    {
        // Own names come first, then those of descendants: [a, b] with a child [b, c] gives [a, b,
        // c].
        m_BundleNameList = [];
        foreach (var set in BuildTree(this))
            ListUtils.TryAddEachOnce(m_BundleNameList, [.. set.assetSpecs]);
        m_BundleNames = [.. m_BundleNameList];
    }

    private void UpdateLoadedBundlesInTree()
    {
        if (m_IsLoaded)
            return;
        if (m_CachedHandleTree.Count == 0)
        {
            // Without a manifest nothing changes, and the next query tries again.
            if (GetBundleManager() is not { } loader)
                return;
            loader.GetBundleHandles(GetBundleNameList(), m_CachedHandleTree);
        }
        // No handles came back, as for a set without bundles. This branch updates descendants too,
        // whereas the handle check publishes this set alone.
        if (m_CachedHandleTree.Count == 0)
            BuildTree(this).ForEach(static set => set.UpdateLoadedBundles());
        else if (AssetBundleHandle.SummarizeAllDependenciesDownloaded(m_CachedHandleTree))
            TryPublishAllLoaded();
    }

    private void UpdateLoadedBundles()
    {
        if (m_IsLoaded)
            return;
        m_BundleNames = GetRequiredBundles() ?? [];
        if (m_BundleNames.Exists(string.IsNullOrEmpty))
        {
            DebugUtils.LogError(
                "Expected bundle name defined. m_BundleNames=" + string.Join(", ", m_BundleNames));
        }
        m_BundlesLoaded =
        [
            .. m_BundleNames.Where(static name => !string.IsNullOrEmpty(name))
                .Select(static name => new BundleLoaded(name, Queue.AllDependenciesDownloaded(name))),
        ];
        m_TotalLoaded = m_BundlesLoaded.Count(static bundle => bundle.loaded);
        // Empty names are left out of the loaded count but not of the total, so three names with
        // one empty reach at most 2 of 3. The manifest check keeps a set without names, 0 of 0,
        // from completing too early.
        if (m_TotalLoaded == m_BundleNames.Count && DLCController.Instance.ManifestLoader.IsLoaded)
            TryPublishAllLoaded();
    }

    private void TryPublishAllLoaded()
    {
        // Read before SetIsLoaded overwrites it. Both flags are set before the events, so a
        // listener that calls IsLoaded gets true and does not publish again.
        var isNews = !m_IsPublished;
        SetIsLoaded(true);
        if (!isNews)
            return;
        InvokeUtils.ProtectedInvoke(OnSuccessListeners, this);
        InvokeUtils.ProtectedInvoke(OnAllLoadedListeners, this);
    }

    public readonly record struct BundleLoaded(string name, bool loaded)
    {
        public override string ToString() => $"{name}: {loaded}";
    }
}
