using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object in town whose assets are streamed. They are loaded while it is near the camera or locked.</summary>
public abstract class MapStreamingNode : Component
{
    /// <summary>Bounds relative to the object's position, in world units.</summary>
    [Authored] internal Rect localBounds;

    /// <summary>Bundle of the asset.</summary>
    [Authored] internal string bundleName = "";

    [Authored] internal string assetName = "";

    /// <summary>Weak references, so that forgotten locks expire.</summary>
    private readonly List<WeakReference<LoadLock>> m_LoadLocks = [];

    private MapStreamingRoot? m_StreamingRoot;
    private MapStreamingNodeState m_TargetState;
    private bool m_IsPrepared;
    private bool m_IsRegisteredWithRoot;
    private bool m_DoneStart;

    /// <summary>Raised when the data has been loaded.</summary>
    public event Action<MapStreamingNode>? OnDataLoaded;

    public event Action<MapStreamingNode>? OnDataUnloaded;

    public enum NodeLoadingPriority
    {
        /// <summary>Loaded by the root at once, bypassing the queue.</summary>
        NodeLoadingPriority_Instant = -1,

        NodeLoadingPriority_Normal = 100,
        NodeLoadingPriority_FogOfWar = 200,
    }

    public MapStreamingNodeState State { get; private set; }

    /// <summary>Setting it starts loading or unloading.</summary>
    public MapStreamingNodeState TargetState
    {
        get => m_TargetState;
        set
        {
            m_TargetState = value;
            if (value == MapStreamingNodeState.Loaded)
                PutBackAndStreamIn();
            else if (value == MapStreamingNodeState.Unloaded)
                Unload();
        }
    }

    /// <summary>World bounds.</summary>
    public Rect bounds => RectUtils.Translate(localBounds, Transform.Position.AsVector2());

    public NodeLoadingPriority nodeLoadingPriority { get; set; } = NodeLoadingPriority.NodeLoadingPriority_Normal;

    public MapStreamingRoot? StreamingRoot
    {
        get
        {
            if (m_StreamingRoot == null)
                m_StreamingRoot = SceneObject.FindAbove<MapStreamingRoot>();
            if (m_StreamingRoot == null)
            {
                DebugUtils.LogError(
                    "MapStreamingNode [" + SceneObject.Name + "] can't find its streaming root?", maxRepetitions: 1);
            }
            return m_StreamingRoot;
        }
    }

    public bool IsLoadLocked
    {
        get
        {
            m_LoadLocks.RemoveAll(static reference => !reference.TryGetTarget(out _));
            return m_LoadLocks.Count > 0;
        }
    }

    /// <summary>Total seconds out of view, which may be several periods.</summary>
    internal float UnspawnTimer { get; set; }

    internal string BundleName => bundleName;

    /// <summary>True when the data is available without a bundle.</summary>
    protected virtual bool HasLocalSourceData => false;

    protected abstract bool IsDataSet { get; }

    public void StreamIn()
    {
        UnspawnTimer = 0;
        m_TargetState = MapStreamingNodeState.Loaded;
        if (State != MapStreamingNodeState.Unloaded)
            return;
        Prepare();
        if (IsDataSet)
        {
            State = MapStreamingNodeState.Loaded;
        }
        else if (HasLocalSourceData || DLCController.Instance.BundleQueue.IsDownloaded(bundleName))
        {
            State = MapStreamingNodeState.Loading;
            AsyncLoadAndSetData(new AssetPath(bundleName, assetName));
        }
        else
        {
            State = MapStreamingNodeState.WaitingForBundle;
        }
    }

    public void StreamOut()
    {
        m_TargetState = MapStreamingNodeState.Unloaded;
        if (State == MapStreamingNodeState.WaitingForBundle)
        {
            State = MapStreamingNodeState.Unloaded;
        }
        else if (State == MapStreamingNodeState.Loaded)
        {
            ClearData();
            if (MapStreamingManager.InstanceExists)
                MapStreamingManager.Instance!.CountAssetUnloaded();
        }
    }

    /// <summary>Returns a lock that loads the data immediately and keeps it until released.</summary>
    public LoadLock GetLoadLock()
    {
        var loadLock = new LoadLock(this);
        m_LoadLocks.Add(new WeakReference<LoadLock>(loadLock));
        UpdateRootRegistration(SceneObject.IsActiveInTree, isLoadLocked: true);
        TargetState = MapStreamingNodeState.Loaded;
        return loadLock;
    }

