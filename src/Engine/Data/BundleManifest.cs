namespace Marrowick.Engine;

/// <summary>Lists all bundles with their dependencies and hashes.</summary>
public sealed class BundleManifest : DataAsset
{
    public const string BundleName = "AssetBundles";

    public const string AssetName = "AssetBundleManifest";

    [Authored] private List<BundleFacts> m_Bundles = [];

    public BundleManifest() { }

    internal BundleManifest(IEnumerable<BundleFacts> bundles) => m_Bundles.AddRange(bundles);

    public IEnumerable<string> Names => m_Bundles.Select(bundle => bundle.Name);

    /// <summary>
    /// Returns direct and indirect dependencies in the order of <see cref="Names"/>, or null for an unknown bundle.
    /// </summary>
    public IReadOnlyList<string>? DependenciesOf(string bundle) => Find(bundle)?.Dependencies;

    /// <summary>Returns 128 bits of a hash of its content, as 32 hexadecimal digits.</summary>
    public string? HashOf(string bundle) => Find(bundle)?.Hash;

    private BundleFacts? Find(string name) => m_Bundles.Find(bundle => bundle.Name == name);
}
