using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the goal of the quick play level.</summary>
public sealed class InfiniteQuickPlayWinStateSetter : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal WinConditionsBrowser m_Browser;

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) =>
        m_Browser.SetWinState(status.levelOverride.winState);
}
