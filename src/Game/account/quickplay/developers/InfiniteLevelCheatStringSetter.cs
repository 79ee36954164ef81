using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Displays a description of the next level for developers.</summary>
public sealed class InfiniteLevelCheatStringSetter : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal Label m_LevelCheatText;

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status) =>
        m_LevelCheatText.Text = $"{status.levelOverride}";
}
