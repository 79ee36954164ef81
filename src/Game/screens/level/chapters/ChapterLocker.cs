/*
 * Shows an overlay on a chapter that is still locked, with a message naming the highest unlocked
 * chapter. Populate asks for that chapter, then picks one of two labels: the one with a button if
 * the locked chapter comes right after it, else the plain one. The button scrolls back to the
 * unlocked chapter in a restaurant row and opens the quests in other venues.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Covers a locked chapter and names the one to finish first.</summary>
public sealed class ChapterLocker : Component
{
    /// <summary>Id of an episode's first chapter.</summary>
    private const int FirstOfEpisode = 101;

    [Authored] internal SceneObject m_ChapterLockOverlay;
    [Authored] internal Label m_UnlockChapterText;
    [Authored] internal Label m_UnlockChapterTextWithButton;
    [Authored] internal Button m_UnlockButton;

    private Action? m_OnUnlock;

    public void Populate(Venue? venue, Chapter? chapter)
    {
        // A missing venue or chapter counts as not locked, so the overlay is hidden and nothing
        // else is touched.
        var isLocked = venue is not null && chapter is not null
            && !LevelSelectionController.IsFiniteChapterUnlocked(venue.id, chapter.id);
        SceneNodeView.SetActive(m_ChapterLockOverlay, isLocked);
        if (!isLocked)
            return;
        var highest = FindHighest(venue!, out var number);
        var message = StringManager.Instance.GetString(
            venue!.isRestaurantRow ? "LOC_ID_CHAPTER_LOCK_EPISODE" : "LOC_ID_CHAPTER_LOCK", number);

        // Only the next chapter shows a button that leads on.
        var isNext = chapter!.id == highest + 1;
        SceneNodeView.SetActive(m_UnlockButton, isNext);
        Show(m_UnlockChapterTextWithButton, isNext, message);
        Show(m_UnlockChapterText, !isNext, message);
        // Populate can run again on the same object. The handler of the last run is removed first,
        // or one click would run both.
        if (m_OnUnlock is not null)
            m_UnlockButton.Clicked.Remove(m_OnUnlock);
        m_OnUnlock = isNext ? FindWayOn(venue) : null;
        if (m_OnUnlock is not null)
            m_UnlockButton.Clicked.Add(m_OnUnlock);
    }

    private static int FindHighest(Venue venue, out int number)
    {
        int chapterId;
        if (venue.isRestaurantRow)
        {
            LevelSelectionController.GetHighestUnlockedLevelOfTypeInVenue(
                venue.id, ChapterType.Episode, Level.LevelType.episode, out chapterId, out _);
            // Turns an episode's chapter id into the number shown to the player: 103 % 100 gives
            // 3, while ids below 101 are shown as they are.
            number = chapterId < FirstOfEpisode ? chapterId : chapterId % (FirstOfEpisode - 1);
            return chapterId;
        }
        LevelSelectionController.GetHighestUnlockedStoryLevelInVenue(venue.id, out chapterId, out _);
        number = chapterId > 0 ? StaticConfigController.Instance.GetCumulativeChapterNumber(venue.id, chapterId) : 0;
        return chapterId;
    }

    private static void Show(Label label, bool isShown, string text)
    {
        SceneNodeView.SetActive(label, isShown);
        label.Text = text;
    }

    /// <summary>
    /// Returns null if no object above holds the needed component; Populate then adds no handler.
    /// </summary>
    private Action? FindWayOn(Venue venue)
    {
        if (venue.isRestaurantRow)
        {
            var scroller = SceneObject.FindAbove<ChapterMenuScroller>();
            return scroller == null ? null : scroller.ScrollUpToUnlockedChapter;
        }
        var closer = SceneObject.FindAbove<ChapterMenuCloser>();
        return closer == null ? null : closer.CloseAndOpenQuests;
    }
}
