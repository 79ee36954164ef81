using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brings the parts of the town around the camera. The town is in one piece so far: all is there.</summary>
public sealed class MapStreamingManager : SingletonBehaviour<MapStreamingManager>
{
    public MapItemVisibilityIndex? mapItemVisibilityIndex;

    [Authored] internal MapChunk[] mapChunks = [];

    private readonly List<WaitForChunkLoads> m_WaitForChunkLoads = [];
    private int m_LastForceLoadHandleId;

    /// <summary>The town has just come up, and not all of it is there.</summary>
    [Unbuilt("town")]
    public bool IsInitialLoad { get; private set; } = true;

    /// <summary>Of what the camera sees, 0 to 1.</summary>
    [Unbuilt("town")]
    public float CalculatePercentLoaded() => 1;

    /// <summary>Calls at once when everything is there.</summary>
    [Unbuilt("town")]
    public void AddInitialLoadCompleteCallback(Action onComplete) => InvokeUtils.ProtectedInvoke(onComplete);

    public List<MapChunk> GetChunksWithVenueButton(int venueId) =>
        [.. mapChunks.Where(chunk => Array.BinarySearch(chunk.venueButtonIds, venueId) >= 0)];

    public List<MapChunk> GetChunksWithGroupSelector(string groupName) =>
        [.. mapChunks.Where(chunk => Array.BinarySearch(chunk.groupSelectors, groupName, StringComparer.Ordinal) >= 0)];

    [Unbuilt("town")]
    public List<MapChunk> GetChunksWithNamedMapObject(string mapObjectName) => [];

    [Unbuilt("town")]
    public List<MapChunk> GetChunksWithNIPArea(int eventId) => [];

    [Unbuilt("town")]
    public List<MapChunk> GetChunksWithVVEArea(int eventId) => [];

    /// <summary>What is to come, in the world, instead of what the camera sees; null for that.</summary>
    [Unbuilt("town")]
    public void SetCameraBoundsOverrides(List<Rect>? cameraBounds) { }

    [Unbuilt("town")]
    public void ClearCameraBoundsOverrides() { }

    /// <summary>Calls when all are there, at once when they are.</summary>
    [Unbuilt("town")]
    public void WaitForLoadLocksToLoad(
        List<MapStreamingNode.LoadLock>? loadLocks, bool waitingForBundleCountsAsReady, Action? onAllLoaded) =>
        InvokeUtils.ProtectedInvoke(onAllLoaded);

    /// <param name="onAllLoaded">Gets the locks, which it has to release; null when the load is cancelled.</param>
    /// <returns>What to cancel it by, from 1.</returns>
    [Unbuilt("town")]
    public int ForceLoadChunks(List<MapChunk> chunks, Action<List<MapChunk.LoadLock>?> onAllLoaded)
    {
        var locks = MapStreamingUtils.GetLoadLocksForAllChunks(chunks);
        m_WaitForChunkLoads.Add(new WaitForChunkLoads(++m_LastForceLoadHandleId, locks, onAllLoaded));
        return m_LastForceLoadHandleId;
    }

    /// <returns>False for a load that is over.</returns>
    public bool CancelForceLoadChunks(int handleId)
    {
        if (m_WaitForChunkLoads.Find(wait => wait.Id == handleId) is not { } cancelled)
            return false;
        m_WaitForChunkLoads.Remove(cancelled);
        MapStreamingUtils.ReleaseAllLoadLocks(cancelled.LoadLocks);
        InvokeUtils.ProtectedInvoke(cancelled.OnComplete, null);
        return true;
    }

    protected override void Frame()
    {
        IsInitialLoad = false;
        if (m_WaitForChunkLoads.Count == 0)
            return;
        // Callbacks may cancel loads, or ask for new ones, which wait for the next frame.
        foreach (var wait in Enumerable.Reverse(m_WaitForChunkLoads).ToList())
        {
            if (m_WaitForChunkLoads.Remove(wait))
                InvokeUtils.ProtectedInvoke(wait.OnComplete, wait.LoadLocks);
        }
    }

    private sealed record WaitForChunkLoads(
        int Id, List<MapChunk.LoadLock> LoadLocks, Action<List<MapChunk.LoadLock>?> OnComplete);
}
