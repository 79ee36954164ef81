using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Streams the town: loads chunks and their contents near the camera and unloads them after a while out of view. Locks
/// keep parts loaded regardless of the camera.
/// </summary>
public sealed partial class MapStreamingManager : SingletonBehaviour<MapStreamingManager>
{
    private const int MaxLoads = 10;
    private const int MaxActivations = 30;

    /// <summary>Processed in this order, at most one per frame.</summary>
    [Authored] internal MapChunk[] mapChunks = [];

    /// <summary>Chunks of other pages are loaded only while locked.</summary>
    [Authored] internal int currentPage;

    [Authored] internal RootActivator? cameraCapturerRootActivator;

    public MapItemVisibilityIndex? mapItemVisibilityIndex;

    private readonly List<MapStreamingNode> m_LoadingInProgressNodes = [];
    private readonly List<MapStreamingNode> m_LoadingCandidates = [];
    private List<Rect> m_CameraBoundsOverrides = [];
    private Action? m_OnInitialLoadComplete;
    private int m_RootNodesActivationBudget;

    // Whether each asset type is always loaded asynchronously.
    public static bool UseAsyncLoading_Sprites => false;

    public static bool UseAsyncLoading_Spine => !IsComingUp;

    public static bool UseAsyncLoading_Flash => !IsComingUp;

    public static bool UseAsyncLoading_Prefabs => true;

    public static bool UseAsyncLoading_Materials => true;

    public static bool UseAsyncLoading_Cutscenes => false;

    /// <summary>True until everything in the first view is loaded.</summary>
    public bool IsInitialLoad { get; private set; } = true;

    /// <summary>Number of nodes waiting to be loaded.</summary>
    public int PendingLoadCount => m_LoadingCandidates.Count;

    private static bool IsComingUp => InstanceExists && Instance!.IsInitialLoad;

    /// <summary>Registers a callback for the end of the initial load. Called at once if it has already ended.</summary>
    public void AddInitialLoadCompleteCallback(Action? onComplete)
    {
        if (IsInitialLoad)
            m_OnInitialLoadComplete += onComplete;
        else
            InvokeUtils.ProtectedInvoke(onComplete);
    }

    /// <summary>Sets world areas to stream instead of the camera's view; null to reset.</summary>
    public void SetCameraBoundsOverrides(List<Rect>? cameraBounds)
    {
        if (cameraBounds is null)
            ClearCameraBoundsOverrides();
        else
            m_CameraBoundsOverrides = cameraBounds;
    }

    public void ClearCameraBoundsOverrides() => m_CameraBoundsOverrides.Clear();

    /// <summary>Adds the areas that count as near.</summary>
    public void GetStreamingBoundsList(List<Rect> result, Tuning.BoundsType type)
    {
        var seen = Tuning.BoundsRectOfType(type);
        if (m_CameraBoundsOverrides.Count == 0)
            result.Add(seen);
        foreach (var wanted in m_CameraBoundsOverrides)
        {
            result.Add(seen with
            {
                X = wanted.X + (wanted.Width - seen.Width) / 2,
                Y = wanted.Y + (wanted.Height - seen.Height) / 2,
            });
        }
    }

    /// <summary>Returns the loaded share of the current view, from 0 to 1.</summary>
    public float CalculatePercentLoaded()
    {
        var near = Take(Tuning.BoundsType.ChunkIn);
        var count = mapChunks.Count(chunk => chunk.TagsValid && chunk.page == currentPage
            && (chunk.State is MapChunkState.Loading or MapChunkState.Loaded || chunk.WasLeftInSceneFile
                || (chunk.State == MapChunkState.Unloaded && RectUtils.Overlaps(chunk.bounds, near))));
        ListPool<Rect>.SharedInstance.Return(near);
        return count == 0 ? 1 : mapChunks.Sum(CalculatePercentLoaded) / count;
    }

    public float CalculatePercentLoaded(MapChunk chunk)
    {
        if (chunk.WasLeftInSceneFile)
        {
            var name = chunk.prefabName.Replace("rt_", "", StringComparison.Ordinal);
            var root = GetDynamicRoots().Find(root => root.Name == name);
            return root == null ? 0 : root.GetComponent<MapStreamingRoot>()!.CalculatePercentLoaded();
        }
        if (chunk.State != MapChunkState.Loaded)
            return 0;
        // A chunk without a streaming root has nothing to load.
        return chunk.StreamingRoot == null ? 1 : chunk.StreamingRoot.CalculatePercentLoaded();
    }

    /// <summary>Updates the streaming of each chunk's contents.</summary>
    public void UpdateChunkRoots()
    {
        foreach (var chunk in mapChunks)
        {
            if (chunk.State == MapChunkState.Loaded && chunk.StreamingRoot != null)
                chunk.StreamingRoot.RootUpdate();
        }
        DoChunkRootStreamIns();
    }

