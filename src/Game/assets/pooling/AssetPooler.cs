using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pools templates, sprites and atlases from bundles.</summary>
public sealed partial class AssetPooler : AService<AssetPooler>, ISpritePool
{
    private const string BundlePrefix = "bundle_";

    private readonly Dictionary<string, string> m_BundleSpriteAtlasNames = [];

    public AssetPooler() => ServicesManager.Instance.StartService(this);

    public PrefabPoolController Prefabs { get; } = new();

    public SpritePool Sprites { get; } = new();

    public SpriteAtlasPool Atlases { get; } = new();

    public AssetLoader AssetLoader => DLCController.Instance.AssetLoader;

    public static string GetBundleDisplayName(string? bundleName) =>
        string.IsNullOrEmpty(bundleName) ? "-none-" : bundleName;

    /// <summary>Returns a clone from the pool, or null when there is neither a pool nor a queued request.</summary>
    public SceneObject? GetPrefab(AssetPath path)
    {
        if (!Prefabs.Pools.ContainsKey(path))
            TryExpedite(path);
        return Prefabs.Pools.TryGetValue(path, out var pool) ? pool.Get() : null;
    }

    public T? GetFromPool<T>(string? bundleName, string? assetName, bool loadImmediateFallback)
        where T : EngineObject =>
        GetFromPool<T>(new AssetPath(bundleName, assetName), loadImmediateFallback);

    /// <param name="loadImmediateFallback">
    /// Loads the asset immediately when it is not pooled. Templates are copied.
    /// </param>
    public T? GetFromPool<T>(AssetPath path, bool loadImmediateFallback, bool silentIfMissing = false)
        where T : EngineObject
    {
        var pooled = FindPooled(path, typeof(T)) as T;
        if (pooled != null)
            return pooled;
        if (loadImmediateFallback)
            return AssetLoader.LoadImmediately<T>(path, instantiateIfPrefab: true, silentIfMissing);
        DebugUtils.LogError(
            $"AssetPooler.GetFromPool(): Failed to retrieve loaded/pooled asset '{path.name}' from bundle "
            + $"'{GetBundleDisplayName(path.bundle)}' when immediate loading has been disabled! Consider allowing "
            + "immediate loading in this case, if that is the problem or correct the asset path if it is invalid.");
        return null;
    }

    /// <summary>Returns a clone to its pool, or destroys it when there is none.</summary>
    public void PutOrDestroy(AssetPath path, SceneObject clone)
    {
        if (!Prefabs.Put(path, clone))
            clone.Destroy();
    }

    /// <summary>Uses the atlas that has the name of the bundle.</summary>
    public Sprite? GetSprite(string bundleName, string spriteName) =>
        GetSprite(bundleName, GetAtlasName(bundleName) ?? "", spriteName);

    /// <summary>Loads the sprite immediately when it is not pooled.</summary>
    public Sprite? GetSprite(string bundleName, string atlasName, string? spriteName)
    {
        if (string.IsNullOrEmpty(spriteName))
            return null;
        var sprite = Sprites.Get(bundleName, spriteName);
        if (sprite != null)
            return sprite;

        var path = new AssetPath(bundleName, spriteName);
        sprite = Atlases.GetSprite(bundleName, atlasName, spriteName);
        if (sprite == null && (TryExpedite(new AssetPath(bundleName, atlasName)) || TryExpedite(path)))
            return GetSprite(bundleName, atlasName, spriteName);
        if (sprite == null)
            sprite = AssetLoader.LoadSpriteImmediately(path);
        if (sprite != null)
            Sprites.Set(bundleName, spriteName, sprite);
        return sprite;
    }

    /// <summary>Does not add a loaded atlas to the pool.</summary>
    public SpriteAtlas? GetOrLoadAtlas(AssetPath path) =>
        path.IsValid ? GetFromPool<SpriteAtlas>(path, loadImmediateFallback: true) : null;

    /// <summary>Returns "venue_3_atlas" for "bundle_venue_3".</summary>
    public string? GetAtlasName(string? bundleName)
    {
        if (string.IsNullOrEmpty(bundleName))
            return null;
        if (!m_BundleSpriteAtlasNames.TryGetValue(bundleName, out var name))
        {
            var start = bundleName.StartsWith(BundlePrefix, StringComparison.Ordinal) ? BundlePrefix.Length : 0;
            m_BundleSpriteAtlasNames[bundleName] = name = bundleName[start..] + AssetInBundle.kAtlasSuffix;
        }
        return name;
    }

    /// <summary>Accepts requests again after <see cref="TearDown"/>.</summary>
    public void Setup() => m_IsEnabled = true;

    /// <summary>
    /// Releases everything that belongs to the current scene, except atlases. Requests fail until the next setup.
    /// </summary>
    public void TearDown()
    {
        m_IsEnabled = false;
        Prefabs.TearDown(includesDontDestroyOnLoad: false);
        Sprites.Clear();
        FailPendingRequests();
    }

    public override void ServiceUpdate()
    {
        NumRequestsInTick = 0;
        TickUpdate();
        Prefabs.Update();
    }

    public override void Destroy()
    {
        Prefabs.TearDown(includesDontDestroyOnLoad: true);
        base.Destroy();
    }

    private EngineObject? FindPooled(AssetPath path, Type type) =>
        type == typeof(SceneObject) ? GetPrefab(path)
        : type == typeof(SpriteAtlas) ? Atlases.Get(path)
        : type == typeof(Sprite) ? Sprites.Get(path.bundle ?? "", path.name ?? "")
        : null;
}
