/*
 * Overwrites an object's local position, each time it is enabled, with that of an entry listing
 * the selected chapter. The static methods do the same for any transform, with the selected
 * chapter or a given id. Without a chapter or a match, the position stays as it is.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Changes its object's position in certain chapters.</summary>
public sealed class ChapterPositioner : Component
{
    /// <summary>The last matching entry is used.</summary>
    [Authored] internal ChapterPosition[] m_ChapterPositions = [];

    public static void OverrideLocalPosition(Transform transform, ChapterPosition[] chapterPositions)
    {
        if (LevelSelectionController.Instance.SelectedChapter is { } chapter)
            OverrideLocalPositionByChapter(transform, chapter.id, chapterPositions);
    }

    public static void OverrideLocalPositionByChapter(
        Transform transform, int chapterId, ChapterPosition[] chapterPositions)
    {
        // With entries for chapters 1, 2 and then 2, 3, chapter 2 gets the second, so exceptions
        // belong after general entries.
        if (Array.FindLast(chapterPositions, entry => entry.chapterIds.Contains(chapterId)) is { } found)
            transform.LocalPosition = found.localPosition;
    }

    protected override void Enabled() => OverrideLocalPosition(Transform, m_ChapterPositions);

    public sealed class ChapterPosition
    {
        public int[] chapterIds = [];
        public Vector3 localPosition;
    }
}
