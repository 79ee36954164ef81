/*
 * Keeps two lists of pending requests, polled in the manager's frame update, and answers each
 * through its callback. A force load locks its chunks at once and waits until they and their
 * contents are loaded, one of them fails or the caller cancels. The other list watches node locks
 * that callers already hold. The rest finds chunks by their cached data and swaps asset names
 * while nodes are being prepared.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Locks and loads requested by others, regardless of the camera.</remarks>
public sealed partial class MapStreamingManager
{
    private readonly List<WaitForChunkLoads> m_WaitForChunkLoads = [];
    private readonly List<WaitForLoadLocks> m_WaitForLoadLocks = [];
    private int m_LastForceLoadHandleId;
    /// <summary>
    /// Filled by the first TryAssetSwap call and then kept, so swap components added later are not
    /// seen.
    /// </summary>
    private List<MapAssetSwaps>? m_MapAssetSwaps;

    public List<MapChunk> GetChunksWithVenueButton(int venueId) =>
        FindChunks(static data => data.venueButtonIds, venueId, Comparer<int>.Default);

    public List<MapChunk> GetChunksWithGroupSelector(string groupName) =>
        FindChunks(static data => data.groupSelectors, groupName, StringComparer.Ordinal);

    public List<MapChunk> GetChunksWithNamedMapObject(string mapObjectName) =>
        FindChunks(static data => data.namedMapObjects, mapObjectName, StringComparer.Ordinal);

    public List<MapChunk> GetChunksWithNIPArea(int eventId) =>
        FindChunks(static data => data.mapNIPEventAreaIds, eventId, Comparer<int>.Default);

    public List<MapChunk> GetChunksWithVVEArea(int eventId) =>
        FindChunks(static data => data.mapOdalieVaultEventAreaIds, eventId, Comparer<int>.Default);

    /// <summary>Replaces the names if a seasonal swap applies to the asset.</summary>
    public void TryAssetSwap(ref string bundleName, ref string assetName)
    {
        m_MapAssetSwaps ??= SceneObject.GetComponents<MapAssetSwaps>();
        // Both names form the key, as in "town:barn", and the first component with a match wins.
        var wanted = $"{bundleName}:{assetName}";
        foreach (var swaps in m_MapAssetSwaps)
        {
            if (swaps == null || !swaps.TryGetSwap(wanted, out var bundle, out var asset))
                continue;
            (bundleName, assetName) = (bundle!, asset!);
            return;
        }
    }

    /// <summary>Calls back when all locked nodes are loaded, possibly at once.</summary>
    /// <param name="waitingForBundleCountsAsReady">True to skip nodes whose bundle is not downloaded yet.</param>
    public void WaitForLoadLocksToLoad(
        List<MapStreamingNode.LoadLock>? loadLocks, bool waitingForBundleCountsAsReady, Action? onAllLoaded)
    {
        if (loadLocks is null || MapStreamingUtils.AreAllLoadLocksReady(loadLocks, waitingForBundleCountsAsReady))
            InvokeUtils.ProtectedInvoke(onAllLoaded);
        else
            m_WaitForLoadLocks.Add(new WaitForLoadLocks(loadLocks, waitingForBundleCountsAsReady, onAllLoaded));
    }

    /// <param name="onAllLoaded">Receives the locks, which it must release; null when the load was cancelled or a chunk
    /// cannot be loaded.</param>
    /// <returns>Handle for cancelling, starting at 1.</returns>
    public int ForceLoadChunks(List<MapChunk> chunks, Action<List<MapChunk.LoadLock>?> onAllLoaded)
    {
        // The locks are taken now, but even chunks that are already loaded are reported by
        // UpdateWaitForChunkLoads, so the caller can store the handle before the callback runs.
        var locks = MapStreamingUtils.GetLoadLocksForAllChunks(chunks);
        m_WaitForChunkLoads.Add(new WaitForChunkLoads(++m_LastForceLoadHandleId, locks, onAllLoaded));
        return m_LastForceLoadHandleId;
    }

    /// <returns>False when the load has already ended.</returns>
    public bool CancelForceLoadChunks(int handleId)
    {
        if (m_WaitForChunkLoads.Find(wait => wait.Id == handleId) is not { } cancelled)
            return false;
        GiveUp(cancelled);
        return true;
    }

    private void GiveUp(WaitForChunkLoads wait)
    {
        // The entry is removed first, so a callback that cancels the same handle gets false
        // instead of ending the load twice.
        m_WaitForChunkLoads.Remove(wait);
        MapStreamingUtils.ReleaseAllLoadLocks(wait.LoadLocks);
        InvokeUtils.ProtectedInvoke(wait.OnComplete, null);
    }

    /// <summary>
    /// Binary search needs each row sorted in the order passed in, which is ordinal for strings; in
    /// an unsorted row it can miss a value that is there.
    /// </summary>
    private List<MapChunk> FindChunks<T>(Func<MapChunkCachedData, T[]?> find, T wanted, IComparer<T> order) =>
    [
        .. mapChunks.Where(chunk => chunk is { TagsValid: true, mapChunkCachedData: { } data }
            && find(data) is { } row && Array.BinarySearch(row, wanted, order) >= 0),
    ];

    /// <summary>
    /// Updates pending loads. Callbacks may cancel loads or request new ones, which are processed in the next frame.
    /// </summary>
    private void UpdateWaitForChunkLoads()
    {
        if (m_WaitForChunkLoads.Count == 0)
            return;
        foreach (var wait in Enumerable.Reverse(m_WaitForChunkLoads).ToList())
        {
            // An earlier callback in this pass may have cancelled this load, whose own callback
            // has then already received null.
            if (!m_WaitForChunkLoads.Contains(wait))
                continue;
            // One chunk that can't be loaded ends the whole request, which could otherwise wait
            // without end for that chunk to reach 1.
            if (wait.LoadLocks.Exists(static held =>
                held.Chunk is { State: MapChunkState.LoadFailed } or { TagsValid: false }))
            {
                GiveUp(wait);
            }
            else if (wait.LoadLocks.TrueForAll(held => held.Chunk is null || CalculatePercentLoaded(held.Chunk) >= 1))
            {
                // With two chunks at 1 and 0.5 the request stays in the list; at 1 and 1 the
                // callback gets the locks, still held.
                m_WaitForChunkLoads.Remove(wait);
                InvokeUtils.ProtectedInvoke(wait.OnComplete, wait.LoadLocks);
            }
        }
    }

    private void UpdateWaitForLoadLocks()
    {
        if (m_WaitForLoadLocks.Count == 0)
            return;
        foreach (var wait in Enumerable.Reverse(m_WaitForLoadLocks).ToList())
        {
            if (!MapStreamingUtils.AreAllLoadLocksReady(wait.LoadLocks, wait.WaitingForBundleCountsAsReady))
                continue;
            m_WaitForLoadLocks.Remove(wait);
            InvokeUtils.ProtectedInvoke(wait.OnComplete);
        }
    }

    private sealed record WaitForChunkLoads(
        int Id, List<MapChunk.LoadLock> LoadLocks, Action<List<MapChunk.LoadLock>?> OnComplete);

    /// <summary>
    /// Holds the locks strongly while waiting. The nodes keep only weak references, so a lock its
    /// caller has dropped would otherwise expire.
    /// </summary>
    private sealed record WaitForLoadLocks(
        List<MapStreamingNode.LoadLock> LoadLocks, bool WaitingForBundleCountsAsReady, Action? OnComplete);
}
