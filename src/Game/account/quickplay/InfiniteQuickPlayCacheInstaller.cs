using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Creates objects that must exist before the login, whose response contains the session.</summary>
public sealed class InfiniteQuickPlayCacheInstaller : Component
{
    protected override void Created()
    {
        InfiniteQuickPlayCache.CreateIfNeeded();
        VovadazTreasureManager.CreateIfNeeded();
    }
}
