using System.IO.Compression;

namespace Marrowick.Engine;

/// <summary>
/// An open bundle: scenes and assets by name. Names are case-sensitive and unique within a type. A sprite is found by
/// its own name, or by "atlas:sprite" when several atlases have one of that name.
/// </summary>
public sealed class Bundle
{
    internal const string SceneFolder = "scene";

    private readonly AssetReader m_Loader;
    private readonly BundleArchive? m_Archive;
    private readonly Dictionary<(string Kind, string Name), AssetEntry> m_Assets = [];
    private readonly Dictionary<string, (AssetEntry Entry, string Part)> m_Parts = [];
    private readonly OrderedDictionary<string, Func<byte[]>> m_Scenes = [];

    /// <summary>Null for an empty bundle.</summary>
    internal Bundle(string name, BundleArchive? archive, AssetReader loader)
    {
        Name = name;
        m_Loader = loader;
        m_Archive = archive;
        foreach (var entry in archive?.Entries ?? [])
        {
            if (!Take(entry, archive!))
                Log.Error($"The bundle {name} holds {entry.FullName}, which is no asset, or is there twice.");
        }
    }

    public string Name { get; }

    public bool IsOpen { get; private set; } = true;

    /// <summary>True when a part of its file could not be read.</summary>
    public bool IsDamaged => m_Archive is { IsDamaged: true };

    /// <summary>True for the bundle whose scenes have build numbers.</summary>
    internal bool IsBuiltIn => Name == BundleList.BuiltInName;

    public IEnumerable<string> Scenes => m_Scenes.Keys;

    internal IEnumerable<SceneObject> LoadedTemplates =>
        m_Assets.Values.Select(entry => entry.Asset).OfType<SceneObject>().Where(template => template != null);

    /// <summary>Returns true for any type of asset, and for scenes.</summary>
    public bool Contains(string name) =>
        FindAll(name, null).Count > 0 || FindScene(name) is not null;

    /// <summary>
    /// Returns null when there is no such asset of that type. Templates have the type <see cref="SceneObject"/>.
    /// </summary>
    public T? Load<T>(string name) where T : EngineObject => (T?)Load(name, typeof(T));

    public EngineObject? Load(string name, Type? type = null)
    {
        foreach (var (entry, part) in FindAll(name, type))
        {
            if (m_Loader.Load(entry, part) is { } asset && (type is null || type.IsInstanceOfType(asset)))
                return asset;
        }
        return null;
    }

    /// <summary>Reads and decodes on a worker thread.</summary>
    public LoadOperation<EngineObject> LoadLater(string name, Type? type = null)
    {
        var operation = new LoadOperation<EngineObject>();
        var entries = FindAll(name, type);
        Runtime.Workers.Run(
            () =>
            {
                entries.ForEach(found => m_Loader.Prepare(found.Entry));
                return true;
            },
            _ => operation.End(Load(name, type)),
            fault =>
            {
                Log.Error($"{Name}/{name} could not be loaded", fault);
                operation.End(null);
            });
        return operation;
    }

    internal AssetEntry? Find(string kind, string name) => IsOpen ? m_Assets.GetValueOrDefault((kind, name)) : null;

    internal SceneDefinition? FindScene(string nameOrPath)
    {
        var number = m_Scenes.IndexOf(nameOrPath);
        if (number < 0)
            number = m_Scenes.Keys.Select(AssetName.LastStep).ToList().IndexOf(nameOrPath);
        if (number < 0 || !IsOpen)
            return null;
        var (path, read) = m_Scenes.GetAt(number);
        return new BundleScene(path, IsBuiltIn ? number : -1, read, m_Loader);
    }

    internal void Close(bool withObjects)
    {
        IsOpen = false;
        foreach (var entry in m_Assets.Values)
        {
            if (!Live.Exists(entry.Asset))
                continue;
            if (withObjects)
                entry.Kind.End(entry.Asset);
            else
                entry.KeepBytes();
        }
        m_Archive?.Dispose();
    }

    /// <summary>Lists whole assets before parts.</summary>
    private List<(AssetEntry Entry, string Part)> FindAll(string name, Type? type)
    {
        var all = new List<(AssetEntry Entry, string Part)>();
        foreach (var kind in AssetKind.All)
        {
            if (MayBe(kind.Type) && Find(kind.Name, name) is { } entry)
                all.Add((entry, ""));
        }
        if (IsOpen && m_Parts.TryGetValue(name, out var part) && MayBe(part.Entry.Kind.PartType!))
            all.Add(part);
        return all;

        bool MayBe(Type known) => type is null || known.IsAssignableFrom(type) || type.IsAssignableFrom(known);
    }

    /// <summary>Returns false for entries that no <see cref="ContentWriter"/> has written.</summary>
    private bool Take(ZipArchiveEntry entry, BundleArchive archive)
    {
        var (folder, path) = entry.FullName.Split('/', 2) is [var first, var rest] ? (first, rest) : ("", "");
        var name = Path.ChangeExtension(path, null);
        if (!AssetName.IsSound(name))
            return false;
        if (folder == SceneFolder)
            return m_Scenes.TryAdd(name, () => archive.Read(entry));
        if (AssetKind.All.FirstOrDefault(kind => kind.Name == folder) is not { } kind)
            return false;
        var made = new AssetEntry(new AssetAddress(Name, folder, name), kind, most => archive.Read(entry, most),
            () => archive.Open(entry));
        if (!m_Assets.TryAdd((folder, name), made))
            return false;
        if (kind.PartType is not null)
        {
            foreach (var part in BundleArchive.PartsIn(entry))
            {
                m_Parts.TryAdd(part, (made, part));
                m_Parts.TryAdd(AssetName.OfPart(name, part), (made, part));
            }
        }
        return true;
    }
}
