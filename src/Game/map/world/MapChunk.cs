using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A part of the town, which comes when the camera is near or somebody asks for it.</summary>
public sealed class MapChunk
{
    public string prefabName = "";
    public string bundleName = "";

    /// <summary>In the world. An endless x: its things stand in the scene itself.</summary>
    public Rect bounds;

    /// <summary>Only one page streams with the camera.</summary>
    public int page;

    /// <summary>Ids, separated by commas. It is there only while one of them is active.</summary>
    public string tags = "";

    public MapChunkCachedData? mapChunkCachedData;

    /// <summary>Weak: a lock that its holder has dropped no longer counts.</summary>
    private readonly List<WeakReference<LoadLock>> m_LoadLocks = [];

    private SceneObject? m_Instance;

    public MapChunkState State { get; internal set; }

    /// <summary>Found out when the town comes up.</summary>
    public bool TagsValid { get; internal set; }

    public SceneObject? Instance
    {
        get => m_Instance;
        internal set
        {
            m_Instance = value;
            StreamingRoot = value == null ? null : value.GetComponent<MapStreamingRoot>();
        }
    }

    public MapStreamingRoot? StreamingRoot { get; private set; }

    public bool WasLeftInSceneFile => float.IsPositiveInfinity(bounds.X);

    /// <summary>It has to stay, wherever the camera is.</summary>
    public bool IsLoadLocked
    {
        get
        {
            m_LoadLocks.RemoveAll(static reference => !reference.TryGetTarget(out _));
            return m_LoadLocks.Count > 0;
        }
    }

    /// <summary>Seconds out of view.</summary>
    internal float UnspawnTimer { get; set; }

    public LoadLock GetLoadLock()
    {
        var loadLock = new LoadLock(this);
        m_LoadLocks.Add(new WeakReference<LoadLock>(loadLock));
        return loadLock;
    }

    public void ReleaseLoadLock(LoadLock loadLock) =>
        m_LoadLocks.RemoveAll(reference => !reference.TryGetTarget(out var held) || held == loadLock);

    public sealed class LoadLock(MapChunk chunk)
    {
        /// <summary>Null once it is released.</summary>
        public MapChunk? Chunk { get; private set; } = chunk;

        public void Release()
        {
            Chunk?.ReleaseLoadLock(this);
            Chunk = null;
        }
    }
}
