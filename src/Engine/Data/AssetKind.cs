namespace Marrowick.Engine;

/// <summary>
/// Defines how a type of asset is stored in a bundle and loaded again. For a new type, derive a class and add it to
/// <see cref="All"/>.
/// </summary>
/// <param name="name">Folder in a bundle, and name in addresses.</param>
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

    /// <summary>Class or base class of the assets.</summary>
    public Type Type { get; } = type;

    /// <summary>
    /// Class of the parts that a bundle finds by their own names. Null when only references find parts.
    /// </summary>
    public virtual Type? PartType => null;

    /// <summary>Whether the written bytes are compressed already. A bundle then stores them as they are.</summary>
    public virtual bool IsCompressed => false;

    /// <summary>Number of bytes at the start that <see cref="Decode"/> needs; by default, all.</summary>
    public virtual int HeadLength => int.MaxValue;

    public abstract byte[] Write(EngineObject asset, DocumentWriter writer);

    /// <summary>Does the slow part of loading, on a worker thread. Must not touch game objects.</summary>
    public abstract object Decode(byte[] content, string place);

    /// <summary>Creates the asset on the main thread. The reader can fill its fields afterwards.</summary>
    public abstract EngineObject Create(string name, object decoded, DocumentReader reader);

    /// <summary>Returns the parts of an asset to which references can point, by name.</summary>
    public virtual IReadOnlyDictionary<string, EngineObject> PartsOf(EngineObject asset) =>
        new Dictionary<string, EngineObject>();

    /// <summary>Returns the bytes after the head, which are read when the asset is used.</summary>
    public virtual StoredBytes? BytesOf(EngineObject asset) => null;

    /// <summary>Returns the textures stored with the asset, whose pixels are read again for each upload.</summary>
    public virtual IEnumerable<Texture> TexturesOf(EngineObject asset) => [];

    /// <summary>Destroys an asset when its bundle is closed together with its objects.</summary>
    public virtual void End(EngineObject asset) => asset.MarkGone();
}
