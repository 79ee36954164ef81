using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The cache has to be there before the login, which tells it the most.</summary>
public sealed class InfiniteQuickPlayCacheInstaller : Component
{
    protected override void Created() => InfiniteQuickPlayCache.CreateIfNeeded();
}
