namespace Marrowick.Game;

/// <summary>A part of the town that can be asked for by what stands in it.</summary>
public sealed class MapChunk
{
    /// <summary>Ascending.</summary>
    public int[] venueButtonIds = [];

    /// <summary>Names of places that can be built up, in ordinal order.</summary>
    public string[] groupSelectors = [];

    /// <summary>Weak: a lock that its holder has dropped no longer counts.</summary>
    private readonly List<WeakReference<LoadLock>> m_LoadLocks = [];

    /// <summary>It has to stay, wherever the camera is.</summary>
    public bool IsLoadLocked => m_LoadLocks.Exists(static reference => reference.TryGetTarget(out _));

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
