using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Part of the town that is loaded when the camera is near or when requested.</summary>
public sealed class MapChunk
{
    public string prefabName = "";
    public string bundleName = "";

    /// <summary>World bounds. An infinite X means that the objects are in the scene file itself.</summary>
    public Rect bounds;

    /// <summary>Only chunks of the current page are streamed with the camera.</summary>
    public int page;

    /// <summary>Comma-separated ids. The chunk exists only while one of them is active.</summary>
    public string tags = "";

    public MapChunkCachedData? mapChunkCachedData;

    /// <summary>Weak references, so that forgotten locks expire.</summary>
    private readonly List<WeakReference<LoadLock>> m_LoadLocks = [];

    private SceneObject? m_Instance;

    public MapChunkState State { get; internal set; }

    /// <summary>Determined when the town is loaded.</summary>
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

    /// <summary>True when the chunk must stay loaded regardless of the camera.</summary>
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
        /// <summary>Null after release.</summary>
        public MapChunk? Chunk { get; private set; } = chunk;

        public void Release()
        {
            Chunk?.ReleaseLoadLock(this);
            Chunk = null;
        }
    }
}
