using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Both have to be there before the login, which tells them the most.</summary>
public sealed class InfiniteQuickPlayCacheInstaller : Component
{
    protected override void Created()
    {
        InfiniteQuickPlayCache.CreateIfNeeded();
        VovadazTreasureManager.CreateIfNeeded();
    }
}
