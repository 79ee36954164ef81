using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps templates, sprites and atlases out of bundles ready for use.</summary>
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

    /// <summary>A clone out of the template's pool; null when there is no pool and none waits to be made.</summary>
    public SceneObject? GetPrefab(AssetPath path)
    {
        if (!Prefabs.Pools.ContainsKey(path))
            TryExpedite(path);
        return Prefabs.Pools.TryGetValue(path, out var pool) ? pool.Get() : null;
    }

    public T? GetFromPool<T>(string? bundleName, string? assetName, bool loadImmediateFallback)
        where T : EngineObject =>
        GetFromPool<T>(new AssetPath(bundleName, assetName), loadImmediateFallback);

    /// <param name="loadImmediateFallback">What is in no pool is loaded at once; a template is copied.</param>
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

    /// <summary>Takes a clone back. One without a pool ends.</summary>
    public void PutOrDestroy(AssetPath path, SceneObject clone)
    {
        if (!Prefabs.Put(path, clone))
            clone.Destroy();
    }

    /// <summary>Looks in the atlas that is named after the bundle.</summary>
    public Sprite? GetSprite(string bundleName, string spriteName) =>
        GetSprite(bundleName, GetAtlasName(bundleName) ?? "", spriteName);

    /// <summary>What is in no pool yet is loaded at once.</summary>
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

    /// <summary>One that has to be loaded does not enter the pool.</summary>
    public SpriteAtlas? GetOrLoadAtlas(AssetPath path) =>
        path.IsValid ? GetFromPool<SpriteAtlas>(path, loadImmediateFallback: true) : null;

    /// <summary>"venue_3_atlas" for "bundle_venue_3".</summary>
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

    /// <summary>Takes requests again after <see cref="TearDown"/>.</summary>
    public void Setup() => m_IsEnabled = true;

    /// <summary>
    /// Lets go of what belongs to the scene that ends; atlases stay. Requests fail until the next setup.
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
