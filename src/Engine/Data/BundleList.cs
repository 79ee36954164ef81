using System.Collections.Concurrent;

namespace Marrowick.Engine;

/// <summary>
/// The open bundles, in order of opening. There is no reference counting: the code that opened a bundle closes it.
/// </summary>
public sealed class BundleList : ISceneSource
{
    /// <summary>Name of the bundle that is always open.</summary>
    internal const string BuiltInName = "builtin";

    /// <summary>Limits for each frame in which assets are loaded ahead: their number, and seconds.</summary>
    private const int MostAhead = 16;

    private const double LongestAhead = 0.002;

    private readonly AssetReader m_Loader;
    private readonly Workers m_Workers;
    private readonly LateSprites m_LateSprites;
    private readonly string m_ShippedFolder;
    private readonly string m_BuiltInFile;

    /// <summary>
    /// Error message of each file that could not be opened last time, so that it is logged only once.
    /// </summary>
    private readonly ConcurrentDictionary<string, string> m_Faults = new();

    // Replaced as a whole, because worker threads read it meanwhile.
    private volatile Bundle[] m_Open = [];

    internal BundleList(ClassTable classes, Workers workers, string shippedFolder)
    {
        m_Workers = workers;
        m_LateSprites = new LateSprites(workers);
        m_Loader = new AssetReader(classes, FindEntry, StandInFor);
        m_ShippedFolder = shippedFolder;
        m_BuiltInFile = Path.Combine(shippedFolder, BuiltInName);
        var shipped = File.Exists(m_BuiltInFile) ? TryRead(m_BuiltInFile) : null;
        BuiltIn = shipped ?? new Bundle(BuiltInName, null, m_Loader);
    }

    /// <summary>
    /// Raised when a loaded asset needs sprites of an atlas whose bundle is not open. Carries the atlas name and a
    /// callback that accepts the atlas, several times or with null. Until then the sprites are empty. Without listeners
    /// they are missing for good.
    /// </summary>
    public event Action<string, Action<SpriteAtlas?>>? AtlasRequested
    {
        add => m_LateSprites.AtlasRequested += value;
        remove => m_LateSprites.AtlasRequested -= value;
    }

    /// <summary>Built-in content, by paths such as "Prefabs/Loading". Not included in <see cref="All"/>.</summary>
    public Bundle BuiltIn { get; }

    public IReadOnlyList<Bundle> All => m_Open;

    public Bundle? Find(string name) => Array.Find(m_Open, bundle => bundle.Name == name);

    public LoadOperation<Bundle> Open(string file)
    {
        var operation = new LoadOperation<Bundle>();
        m_Workers.Run(() => TryRead(file), bundle => operation.End(Admit(bundle)), _ => operation.End(null));
        return operation;
    }

    /// <summary>Returns null, and logs the reason, when the file is not a valid bundle.</summary>
    public Bundle? OpenNow(string file) => Admit(TryRead(file));

    /// <summary>
    /// Opens all shipped bundles, to look at single scenes. The game itself opens only what it needs.
    /// </summary>
    public void OpenAllShipped()
    {
        foreach (var file in (ReadManifest()?.Names ?? []).Select(name => Path.Combine(m_ShippedFolder, name)))
        {
            if (File.Exists(file))
                OpenNow(file);
        }
    }

    /// <param name="withObjects">Destroys the assets loaded from it; otherwise they stay valid.</param>
    public void Close(Bundle bundle, bool withObjects)
    {
        if (!m_Open.Contains(bundle))
            return;
        m_Open = [.. m_Open.Where(other => other != bundle)];
        bundle.Close(withObjects);
    }

    public SceneDefinition? FindScene(string nameOrPath)
    {
        foreach (var bundle in m_Open.Prepend(BuiltIn))
        {
            if (bundle.FindScene(nameOrPath) is { } scene)
                return scene;
        }
        if (!File.Exists(m_BuiltInFile))
            Log.Warning($"The game's own content is missing: there is no {m_BuiltInFile}.");
        return null;
    }

