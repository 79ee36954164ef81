using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows how many quick play levels the player has finished today.</summary>
public sealed class InfiniteQuickPlayVenueLevelCounter : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal Label m_VenueLevelCountText;

    /// <summary>Id of a text with a placeholder; empty for just the number.</summary>
    [Authored] internal string m_FormatLocaleId = "";

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        var count = $"{status.session.currentLevelCount}";
        m_VenueLevelCountText.Text =
            m_FormatLocaleId == "" ? count : StringManager.Instance.GetString(m_FormatLocaleId, [count]);
    }
}