    /// <returns>Number of objects that may be activated in this frame.</returns>
    internal int TakeActivations(int wanted)
    {
        var count = Math.Min(wanted, m_RootNodesActivationBudget);
        m_RootNodesActivationBudget -= count;
        return count;
    }

    protected override void Created()
    {
        base.Created();
        Runtime.Host.MemoryLow += UnloadAsMuchAsPossible;
    }

    protected override void Started()
    {
        if (cameraCapturerRootActivator != null)
            cameraCapturerRootActivator.getDynamicRootsDelegate += GetDynamicRoots;
        DLCController.Instance.BundleQueue.OnOpened += OnBundleOpened;
        DLCController.Instance.BundleQueue.OnDownloaded += OnBundleDownloaded;
        foreach (var chunk in mapChunks)
        {
            chunk.TagsValid = chunk.tags.Length == 0
                || TagUtils.AreAnyTagsActive(chunk.tags, MapSceneManager.Instance.LatchedServerTime);
            if (chunk.WasLeftInSceneFile)
            {
                DebugUtils.LogError(
                    $"The map chunk [{chunk.prefabName}] was left in the scene. This is ok for local development, but "
                    + "shouldn't be left in the build. Show a map engineer to fix.",
                    maxRepetitions: 1);
            }
        }
    }

    protected override void Frame()
    {
        if (IsInitialLoad && CalculatePercentLoaded() >= 1)
        {
            IsInitialLoad = false;
            var waiting = m_OnInitialLoadComplete;
            m_OnInitialLoadComplete = null;
            InvokeUtils.ProtectedInvoke(waiting);
            MapStreamingUtils.TouchAllTilemapsInScene();
        }
        SpawnUnspawnChunks();
        UpdateWaitForChunkLoads();
        UpdateWaitForLoadLocks();
        UpdateChunkRoots();
        CallUnloadUsedAssetsIfNeeded();
        m_RootNodesActivationBudget = MaxActivations;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Runtime.Host.MemoryLow -= UnloadAsMuchAsPossible;
        if (DLCController.InstanceOrNull is not { } controller)
            return;
        controller.BundleQueue.OnOpened -= OnBundleOpened;
        controller.BundleQueue.OnDownloaded -= OnBundleDownloaded;
    }

    /// <summary>Returns a pooled list, which the caller must return to the pool.</summary>
    private List<Rect> Take(Tuning.BoundsType type)
    {
        var rects = ListPool<Rect>.SharedInstance.Take();
        GetStreamingBoundsList(rects, type);
        return rects;
    }

    private List<SceneObject> GetDynamicRoots() =>
        [.. SceneObject.Scene!.Roots.Where(static root => root.GetComponent<MapStreamingRoot>() != null)];

    /// <summary>Starts a few loads per frame, ordered by priority and distance.</summary>
    private void DoChunkRootStreamIns()
    {
        m_LoadingInProgressNodes.RemoveAll(static node => node == null || node.State != MapStreamingNodeState.Loading);
        if (m_LoadingInProgressNodes.Count >= MaxLoads)
            return;
        m_LoadingCandidates.Clear();
        foreach (var chunk in mapChunks)
        {
            if (chunk.StreamingRoot != null)
                chunk.StreamingRoot.GetStreamInCandidates(m_LoadingCandidates);
        }
        if (m_LoadingCandidates.Count > 0)
            StreamInNearest();
    }

    private void StreamInNearest()
    {
        var camera = MapCameraUtils.GetCameraBounds(1);
        var middle = camera.Min + camera.Size / 2;
        var next = m_LoadingCandidates
            .OrderByDescending(static node => node.nodeLoadingPriority)
            .ThenBy(node => Vector2.DistanceSquared(node.bounds.Min + node.bounds.Size / 2, middle))
            .Take(MaxLoads - m_LoadingInProgressNodes.Count)
            .ToList();
        foreach (var node in next)
        {
            node.TargetState = MapStreamingNodeState.Loaded;
            m_LoadingInProgressNodes.Add(node);
        }
    }

    public static class Tuning
    {
        public enum BoundsType
        {
            ChunkIn,
            ChunkOut,
            NodeIn,
            NodeOut,
        }

        /// <summary>Returns the camera's view with a margin that depends on the type.</summary>
        public static Rect BoundsRectOfType(BoundsType type)
        {
            var halfHeight = type switch
            {
                BoundsType.ChunkIn => 28,
                BoundsType.ChunkOut => 40,
                BoundsType.NodeIn => 16,
                BoundsType.NodeOut => 23,
                _ => 0,
            };
            if (halfHeight > 0)
                return MapCameraUtils.GetCameraBoundsOfSize_ConstantExpansion(halfHeight);
            DebugUtils.LogError("unknown BoundsType!", maxRepetitions: 1);
            return default;
        }
    }
}
