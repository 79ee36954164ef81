using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Something in town whose pictures come and go with the camera. It has them while it is near, or for as long as
/// somebody holds a lock.
/// </summary>
public abstract class MapStreamingNode : Component
{
    /// <summary>What it takes up around its place, in units of the world.</summary>
    [Authored] internal Rect localBounds;

    /// <summary>Where its data lies.</summary>
    [Authored] internal string bundleName = "";

    [Authored] internal string assetName = "";

    /// <summary>Weak: a lock that its holder has dropped no longer counts.</summary>
    private readonly List<WeakReference<LoadLock>> m_LoadLocks = [];

    private MapStreamingRoot? m_StreamingRoot;
    private MapStreamingNodeState m_TargetState;
    private bool m_IsPrepared;
    private bool m_IsRegisteredWithRoot;
    private bool m_DoneStart;

    /// <summary>Its data has come.</summary>
    public event Action<MapStreamingNode>? OnDataLoaded;

    public event Action<MapStreamingNode>? OnDataUnloaded;

    public enum NodeLoadingPriority
    {
        /// <summary>Its root loads it at once, outside the queue.</summary>
        NodeLoadingPriority_Instant = -1,

        NodeLoadingPriority_Normal = 100,
        NodeLoadingPriority_FogOfWar = 200,
    }

    public MapStreamingNodeState State { get; private set; }

    /// <summary>Setting it begins the way there.</summary>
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

    /// <summary>In the world.</summary>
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

    /// <summary>Seconds out of view, over several absences.</summary>
    internal float UnspawnTimer { get; set; }

    internal string BundleName => bundleName;

    /// <summary>Its data is at hand without a bundle.</summary>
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

    /// <summary>Its data comes at once, and stays until the lock is released.</summary>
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

    /// <summary>What pulses takes in what has come.</summary>
    public void UpdateMapPulse()
    {
        var pulse = SceneObject.FindAbove<PulseChildSpritesAndTiles>();
        if (pulse != null)
            pulse.RefreshChildMeshRenderers();
    }

    /// <summary>It is asked for anew when it is next in view.</summary>
    internal void StopWaitingForBundle()
    {
        if (State == MapStreamingNodeState.WaitingForBundle)
            State = m_TargetState = MapStreamingNodeState.Unloaded;
    }

    /// <summary>Also what still waits for its bundle.</summary>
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

    /// <summary>The data is there, or gone.</summary>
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

    /// <summary>A lock can come before the object has ever been active.</summary>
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

    /// <summary>Keeps the data there.</summary>
    public sealed class LoadLock(MapStreamingNode node)
    {
        /// <summary>Null once it is released.</summary>
        public MapStreamingNode? Node { get; private set; } = node;

        public void Release()
        {
            if (Node != null)
                Node.ReleaseLoadLock(this);
            Node = null;
        }
    }
}
