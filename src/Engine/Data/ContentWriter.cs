using System.IO.Compression;

namespace Marrowick.Engine;

/// <summary>Writes all bundles of the game together, so that references between them can be checked.</summary>
public sealed class ContentWriter
{
    private readonly List<BundleDraft> m_Bundles = [];
    private readonly Dictionary<EngineObject, AssetAddress> m_Addresses = [];

    private readonly HashSet<SpriteAtlas> m_LateAtlases = [];
    private readonly HashSet<string> m_Unlisted = [];

    /// <summary>Author of each scene and asset, by name.</summary>
    private readonly Dictionary<string, string> m_Authors = [];

    /// <summary>Name of the code that is adding content. Two authors of the same name are both reported.</summary>
    public string Author { get; set; } = "the program";

    /// <summary>Content that ships inside the program.</summary>
    public BundleDraft BuiltIn => Bundle(BundleList.BuiltInName);

    /// <summary>All shipped bundles except the built-in one, sorted by name.</summary>
    public IEnumerable<string> BundleNames => m_Bundles
        .Select(bundle => bundle.Name)
        .Where(name => name != BundleList.BuiltInName && !m_Unlisted.Contains(name))
        .Order(StringComparer.Ordinal);

    /// <summary>Returns the bundle with this name, and creates it on first use.</summary>
    public BundleDraft Bundle(string name)
    {
        if (!AssetName.IsSound(name) || name.Contains('/') || name == BundleManifest.BundleName)
            throw new ArgumentException($"\"{name}\" cannot name a bundle.", nameof(name));
        if (Find(name) is { } known)
            return known;
        var made = new BundleDraft(name, this);
        m_Bundles.Add(made);
        return made;
    }

    /// <summary>
    /// Leaves a bundle out of the manifest, so that it can only be opened by its file. Other bundles must not depend on
    /// it.
    /// </summary>
    public void KeepUnlisted(BundleDraft bundle) => m_Unlisted.Add(bundle.Name);

    public BundleDraft? Find(string name) => m_Bundles.Find(bundle => bundle.Name == name);

    /// <summary>Returns the roots of a scene in any bundle.</summary>
    public SceneObject[]? FindScene(string path) =>
        m_Bundles.SelectMany(bundle => bundle.Scenes).FirstOrDefault(scene => scene.Path == path).Roots;

    /// <summary>Returns true when a bundle contains the asset under its own name.</summary>
    public bool Holds(EngineObject asset) => m_Bundles.Exists(bundle => bundle.Holds(asset));

    /// <summary>Returns all assets of a class from all bundles.</summary>
    public IEnumerable<T> FindAll<T>() where T : EngineObject =>
        m_Bundles.SelectMany(static bundle => bundle.Assets).Select(static entry => entry.Asset).OfType<T>();

    /// <summary>Returns the roots of all scenes and templates.</summary>
    public IEnumerable<SceneObject> FindRoots() =>
        m_Bundles.SelectMany(static bundle => bundle.Scenes).SelectMany(static scene => scene.Roots)
            .Concat(FindAll<SceneObject>());

    /// <summary>Returns bundle and name of everything added so far. The bundle is "" for built-in content.</summary>
    public IReadOnlyDictionary<EngineObject, (string Bundle, string Name)> ListPlaces()
    {
        FindAddresses();
        return m_Addresses.ToDictionary(known => known.Key, known => (
            known.Value.Bundle == BundleList.BuiltInName ? "" : known.Value.Bundle,
            known.Value.Part.Length > 0 ? known.Value.Part : known.Value.Name));
    }

    /// <summary>
    /// Lets bundles that use the atlas be opened without it: the sprites appear when it is loaded. See
    /// <see cref="BundleList.AtlasRequested"/>.
    /// </summary>
    public void BindLate(SpriteAtlas atlas) => m_LateAtlases.Add(atlas);

