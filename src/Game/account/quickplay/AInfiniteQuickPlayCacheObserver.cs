using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Base class of components that react to the state of quick play.</summary>
public abstract class AInfiniteQuickPlayCacheObserver : Component
{
    private InfiniteQuickPlayCache? m_Cache;

    /// <summary>Setting it reports the current state at once.</summary>
    public InfiniteQuickPlayCache? Cache
    {
        get => m_Cache;
        set
        {
            if (m_Cache is not null)
                m_Cache.OnStatusUpdated -= UpdateByStatus;
            m_Cache = value;
            if (value is not null)
                value.OnStatusUpdated += UpdateByStatus;
        }
    }

    protected InfiniteQuickPlayCache CacheOrSingleton => m_Cache ?? InfiniteQuickPlayCache.Instance;

    protected override void Created() => Cache = InfiniteQuickPlayCache.Instance;

    protected override void Destroyed() => Cache = null;

    protected abstract void UpdateByStatus(InfiniteQuickPlayStatus status);
}
