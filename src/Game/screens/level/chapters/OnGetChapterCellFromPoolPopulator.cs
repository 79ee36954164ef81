using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fills cells of the chapter menu when they come into view and when the player's progress changes.</summary>
public sealed class OnGetChapterCellFromPoolPopulator : Component
{
    private Venue? m_SelectedVenue;

    public void PopulateCell(PooledRect.RectCell cell)
    {
        if (cell.ActiveObject == null || m_SelectedVenue is null)
            return;
        var chapter = ChapterMenuScroller.GetChaptersInDisplayOrder(m_SelectedVenue)
            .ElementAtOrDefault(cell.PooledRectIndex);
        if (cell.ActiveObject.FindBelow<StoryLevelSelectNode>(withInactive: true) is var node && node != null)
            node.Populate(chapter, chapter?.GetLevelWithId(cell.CellIndex + 1));
        else if (cell.ActiveObject.FindBelow<ChapterLocker>(withInactive: true) is var locker && locker != null)
            locker.Populate(m_SelectedVenue, chapter);
    }

    protected override void Enabled()
    {
        m_SelectedVenue = LevelSelectionController.Instance.SelectedVenue;
        PooledRect.OnGetCell += PopulateCell;
        PlayerDataController.Instance.OnUpdated += PooledRect.RepopulateCells;
    }

    protected override void Disabled()
    {
        PooledRect.OnGetCell -= PopulateCell;
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= PooledRect.RepopulateCells;
    }
}
