using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Covers a chapter that is locked, and tells which one comes first.</summary>
public sealed class ChapterLocker : Component
{
    [Authored] internal SceneObject? m_ChapterLockOverlay;
    [Authored] internal Label? m_UnlockChapterText;

    public void Populate(Venue? venue, Chapter? chapter)
    {
        var isLocked = venue is not null && chapter is not null
            && !LevelSelectionController.IsFiniteChapterUnlocked(venue.id, chapter.id);
        SceneNodeView.SetActive(m_ChapterLockOverlay, isLocked);
        if (!isLocked || m_UnlockChapterText == null)
            return;
        LevelSelectionController.GetHighestUnlockedStoryLevelInVenue(venue!.id, out var highest, out _);
        var number = highest > 0 ? StaticConfigController.Instance.GetCumulativeChapterNumber(venue.id, highest) : 0;
        m_UnlockChapterText.Text = StringManager.Instance.GetString("LOC_ID_CHAPTER_LOCK", [number.ToString()]);
    }
}
