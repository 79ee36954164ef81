using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Brings the parts of the town around the camera, and what is in them, and lets go of what has been out of view for a
/// while. Others can lock what they need, wherever the camera is.
/// </summary>
public sealed partial class MapStreamingManager : SingletonBehaviour<MapStreamingManager>
{
    private const int MostLoads = 10;
    private const int MostActivations = 30;

    /// <summary>In this order they are looked at, one of them each frame.</summary>
    [Authored] internal MapChunk[] mapChunks = [];

    /// <summary>Others are there only while somebody holds a lock.</summary>
    [Authored] internal int currentPage;

    [Authored] internal RootActivator? cameraCapturerRootActivator;

    public MapItemVisibilityIndex? mapItemVisibilityIndex;

    private readonly List<MapStreamingNode> m_LoadingInProgressNodes = [];
    private readonly List<MapStreamingNode> m_LoadingCandidates = [];
    private List<Rect> m_CameraBoundsOverrides = [];
    private Action? m_OnInitialLoadComplete;
    private int m_RootNodesActivationBudget;

    // How things are loaded: within the call if possible, or never.
    public static bool UseAsyncLoading_Sprites => false;

    public static bool UseAsyncLoading_Spine => !IsComingUp;

    public static bool UseAsyncLoading_Flash => !IsComingUp;

    public static bool UseAsyncLoading_Prefabs => true;

    public static bool UseAsyncLoading_Materials => true;

    public static bool UseAsyncLoading_Cutscenes => false;

    /// <summary>The town has just come up, and not all of it is there.</summary>
    public bool IsInitialLoad { get; private set; } = true;

    /// <summary>What waits for its turn.</summary>
    public int PendingLoadCount => m_LoadingCandidates.Count;

    private static bool IsComingUp => InstanceExists && Instance!.IsInitialLoad;

    /// <summary>Calls at once when everything is there.</summary>
    public void AddInitialLoadCompleteCallback(Action? onComplete)
    {
        if (IsInitialLoad)
            m_OnInitialLoadComplete += onComplete;
        else
            InvokeUtils.ProtectedInvoke(onComplete);
    }

    /// <summary>What is to come, in the world, instead of what the camera sees; null for that.</summary>
    public void SetCameraBoundsOverrides(List<Rect>? cameraBounds)
    {
        if (cameraBounds is null)
            ClearCameraBoundsOverrides();
        else
            m_CameraBoundsOverrides = cameraBounds;
    }

    public void ClearCameraBoundsOverrides() => m_CameraBoundsOverrides.Clear();

    /// <summary>Adds what counts as near.</summary>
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

    /// <summary>Of what the camera sees, 0 to 1.</summary>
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
        // Without a root nothing in it has to come.
        return chunk.StreamingRoot == null ? 1 : chunk.StreamingRoot.CalculatePercentLoaded();
    }

    /// <summary>Lets the parts of the town bring and drop what is in them.</summary>
    public void UpdateChunkRoots()
    {
        foreach (var chunk in mapChunks)
        {
            if (chunk.State == MapChunkState.Loaded && chunk.StreamingRoot != null)
                chunk.StreamingRoot.RootUpdate();
        }
        DoChunkRootStreamIns();
    }

    /// <returns>How many things may be switched on now.</returns>
    internal int TakeActivations(int wanted)
    {
        var count = Math.Min(wanted, m_RootNodesActivationBudget);
        m_RootNodesActivationBudget -= count;
        return count;
    }

    protected override void Created()
    {
        base.Created();
        GameEventManager.AddObserver<LowMemoryEvent>(OnLowMemory);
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
        m_RootNodesActivationBudget = MostActivations;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        GameEventManager.RemoveObserver<LowMemoryEvent>(OnLowMemory);
        if (DLCController.InstanceOrNull is not { } controller)
            return;
        controller.BundleQueue.OnOpened -= OnBundleOpened;
        controller.BundleQueue.OnDownloaded -= OnBundleDownloaded;
    }

    /// <summary>Whoever takes them gives them back to the pool.</summary>
    private List<Rect> Take(Tuning.BoundsType type)
    {
        var rects = ListPool<Rect>.SharedInstance.Take();
        GetStreamingBoundsList(rects, type);
        return rects;
    }

    private List<SceneObject> GetDynamicRoots() =>
        [.. SceneObject.Scene!.Roots.Where(static root => root.GetComponent<MapStreamingRoot>() != null)];

    /// <summary>The most important and nearest first, a few at a time.</summary>
    private void DoChunkRootStreamIns()
    {
        m_LoadingInProgressNodes.RemoveAll(static node => node == null || node.State != MapStreamingNodeState.Loading);
        if (m_LoadingInProgressNodes.Count >= MostLoads)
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
            .Take(MostLoads - m_LoadingInProgressNodes.Count)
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

        /// <summary>What the camera sees, with the same margin on all sides.</summary>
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
