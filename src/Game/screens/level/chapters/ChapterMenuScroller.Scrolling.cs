/*
 * Converts between levels, chapters and scroll positions. StartInitialScrolling and the chapter
 * buttons go through ScrollToLevel, which works out a position from the sizes measured by
 * PopulateChaptersPool, and ScrollTo, which jumps or starts a tween. In the other direction,
 * UpdateChapterWheel derives the visible chapter from the position and selects it. m_Scrolling is
 * set while a tween runs, and Frame holds back this tracking until it is null.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Scrolling to the next level, and tracking of the visible chapter. Scroll positions are 1 at the
/// top.</remarks>
public sealed partial class ChapterMenuScroller
{
    public void SetScrollPosition(float percentage) => m_ScrollRect.SetPosition(Axis.Vertical, percentage);

    /// <summary>Scrolls to the selected level, or to the furthest level if that is the next one.</summary>
    public void StartInitialScrolling()
    {
        Selection.GetHighestLevel(out var highest, out var furthest);
        if (highest is null || furthest is null || Selection.SelectedChapter is not { } chapter)
            return;
        var levelId = Selection.SelectedLevel?.id ?? 1;
        // A selection at most one level behind the furthest moves on to it. If level 8 is the
        // furthest, a selected level 7 scrolls to 8, but level 5 stays.
        if (chapter.id >= highest.id && levelId >= furthest.id - 1)
            (chapter, levelId) = (highest, furthest.id);
        var menu = GameState.Of<Opening>();
        ScrollToLevel(m_VenueChapters.IndexOf(chapter), levelId, menu.IsInstant);
        menu.IsInstant = false;
    }

    public void ScrollToLevel(int chapterIndex, int levelId, bool instantScroll)
    {
        if (chapterIndex < 0 || chapterIndex >= m_VenueChapters.Count)
            return;
        // Rounds up, so 12 levels take 3 rows, and level 12 lies in row 2, counted from 0.
        var rows = (m_VenueChapters[chapterIndex].GetStoryOrEpisodeLevelCount() + kLevelPerRow - 1) / kLevelPerRow;
        var row = (levelId - 1) / kLevelPerRow;
        // Only the part of a chapter that exceeds the viewport needs scrolling.
        var hidden = Math.Max(m_ChapterHeight - m_ViewportHeight, 0);
        // With chapters 800 high, a spacing of 25 and a viewport of 600, level 12 of 12 in the
        // second chapter gives 825 + 2/3 * 200, about 958. Of a scroll height of 1950 this leaves
        // a position of about 0.51.
        var above = chapterIndex * (m_ChapterSpacing + m_ChapterHeight) + (float)row / Math.Max(rows, 1) * hidden;
        ScrollTo(m_ScrollHeight > 0 ? (m_ScrollHeight - above) / m_ScrollHeight : 1, instantScroll);
    }

    /// <summary>
    /// m_ChapterSection counts from 1 but ScrollToLevel takes an index from 0, hence the 2. At
    /// either end of the list the index is out of range and ignored.
    /// </summary>
    public void ShowPreviousChapter() => ScrollToLevel(m_ChapterSection - 2, 1, instantScroll: false);

    public void ShowNextChapter() => ScrollToLevel(m_ChapterSection, 1, instantScroll: false);

    public void ScrollTo(float targetPercentage, bool instantScroll)
    {
        // A running scroll is not interrupted; requests made meanwhile are dropped.
        if (m_Scrolling is not null)
            return;
        var (from, to) = (m_ScrollRect.Position.Y, Math.Clamp(targetPercentage, 0, 1));
        if (Math.Abs(to - from) < 1e-4f)
        {
            // Nothing will move here, so the scroll handler is called directly with the unchanged
            // position.
            PooledRect.OnScrollValueChanged(m_ScrollRect.Position);
        }
        else if (instantScroll)
        {
            SetScrollPosition(to);
        }
        else
        {
            // The time grows with the distance: half the list takes half of m_ScrollingTime.
            m_Scrolling = Tween
                .Value(() => m_ScrollRect.Position.Y, SetScrollPosition, to, Math.Abs(to - from) * m_ScrollingTime)
                .WithEase(Ease.OutFlash)
                .OnEnd(OnInitialScrollFinish)
                .BoundTo(this);
        }
    }

    public void OnInitialScrollFinish() => m_Scrolling = null;

    /// <summary>Scrolls from a locked chapter of an episode back to the unlocked one.</summary>
    public void ScrollUpToUnlockedChapter()
    {
        LevelSelectionController.GetHighestUnlockedLevelOfTypeInVenue(
            GetSelectedVenueId(), ChapterType.Episode, Level.LevelType.episode, out var chapterId, out var levelId);
        ScrollToLevel(m_VenueChapters.FindIndex(chapter => chapter.id == chapterId), levelId, instantScroll: false);
    }

    public void UpdateChapterWheel()
    {
        var section = FindSection(m_ScrollRect.Position.Y, m_VenueChapters.Count);
        if (section != m_ChapterSection)
        {
            m_ChapterSection = section;
            // An empty list still yields section 1, which must not be used as an index.
            if (section <= m_VenueChapters.Count)
                Selection.SelectChapterById(m_VenueChapters[section - 1].id);
            SetTitleText();
        }
        m_SpinWheel.TryUpdateWheel(section);
    }

    /// <summary>
    /// Returns the visible chapter, counted from 1. More than four chapters divide the range
    /// evenly: with 6, position 0.4 gives 1 + 0.6 * 5 = 4. Shorter lists use fixed limits: with 3,
    /// position 0.5 is below 0.8 but not 0.4, which gives 2.
    /// </summary>
    private static int FindSection(float position, int chapters)
    {
        if (chapters > 4)
            return 1 + (int)MathF.Round((1 - position) * (chapters - 1));
        ReadOnlySpan<float> ends = chapters switch
        {
            2 => [0.55f],
            3 => [0.8f, 0.4f],
            4 => [0.8f, 0.5f, 0.2f],
            _ => [],
        };
        var section = 1;
        foreach (var end in ends)
            section += position <= end ? 1 : 0;
        return section;
    }

    /// <summary>State that outlives the screen, which is recreated for each venue.</summary>
    private sealed class Opening
    {
        /// <summary>Makes the next menu jump to its level without scrolling.</summary>
        public bool IsInstant;
    }
}
