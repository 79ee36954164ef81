using System.Reflection;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Which bundles belong to what a player wants to do. The game asks for these sets by name, and each feature says of
/// which it is part.
/// </summary>
internal sealed class AssetSets
{
    /// <summary>What every shift needs, wherever it is.</summary>
    public const string Shift = "ShiftAssetRequirements";

    /// <summary>Those who may come to a shift.</summary>
    public const string Guests = "GuestAssetRequirements";

    private readonly ContentWriter m_Content;
    private readonly SortedDictionary<string, AssetRequirementSet> m_Sets = new(StringComparer.Ordinal);
    private readonly List<AssetSetUnloader> m_Unloaders = [];

    public AssetSets(ContentWriter content)
    {
        m_Content = content;
        // The game looks for all of these, also for those that are still empty.
        foreach (var name in typeof(AssetRequirementNames).GetFields(BindingFlags.Public | BindingFlags.Static))
            Find((string)name.GetRawConstantValue()!);
        // Most places can do with the bundles that are open already.
        content.BuiltIn.Add(AssetSetTransition.kDefaultName, new AssetSetTransition());
    }

    public IEnumerable<AssetRequirementSet> All => m_Sets.Values;

    /// <summary>A new one the first time.</summary>
    public AssetRequirementSet Find(string name)
    {
        if (!m_Sets.TryGetValue(name, out var set))
            m_Sets[name] = set = m_Content.BuiltIn.Add(name, new AssetRequirementSet());
        return set;
    }

    /// <summary>Whoever needs the set needs these bundles.</summary>
    public void Add(string set, params string[] bundles) => Find(set).assetSpecs.AddRange(bundles);

    /// <summary>
    /// A scene in which shifts are played. Before it comes up, the game opens this set. When the player has left it,
    /// all closes that is not for every shift, and that nothing else needs.
    /// </summary>
    /// <param name="set">With what only this venue needs.</param>
    public void AddVenue(string scene, string set)
    {
        var (needed, shared, builtIn) = (Find(set), Find(Shift), m_Content.BuiltIn);
        needed.m_ChildRequirements.AddRange([shared, Find(Guests)]);
        builtIn.Add($"{scene}_Transition", new AssetSetTransition
        {
            m_AssetSetLoader = builtIn.Add($"{scene}_Loader", new AssetSetLoader { m_Sets = [needed] }),
        });
        m_Unloaders.Add(builtIn.Add(
            $"{scene}_Unloader", new AssetSetUnloader { m_Sets = [needed], m_NotAllowedSets = [shared] }));
    }

    /// <summary>Comes last: what ships is all that there is by then.</summary>
    public void Finish()
    {
        // A loaded bank of sounds goes on using its bundle.
        foreach (var unloader in m_Unloaders)
            unloader.m_NotAllowedBundles = [.. m_Content.BundleNames.Where(name => name.StartsWith("bundle_audio"))];
        Add(AssetRequirementNames.kShipped, [BundleManifest.BundleName, .. m_Content.BundleNames]);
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
