using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Keeps what comes out of bundles ready for use. All bundles are at hand so far, so whatever is asked for is there at
/// once.
/// </summary>
public sealed class AssetPooler : AService<AssetPooler>
{
    /// <summary>How many clones a pool may hold for each that it was asked to keep ready.</summary>
    private const int MaxCloneMultiplier = 8;

    public AssetPooler() => ServicesManager.Instance.StartService(this);

    public PrefabPoolController Prefabs { get; } = new();

    /// <summary>How much of what was asked for is not there yet.</summary>
    public int NumPoolRequests => 0;

    public bool IsPooling => NumPoolRequests > 0;

    /// <summary>Keeps at least so many clones of a template ready, made one by one.</summary>
    public void PoolAsync(AssetPath path, int minClones)
    {
        var prefab = DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
            path, instantiateIfPrefab: false, failSilently: false);
        if (prefab != null)
            Prefabs.SetCapacity(path, 0, minClones * MaxCloneMultiplier, prefab, minClones);
    }

    /// <summary>An object out of its pool; without one a copy that belongs to none, if it may be loaded.</summary>
    public T? GetFromPool<T>(AssetPath path, bool loadImmediateFallback, bool silentIfMissing = false)
        where T : EngineObject
    {
        var clone = Prefabs.Pools.TryGetValue(path, out var pool) ? pool.Get() as T : null;
        if (clone != null || !loadImmediateFallback)
            return clone;
        return DLCController.Instance.AssetLoader.LoadImmediately<T>(path, instantiateIfPrefab: true, silentIfMissing);
    }

    public override void ServiceUpdate() => Prefabs.Update();

    public override void Destroy()
    {
        Prefabs.TearDown(includesDontDestroyOnLoad: true);
        base.Destroy();
    }
}
