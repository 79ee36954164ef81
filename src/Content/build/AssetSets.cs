using System.Reflection;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Asset sets: the bundles needed for a scene or a shift. The game asks for sets by name, and each feature says to
/// which it belongs.
/// </summary>
internal sealed class AssetSets
{
    /// <summary>Needed by every shift, in any venue.</summary>
    public const string Shift = "ShiftAssetRequirements";

    /// <summary>Guests that may visit a shift.</summary>
    public const string Guests = "GuestAssetRequirements";

    /// <summary>Everything that belongs to no venue.</summary>
    private const string Everywhere = "CommonAssetRequirements";

    private readonly ContentWriter m_Content;
    private readonly ServedBundles m_Served;
    private readonly SortedDictionary<string, AssetRequirementSet> m_Sets = new(StringComparer.Ordinal);
    private readonly List<AssetSetTransition> m_Transitions = [];
    private readonly List<AssetSetTransitionCatalog.ScenePopTransition> m_Unloaders = [];

    /// <summary>Sets of venues, by venue id.</summary>
    private readonly SortedDictionary<int, AssetRequirementSet> m_Venues = [];

    public AssetSets(ContentWriter content, ServedBundles served)
    {
        (m_Content, m_Served) = (content, served);
        // The game looks up every one of these names, so empty sets are needed too.
        foreach (var name in typeof(AssetRequirementNames).GetFields(BindingFlags.Public | BindingFlags.Static))
            Find((string)name.GetRawConstantValue()!);
        // Most scenes need no bundles beyond those already open.
        m_Transitions.Add(content.BuiltIn.Add(AssetSetTransition.kDefaultName, new AssetSetTransition()));
        Unlocked = content.BuiltIn.Add("UnlockedVenueAssetRequirements", new LevelBundleRequirementSet());
        ByVenue = content.BuiltIn.Add("VenueBundlesConfig", new VenueBundlesConfig());
    }

    /// <summary>Set of the furthest venue that the player has unlocked.</summary>
    public LevelBundleRequirementSet Unlocked { get; }

    public VenueBundlesConfig ByVenue { get; }

    /// <summary>Sets that the player may need next, in any scene.</summary>
    public List<AssetRequirementSet> Next => [Find(Everywhere), Unlocked];

    /// <summary>Creates the set on the first call.</summary>
    public AssetRequirementSet Find(string name)
    {
        if (!m_Sets.TryGetValue(name, out var set))
            m_Sets[name] = set = m_Content.BuiltIn.Add(name, new AssetRequirementSet());
        return set;
    }

    /// <summary>Adds bundles to a set.</summary>
    public void Add(string set, params string[] bundles) => Find(set).assetSpecs.AddRange(bundles);

    /// <summary>
    /// Adds a scene in which shifts are played. The game opens this set before the scene, and afterwards closes every
    /// bundle that nothing else needs.
    /// </summary>
    /// <param name="set">Name of the set with the venue's own bundles.</param>
    public void AddVenue(int id, string scene, string set)
    {
        m_Venues.Add(id, Find(set));
        var (needed, shared, builtIn) = (Find(set), Find(Shift), m_Content.BuiltIn);
        needed.m_ChildRequirements.AddRange([shared, Find(Guests)]);
        m_Transitions.Add(builtIn.Add($"{scene}_Transition", new AssetSetTransition
        {
            m_AssetSetLoader = builtIn.Add($"{scene}_Loader", new AssetSetLoader { m_Sets = [needed] }),
        }));
        m_Unloaders.Add(new()
        {
            m_SceneName = scene,
            m_AssetSetUnloader = builtIn.Add(
                $"{scene}_Unloader", new AssetSetUnloader { m_Sets = [needed], m_NotAllowedSets = [shared] }),
        });
    }

    /// <summary>Adds a scene that needs no more than the bundles already open.</summary>
    public void AddPlace(string scene) =>
        m_Transitions.Add(m_Content.BuiltIn.Add($"{scene}_Transition", new AssetSetTransition()));

    /// <summary>
    /// Makes the sets known to the game from its first scene on. Call it after all sets have been added.
    /// </summary>
    public void AddTo(SceneObject application)
    {
        var manifest = application.AddComponent<AssetRequirementManifest>();
        manifest.m_ShippedBundleRoot = Find(AssetRequirementNames.kShipped);
        manifest.m_DownloadableBundleRoots =
            [.. m_Sets.Values.Where(set => set != manifest.m_ShippedBundleRoot), Unlocked];
        var catalog = application.AddComponent<AssetSetTransitionCatalog>();
        (catalog.m_Definitions, catalog.m_ScenePopAssetUnloaders) = (m_Transitions, m_Unloaders);
    }

    /// <summary>Call it last, when all shipped bundles are known.</summary>
    public void Finish()
    {
        // A loaded sound bank keeps using its bundle.
        foreach (var pop in m_Unloaders)
        {
            pop.m_AssetSetUnloader!.m_NotAllowedBundles =
                [.. m_Content.BundleNames.Where(name => name.StartsWith("bundle_audio"))];
        }
        var shipped = m_Content.BundleNames.Where(name => !m_Served.Contains(name)).ToList();
        Add(AssetRequirementNames.kShipped, [BundleManifest.BundleName, .. shipped]);
        Add(Everywhere, [.. shipped.Except(m_Venues.Values.SelectMany(venue => venue.assetSpecs))]);
        Unlocked.m_MinLevelSets =
            [.. m_Venues.Select(venue => new LevelBundleRequirementSet.LevelSet
            {
                min = new LevelPath(venue.Key, 1, 1), set = venue.Value,
            })];
        ByVenue.m_BundleRequirements =
            [.. m_Venues.Select(venue => new VenueBundleRequirement
            {
                venueId = venue.Key, requirementSet = venue.Value,
            })];
        foreach (var (name, set) in m_Sets)
        {
            set.assetSpecs = [.. set.assetSpecs.Distinct().Order(StringComparer.Ordinal)];
            foreach (var missing in set.assetSpecs.Where(bundle => m_Content.Find(bundle) is null))
            {
                if (missing != BundleManifest.BundleName)
                    Log.Error($"{name} asks for {missing}, which is no bundle.");
            }
        }
    }
}
