namespace Marrowick.Engine;

/// <summary>A bundle that is being written.</summary>
public sealed class BundleDraft
{
    private readonly ContentWriter m_Writer;
    private readonly Dictionary<(string Folder, string Name), EngineObject> m_Assets = [];
    private readonly List<(string Path, SceneObject[] Roots)> m_Scenes = [];

    internal BundleDraft(string name, ContentWriter writer) => (Name, m_Writer) = (name, writer);

    public string Name { get; }

    internal IEnumerable<(AssetAddress Address, AssetKind Kind, EngineObject Asset)> Assets =>
        from pair in m_Assets
        orderby pair.Key.Folder, pair.Key.Name
        select (new AssetAddress(Name, pair.Key.Folder, pair.Key.Name), KindOf(pair.Value), pair.Value);

    internal IReadOnlyList<(string Path, SceneObject[] Roots)> Scenes => m_Scenes;

    /// <summary>Adds a template, data asset or text. Other bundles can refer to it.</summary>
    /// <returns>The asset, to be used in references.</returns>
    public T Add<T>(string name, T asset) where T : EngineObject
    {
        Check(name);
        var kind = KindOf(asset).Name;
        m_Writer.TakeName($"the {kind} {name} in the bundle {Name}");
        m_Assets.Add((kind, name), asset);
        return asset;
    }

    /// <summary>Returns an asset that was added before.</summary>
    public T Get<T>(string name) where T : EngineObject =>
        m_Assets.Where(entry => entry.Key.Name == name).Select(entry => entry.Value).OfType<T>().FirstOrDefault()
        ?? throw new ArgumentException($"The bundle {Name} holds no {typeof(T).Name} named {name}.", nameof(name));

    /// <summary>
    /// Paths must be unique across all bundles. Scenes keep their order, which determines the build numbers of the
    /// built-in ones.
    /// </summary>
    public void AddScene(string path, params SceneObject[] roots)
    {
        Check(path);
        m_Writer.TakeName($"the scene {path}");
        m_Scenes.Add((path, roots));
    }

    /// <summary>Returns true for any type of asset, and for a sprite of an atlas, also as "atlas:sprite".</summary>
    public bool Holds(string name) => m_Assets.Any(entry =>
        entry.Key.Name == name
        || entry.Value is SpriteAtlas atlas && atlas.Sprites.Any(
            sprite => sprite.Name == name || AssetName.OfPart(entry.Key.Name, sprite.Name) == name));

    internal bool Holds(EngineObject asset) => m_Assets.ContainsValue(asset);

    private static AssetKind KindOf(EngineObject asset) =>
        AssetKind.All.FirstOrDefault(kind => kind.Type.IsInstanceOfType(asset))
        ?? throw new ArgumentException($"{asset.GetType().Name} is no sort of asset.", nameof(asset));

    private static void Check(string name)
    {
        if (!AssetName.IsSound(name))
            throw new ArgumentException($"\"{name}\" cannot name an asset.", nameof(name));
    }
}