    /// <summary>
    /// Decodes what a scene of an open bundle refers to, on a worker thread, so that the scene loads faster soon after.
    /// </summary>
    public void PrepareScene(string scene)
    {
        if (FindScene(scene) is { } found)
            m_Workers.Run(
                () =>
                {
                    found.Prepare();
                    return true;
                },
                static _ => { },
                // Loading the scene reports it.
                static _ => { });
    }

    /// <summary>
    /// Loads what a scene of an open bundle refers to, a few assets in each frame, so that it opens faster later.
    /// </summary>
    /// <param name="withTextures">Also uploads its textures, which are kept until the player goes elsewhere.</param>
    public void LoadAhead(string scene, bool withTextures, Action onDone)
    {
        if (FindScene(scene) is not BundleScene found)
        {
            onDone();
            return;
        }
        m_Workers.Run(
            () =>
            {
                found.PrepareAhead();
                return new Queue<AssetEntry>(found.References.Missing);
            },
            LoadNext,
            fault =>
            {
                DataFault.Log($"The scene {scene} could not be loaded ahead", fault);
                onDone();
            });

        void LoadNext(Queue<AssetEntry> missing)
        {
            var start = Runtime.Clock.RealTime;
            for (var count = 0; missing.TryDequeue(out var next); count++)
            {
                // Its bundle may have been closed in the meantime.
                if (FindEntry(next.Address) == next)
                    m_Loader.LoadForScene(next);
                if (count < MostAhead && Runtime.Clock.RealTime - start < LongestAhead)
                    continue;
                m_Workers.PostToMain(() => LoadNext(missing));
                return;
            }
            foreach (var address in withTextures ? found.References.Direct : [])
                m_Loader.UploadForScene(address);
            onDone();
        }
    }

    internal IEnumerable<SceneObject> LoadedTemplates => m_Open.Prepend(BuiltIn).SelectMany(b => b.LoadedTemplates);

    internal void CloseAll()
    {
        foreach (var bundle in m_Open.Reverse())
            Close(bundle, withObjects: true);
        BuiltIn.Close(withObjects: true);
    }

    private BundleManifest? ReadManifest()
    {
        var bundle = TryRead(Path.Combine(m_ShippedFolder, BundleManifest.BundleName));
        var manifest = bundle?.Load<BundleManifest>(BundleManifest.AssetName);
        bundle?.Close(withObjects: false);
        return manifest;
    }

    private AssetEntry? FindEntry(AssetAddress address)
    {
        var bundle = address.Bundle == BuiltInName ? BuiltIn : Find(address.Bundle);
        return bundle?.Find(address.Kind, address.Name);
    }

    private Sprite? StandInFor(AssetAddress address) =>
        AtlasKind.IsSprite(address) && Find(address.Bundle) is null
            ? m_LateSprites.Await(address.Name, address.Part)
            : null;

    private Bundle? TryRead(string file)
    {
        try
        {
            var archive = BundleArchive.Open(file);
            var bundle = new Bundle(archive.Name, archive, m_Loader);
            m_Faults.TryRemove(file, out _);
            return bundle;
        }
        catch (Exception fault)
        {
            if (m_Faults.GetValueOrDefault(file) != fault.Message)
                DataFault.Log($"The bundle {file} cannot be opened", fault);
            m_Faults[file] = fault.Message;
            return null;
        }
    }

    private Bundle? Admit(Bundle? bundle)
    {
        if (bundle is null)
            return null;
        if (bundle.IsBuiltIn || Find(bundle.Name) is not null)
        {
            Log.Error($"A bundle named {bundle.Name} is open already.");
            bundle.Close(withObjects: false);
            return null;
        }
        m_Open = [.. m_Open, bundle];
        return bundle;
    }
}
