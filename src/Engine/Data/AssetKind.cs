namespace Marrowick.Engine;

/// <summary>
/// One sort of assets: how it is stored in a bundle and made again. A new sort is a class of its own and an entry in
/// <see cref="All"/>; writer, bundles and references then know it.
/// </summary>
/// <param name="name">The folder of the sort in a bundle, and its name in addresses.</param>
internal abstract class AssetKind(string name, string extension, Type type)
{
    public static readonly IReadOnlyList<AssetKind> All =
    [
        new TemplateKind(),
        new DataKind(),
        new TextKind(),
        new MeshKind(),
        new TextureKind(),
        new AtlasKind(),
        new FontKind(),
        new SoundClipKind(),
    ];

    public string Name { get; } = name;

    public string Extension { get; } = extension;

    /// <summary>The class, or base class, of the assets.</summary>
    public Type Type { get; } = type;

    /// <summary>
    /// The class of those parts that a bundle gives by their own names; none: only references find parts.
    /// </summary>
    public virtual Type? PartType => null;

    public abstract byte[] Write(EngineObject asset, DocumentWriter writer);

    /// <summary>The part that takes long and touches no object of the game; runs in a worker.</summary>
    public abstract object Decode(byte[] content, string place);

    /// <summary>Makes the asset on the main thread. Its fields may be left to the reader, to be filled next.</summary>
    public abstract EngineObject Create(string name, object decoded, DocumentReader reader);

    /// <summary>What lies inside an asset and can be referred to by itself, by its name there.</summary>
    public virtual IReadOnlyDictionary<string, EngineObject> PartsOf(EngineObject asset) =>
        new Dictionary<string, EngineObject>();

    /// <summary>Ends an asset whose bundle was closed with its objects.</summary>
    public virtual void End(EngineObject asset) => asset.MarkGone();
}
