/*
 * Keeps the list of nodes registered in a chunk and decides from the streaming bounds and the
 * nodes' locks which of them to load or unload. For each loaded chunk the manager calls
 * RootUpdate, which activates children, loads instant nodes and unloads those out of view for long
 * enough. It then collects the other wanted nodes through GetStreamInCandidates and starts them
 * within its own load limit. Bundle events put waiting nodes back to Unloaded, which makes them
 * candidates again.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Root of a map chunk, which manages the streaming of its contents.</summary>
public sealed class MapStreamingRoot : Component
{
    /// <summary>Seconds out of view before data is unloaded.</summary>
    private const float UnloadDelay = 2;

    /// <summary>Objects that are inactive in the template and are activated a few at a time.</summary>
    [Authored] internal List<SceneObject?> childrenToEnable = [];

    private readonly List<MapStreamingNode> m_MapStreamingNodes = [];
    private bool m_IsListening;

    public IReadOnlyList<MapStreamingNode> MapStreamingNodes => m_MapStreamingNodes;

    /// <summary>
    /// Doesn't check for duplicates; the node's own registration flag prevents a second entry.
    /// </summary>
    public void RegisterStreamingNode(MapStreamingNode node) => m_MapStreamingNodes.Add(node);

    public void UnregisterStreamingNode(MapStreamingNode node)
    {
        var place = m_MapStreamingNodes.IndexOf(node);
        if (place >= 0)
        {
            // The last node fills the gap, so nothing is shifted but the order changes: removing B
            // from A, B, C, D leaves A, D, C.
            m_MapStreamingNodes[place] = m_MapStreamingNodes[^1];
            m_MapStreamingNodes.RemoveAt(m_MapStreamingNodes.Count - 1);
        }
        node.Unload();
    }

    public void RootUpdate()
    {
        UpdateActivations();
        var near = TakeNearRects();
        var nodes = TakeNodes();
        foreach (var node in nodes)
        {
            if (IsInstant(node) && IsWanted(node, near))
                node.TargetState = MapStreamingNodeState.Loaded;
        }
        ListPool<MapStreamingNode>.SharedInstance.Return(nodes);
        UnspawnNodes(near, UnloadDelay);
        ListPool<Rect>.SharedInstance.Return(near);
    }

    /// <summary>Adds the nodes that should be loaded through the queue.</summary>
    public void GetStreamInCandidates(List<MapStreamingNode> streamInCandidates)
    {
        var near = TakeNearRects();
        foreach (var node in m_MapStreamingNodes)
        {
            if (!IsInstant(node) && IsWanted(node, near))
                streamInCandidates.Add(node);
        }
        ListPool<Rect>.SharedInstance.Return(near);
    }

    /// <summary>Returns the loaded share of nearby nodes, from 0 to 1.</summary>
    public float CalculatePercentLoaded()
    {
        // Children still to be activated may contain nodes that haven't registered yet, so the
        // share can't be known.
        if (childrenToEnable.Count > 0)
            return 0;
        var near = TakeNearRects();
        // Nodes that failed or wait for a bundle are in neither count and don't hold up the
        // result. With 3 loaded, 1 loading and 1 unloaded nearby it is 3 / 5 = 0.6.
        var loaded = m_MapStreamingNodes.Count(static node => node.State == MapStreamingNodeState.Loaded);
        var awaited = m_MapStreamingNodes.Count(node => node.State == MapStreamingNodeState.Loading
            || (node.State == MapStreamingNodeState.Unloaded && RectUtils.Overlaps(node.bounds, near)));
        ListPool<Rect>.SharedInstance.Return(near);
        return loaded + awaited == 0 ? 1 : (float)loaded / (loaded + awaited);
    }

    public void UnloadAsMuchAsPossible()
    {
        var near = TakeNearRects();
        // The timer starts at 0 and is above -1 at once, so there is no delay. Nodes in view or
        // locked still stay.
        UnspawnNodes(near, patience: -1);
        ListPool<Rect>.SharedInstance.Return(near);
    }

    protected override void Enabled()
    {
        // Enabled can run repeatedly, but the handlers must be added only once. They stay while
        // the object is disabled and are removed in Destroyed.
        if (m_IsListening)
            return;
        m_IsListening = true;
        DLCController.Instance.BundleQueue.OnOpened += OnBundleOpened;
        DLCController.Instance.BundleQueue.OnDownloaded += OnBundleDownloaded;
    }

    protected override void Destroyed()
    {
        if (!m_IsListening || DLCController.InstanceOrNull is not { } controller)
            return;
        controller.BundleQueue.OnOpened -= OnBundleOpened;
        controller.BundleQueue.OnDownloaded -= OnBundleDownloaded;
    }

    /// <summary>Returns a pooled list, which the caller must return to the pool.</summary>
    private static List<Rect> TakeNearRects()
    {
        var near = ListPool<Rect>.SharedInstance.Take();
        var town = MapStreamingManager.Instance;
        if (town != null)
            town.GetStreamingBoundsList(near, MapStreamingManager.Tuning.BoundsType.NodeIn);
        return near;
    }

    private static bool IsInstant(MapStreamingNode node) =>
        node.nodeLoadingPriority == MapStreamingNode.NodeLoadingPriority.NodeLoadingPriority_Instant;

    /// <summary>
    /// Failed nodes are not retried, as only Unloaded ones qualify. A lock makes a node wanted even
    /// out of view.
    /// </summary>
    private static bool IsWanted(MapStreamingNode node, List<Rect> near) =>
        node.State == MapStreamingNodeState.Unloaded && (RectUtils.Overlaps(node.bounds, near) || node.IsLoadLocked);

    /// <summary>Returns a pooled copy of the nodes, since callbacks may register new ones.</summary>
    private List<MapStreamingNode> TakeNodes()
    {
        var nodes = ListPool<MapStreamingNode>.SharedInstance.Take();
        nodes.AddRange(m_MapStreamingNodes);
        return nodes;
    }

    private void UpdateActivations()
    {
        var town = MapStreamingManager.Instance;
        if (childrenToEnable.Count == 0 || town == null)
            return;
        // The budget is shared by all roots in a frame, so the count may be 0.
        var count = town.TakeActivations(childrenToEnable.Count);
        // Taken from the end, last child first. With 50 children and 30 granted, indexes 49 down
        // to 20 are activated and 20 children remain. The list must be built before RemoveRange,
        // because the query is lazy.
        var next = childrenToEnable.TakeLast(count).Reverse().ToList();
        childrenToEnable.RemoveRange(childrenToEnable.Count - count, count);
        next.ForEach(static child => GameObjectUtils.LazySetActive(child, true));
        // Reached with an empty list only once, after the last batch, since later calls return
        // early.
        if (childrenToEnable.Count == 0)
            MapCharacterManager.Refresh();
    }

    private void UnspawnNodes(List<Rect> near, float patience)
    {
        var nodes = TakeNodes();
        foreach (var node in nodes)
        {
            // Nodes in the Loading state are skipped, so a running load is not interrupted here.
            if (node.State is not (MapStreamingNodeState.WaitingForBundle or MapStreamingNodeState.Loaded)
                || RectUtils.Overlaps(node.bounds, near) || node.IsLoadLocked)
                continue;
            // Coming back into view doesn't reset the timer; StreamIn does. A node out of view for
            // 1.5 seconds and later for 0.6 is unloaded at 2.1.
            node.UnspawnTimer += Runtime.Clock.FrameTime;
            if (node.UnspawnTimer > patience)
                node.Unload();
        }
        ListPool<MapStreamingNode>.SharedInstance.Return(nodes);
    }

    private void OnBundleOpened(string bundle)
    {
        var queue = DLCController.Instance.BundleQueue;
        // No copy of the list is needed, since StopWaitingForBundle only changes the state and
        // raises no event. It ignores nodes that aren't waiting.
        foreach (var node in m_MapStreamingNodes.Where(node => queue.IsDownloaded(node.BundleName)))
            node.StopWaitingForBundle();
    }

    private void OnBundleDownloaded(string bundle)
    {
        foreach (var node in m_MapStreamingNodes.Where(node => node.BundleName == bundle))
            node.StopWaitingForBundle();
    }
}
