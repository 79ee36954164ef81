/*
 * Accepts requests for assets, loads them and stores each result in the pool for its type.
 * PoolAsync starts a request if the budget allows and otherwise appends it to a list, which
 * TickUpdate and each completed request drain from the front. Every load passes through
 * PoolAsyncNow and Complete, which keep the number of active requests balanced and report the
 * outcome. ServiceUpdate has to reset NumRequestsInTick before it calls TickUpdate, or the budget
 * would stay used up.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

// Loading is spread over several frames: requests beyond the budget of a tick are queued.
public sealed partial class AssetPooler
{
    public const int kDefaultMaxRequestsPerTick = 256;

    private const int MaxSimultaneousRequests = 256;

    /// <summary>Maximum size of a pool, as a multiple of the requested number of clones.</summary>
    private const int MaxCloneMultiplier = 8;

    private readonly List<PoolRequest> m_PendingPoolRequests = [];
    /// <summary>
    /// Raised in PoolAsyncNow and lowered in Complete, once each per request.
    /// </summary>
    private int m_NumRequestsActive;
    /// <summary>
    /// Loading is held back while this is 1 or more, so both 0 and the initial -1 mean no delay.
    /// </summary>
    private int m_NumTicksDelayUntilNextLoad = -1;
    private bool m_IsEnabled = true;

    public event Action<AssetPath>? OnAtlasAssetPoolSuccess;

    public int MaxRequestsPerTick { get; set; } = kDefaultMaxRequestsPerTick;

    public int NumRequestsInTick { get; private set; }

    /// <summary>Number of unfinished requests.</summary>
    public int NumPoolRequests => m_NumRequestsActive + m_PendingPoolRequests.Count;

    public bool IsPooling => NumPoolRequests > 0;

    private bool CanAddRequestInTick => m_NumRequestsActive < MaxSimultaneousRequests
        && NumRequestsInTick < MaxRequestsPerTick
        && m_NumTicksDelayUntilNextLoad < 1;

    /// <param name="loadImmediately">Loads synchronously, unless the request has to be queued.</param>
    public void PoolAsync(PoolRequest poolRequest, bool loadImmediately = false)
    {
        // The callback runs before this method returns, so callers must be ready for it at once.
        if (!m_IsEnabled)
            Report(poolRequest, success: false);
        else if (CanAddRequestInTick)
            PoolAsyncNow(poolRequest, loadImmediately);
        else
            m_PendingPoolRequests.Add(poolRequest);
    }

    /// <summary>Keeps at least this number of clones ready, created one by one.</summary>
    public void PoolAsync(AssetPath path, int minClones) => PoolAsync(path.bundle, path.name, minClones);

    public void PoolAsync(string? bundleName, string? assetName, int minClones) =>
        PoolAsync(new PoolRequest(bundleName, assetName, minClones));

    public void PoolAsync(string? bundleName, IEnumerable<string> assetNames, int minClones)
    {
        foreach (var assetName in assetNames)
            PoolAsync(bundleName, assetName, minClones);
    }

    public void PoolSpriteAtlas(string bundleName, string atlasName)
    {
        if (Atlases.Get(bundleName, atlasName) == null)
            PoolAsync(bundleName, atlasName, 1);
    }

    public void DelayPoolByTicks(int numTicksUntilRequest) => m_NumTicksDelayUntilNextLoad = numTicksUntilRequest;

    public void TickUpdate()
    {
        // Lowered before the queue is tried, so a delay of 1 ends within the next tick and that
        // tick can already load.
        if (m_NumTicksDelayUntilNextLoad > 0)
            m_NumTicksDelayUntilNextLoad--;
        TryHandleNextPendingPoolRequest();
    }

    private void TryHandleNextPendingPoolRequest()
    {
        // Starts at most one request per call. Others follow in the same tick only when a load
        // completes and calls this again with budget left.
        if (m_PendingPoolRequests.Count > 0 && CanAddRequestInTick)
            PoolAsyncNow(TakePending(0), loadImmediately: false);
    }

    /// <summary>Loads a queued asset immediately, regardless of the budget.</summary>
    private bool TryExpedite(AssetPath path)
    {
        for (var i = 0; i < m_PendingPoolRequests.Count; i++)
        {
            if (m_PendingPoolRequests[i].Path != path)
                continue;
            // Skips the budget check but still counts towards the tick, so ordinary requests may
            // have to wait longer. Leaving the loop right away also means that the shifted indices
            // do not matter.
            PoolAsyncNow(TakePending(i), loadImmediately: true);
            return true;
        }
        return false;
    }

    private void FailPendingRequests()
    {
        // TearDown disables the pooler first. A callback that asks for another asset is thus
        // refused instead of extending this list, which could otherwise keep the loop running.
        while (m_PendingPoolRequests.Count > 0)
            Report(TakePending(0), success: false);
    }

    private PoolRequest TakePending(int index)
    {
        var request = m_PendingPoolRequests[index];
        m_PendingPoolRequests.RemoveAt(index);
        return request;
    }

    private void PoolAsyncNow(PoolRequest request, bool loadImmediately)
    {
        // Both are counted before loading, because an immediate load reaches Complete before this
        // method returns.
        NumRequestsInTick++;
        m_NumRequestsActive++;
        if (loadImmediately)
        {
            // The pool makes its own clones, so it needs the template itself and not an instance
            // of it.
            Complete(request, AssetLoader.LoadImmediately<EngineObject>(
                request.Path, instantiateIfPrefab: false, failSilently: false));
            return;
        }
        DLCController.Instance.Setup();
        AssetLoader.LoadAsync<EngineObject>(request.Path, (_, asset) => Complete(request, asset));
    }

    private void Complete(PoolRequest request, EngineObject? asset)
    {
        // The slot is freed first, so that the callback and the next queued request see the right
        // number. Storing comes before reporting, so that a callback can already take the asset
        // from its pool.
        m_NumRequestsActive--;
        if (asset != null)
            Store(request, asset);
        Report(request, asset != null);
        TryHandleNextPendingPoolRequest();
    }

    private void Store(PoolRequest request, EngineObject asset)
    {
        var (bundle, name, capacity) = (request.bundleName ?? "", request.assetName ?? "", request.poolCapacity);
        switch (asset)
        {
            case SceneObject template:
                // A request for 4 clones sets a maximum of 4 * 8 = 32 and keeps 4 ready.
                Prefabs.SetCapacity(request.Path, 0, capacity * MaxCloneMultiplier, template, capacity);
                break;
            case SpriteAtlas atlas:
                // The capacity is not used for atlases.
                Atlases.Set(bundle, name, atlas);
                InvokeUtils.ProtectedInvoke(OnAtlasAssetPoolSuccess, request.Path);
                break;
            case Texture texture:
                // Wrapped in a sprite, so that GetSprite finds textures and sprites in the same
                // pool.
                Sprites.SetCapacity(bundle, name, capacity, SpriteUtils.Create(texture));
                break;
            case Sprite sprite:
                Sprites.SetCapacity(bundle, name, capacity, sprite);
                break;
        }
    }

    /// <summary>
    /// An exception from a callback is logged and goes no further. Otherwise Complete would not
    /// reach the next queued request, and FailPendingRequests would stop halfway through its list.
    /// </summary>
    private static void Report(PoolRequest request, bool success)
    {
        try
        {
            request.completedCallback?.Invoke(request, success);
        }
        catch (Exception fault)
        {
            DebugUtils.LogError(
                "AssetPooler.PoolAsync: uncaught exception occurred when invoking the completed callback for a pool "
                + "request!",
                forwardedException: fault);
        }
    }
}