    public void ReleaseLoadLock(LoadLock loadLock)
    {
        m_LoadLocks.RemoveAll(reference => !reference.TryGetTarget(out var held) || held == loadLock);
        if (m_LoadLocks.Count > 0)
            return;
        UpdateRootRegistration(SceneObject.IsActiveInTree, isLoadLocked: false);
        if (!SceneObject.IsActiveInTree)
            Unload();
    }

    public void NotifyDataStateChange()
    {
        if (State == MapStreamingNodeState.Unloaded)
            InvokeUtils.ProtectedInvoke(OnDataUnloaded, this);
        else if (State == MapStreamingNodeState.Loaded)
            InvokeUtils.ProtectedInvoke(OnDataLoaded, this);
        else
            DebugUtils.LogError("unexpected state: " + State, maxRepetitions: 1);
    }

    /// <summary>Adds newly loaded renderers to a running pulse effect.</summary>
    public void UpdateMapPulse()
    {
        var pulse = SceneObject.FindAbove<PulseChildSpritesAndTiles>();
        if (pulse != null)
            pulse.RefreshChildMeshRenderers();
    }

    /// <summary>Cancels waiting for a bundle. It is requested again when the object is next in view.</summary>
    internal void StopWaitingForBundle()
    {
        if (State == MapStreamingNodeState.WaitingForBundle)
            State = m_TargetState = MapStreamingNodeState.Unloaded;
    }

    /// <summary>Unloads the data, or cancels waiting for its bundle.</summary>
    internal void Unload()
    {
        m_TargetState = MapStreamingNodeState.Unloaded;
        if (State is MapStreamingNodeState.Loaded or MapStreamingNodeState.WaitingForBundle)
            StreamOut();
    }

    protected abstract void AsyncLoadAndSetData(AssetPath assetPath);

    protected abstract void ClearData();

    protected override void Created()
    {
        Prepare();
        if (State is not (MapStreamingNodeState.Loading or MapStreamingNodeState.WaitingForBundle))
            State = m_TargetState = IsDataSet ? MapStreamingNodeState.Loaded : MapStreamingNodeState.Unloaded;
    }

    protected override void Enabled()
    {
        if (m_DoneStart)
            UpdateRootRegistration(isEnabled: true, IsLoadLocked);
    }

    protected override void Started()
    {
        m_DoneStart = true;
        UpdateRootRegistration(isEnabled: true, IsLoadLocked);
    }

    protected override void Disabled() => UpdateRootRegistration(isEnabled: false, IsLoadLocked);

    protected override void Destroyed() => UpdateRootRegistration(isEnabled: false, isLoadLocked: false);

    /// <summary>Updates the state after data has been set or removed.</summary>
    protected void SettleData()
    {
        State = IsDataSet ? MapStreamingNodeState.Loaded : MapStreamingNodeState.Unloaded;
        NotifyDataStateChange();
    }

    protected void SettleFailure() => State = m_TargetState = MapStreamingNodeState.LoadFailed;

    private void PutBackAndStreamIn()
    {
        if (State == MapStreamingNodeState.WaitingForBundle)
            State = MapStreamingNodeState.Unloaded;
        if (State == MapStreamingNodeState.Unloaded)
            StreamIn();
    }

    /// <summary>
    /// Initializes the node on first use, since a lock may be requested before the object has ever been active.
    /// </summary>
    private void Prepare()
    {
        if (m_IsPrepared)
            return;
        m_IsPrepared = true;
        if (MapStreamingManager.InstanceExists)
            MapStreamingManager.Instance!.TryAssetSwap(ref bundleName, ref assetName);
    }

    private void UpdateRootRegistration(bool isEnabled, bool isLoadLocked)
    {
        if ((isEnabled || isLoadLocked) == m_IsRegisteredWithRoot)
            return;
        if (m_IsRegisteredWithRoot)
        {
            m_IsRegisteredWithRoot = false;
            if (m_StreamingRoot != null)
                m_StreamingRoot.UnregisterStreamingNode(this);
        }
        else if (StreamingRoot != null)
        {
            m_IsRegisteredWithRoot = true;
            StreamingRoot.RegisterStreamingNode(this);
        }
    }

    /// <summary>Keeps the data loaded.</summary>
    public sealed class LoadLock(MapStreamingNode node)
    {
        /// <summary>Null after release.</summary>
        public MapStreamingNode? Node { get; private set; } = node;

        public void Release()
        {
            if (Node != null)
                Node.ReleaseLoadLock(this);
            Node = null;
        }
    }
}
