using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells how many dealt levels the player has done with today.</summary>
public sealed class InfiniteQuickPlayVenueLevelCounter : AInfiniteQuickPlayCacheObserver
{
    [Authored] internal Label? m_VenueLevelCountText;

    /// <summary>A text with a place for the number; empty for the bare number.</summary>
    [Authored] internal string m_FormatLocaleId = "";

    protected override void UpdateByStatus(InfiniteQuickPlayStatus status)
    {
        if (m_VenueLevelCountText == null)
            return;
        var count = $"{status.session.currentLevelCount}";
        m_VenueLevelCountText.Text =
            m_FormatLocaleId == "" ? count : StringManager.Instance.GetString(m_FormatLocaleId, [count]);
    }
}