    /// <summary>Writes one file per bundle, and the manifest. Throws when a reference has no target.</summary>
    public void Save(string folder)
    {
        FindAddresses();
        Directory.CreateDirectory(folder);
        var needs = m_Bundles.ToDictionary(bundle => bundle.Name, _ => new HashSet<string>());
        var hashes = ParallelWork.Run(m_Bundles, bundle => (bundle.Name, Write(bundle, needs[bundle.Name], folder)))
            .ToDictionary();

        var names = BundleNames.ToList();
        var manifest = new BundleDraft(BundleManifest.BundleName, this);
        manifest.Add(BundleManifest.AssetName, new BundleManifest(names.Select(name => new BundleFacts
        {
            Name = name,
            Hash = hashes[name],
            Dependencies = [.. names.Where(FindListedNeeds(name, needs).Contains)],
        })));
        Write(manifest, [], folder);
    }

    /// <param name="thing">Name that must be unique.</param>
    internal void TakeName(string thing)
    {
        if (!m_Authors.TryAdd(thing, Author))
            throw new ArgumentException($"{m_Authors[thing]} and {Author} both add {thing}.", nameof(thing));
    }

    private static HashSet<string> FindAllNeeds(string bundle, Dictionary<string, HashSet<string>> needs)
    {
        var all = new HashSet<string>();
        var waiting = new Stack<string>(needs[bundle]);
        while (waiting.TryPop(out var next))
        {
            if (next != bundle && all.Add(next))
                Array.ForEach([.. needs[next]], waiting.Push);
        }
        return all;
    }

    private HashSet<string> FindListedNeeds(string bundle, Dictionary<string, HashSet<string>> needs)
    {
        var all = FindAllNeeds(bundle, needs);
        return all.FirstOrDefault(m_Unlisted.Contains) is { } unlisted
            ? throw new InvalidOperationException($"{bundle} needs {unlisted}, which the game does not find.")
            : all;
    }

    private void FindAddresses()
    {
        m_Addresses.Clear();
        foreach (var (address, kind, asset) in m_Bundles.SelectMany(bundle => bundle.Assets))
        {
            foreach (var (name, part) in kind.PartsOf(asset))
                m_Addresses[part] = address with { Part = name };
            m_Addresses[asset] = address;
        }
    }

    /// <returns>128 bits of a hash of the file's content.</returns>
    private string Write(BundleDraft bundle, HashSet<string> needs, string folder)
    {
        var scenes = ParallelWork.Run(bundle.Scenes, scene => (scene.Path, NewWriter(scene.Path).WriteTrees(scene.Roots)));
        var contents = ParallelWork.Run(bundle.Assets, one => one.Kind.Write(one.Asset, NewWriter(one.Address.ToString())));
        using var stream = new MemoryStream();
        using (var zip = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true) { Comment = bundle.Name })
        {
            foreach (var (path, content) in scenes)
                BundleArchive.Put(zip, $"{Engine.Bundle.SceneFolder}/{path}.json", content, [], isCompressed: false);
            foreach (var ((address, kind, asset), content) in bundle.Assets.Zip(contents))
            {
                var parts = kind.PartsOf(asset).Where(part => kind.PartType?.IsInstanceOfType(part.Value) == true);
                var name = $"{kind.Name}/{address.Name}{kind.Extension}";
                BundleArchive.Put(zip, name, content, [.. parts.Select(part => part.Key)], kind.IsCompressed);
            }
        }
        var file = stream.ToArray();
        File.WriteAllBytes(Path.Combine(folder, bundle.Name), file);
        return BundleArchive.HashOf(file);

        DocumentWriter NewWriter(string document) => new(document, target =>
        {
            if (!m_Addresses.TryGetValue(target, out var address))
                return null;
            if (target is Sprite && IsLate(address))
                return address;
            lock (needs)
                needs.Add(address.Bundle);
            return address;
        });
    }

    private bool IsLate(AssetAddress sprite) =>
        m_LateAtlases.Any(atlas => m_Addresses.GetValueOrDefault(atlas) == sprite with { Part = "" });
}
