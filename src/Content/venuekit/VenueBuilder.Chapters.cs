using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Objects that exist, or are elsewhere, in some chapters.</remarks>
internal abstract partial class VenueBuilder
{
    /// <summary>Chapters in which the objects that are being added exist; empty for all.</summary>
    private int[] m_Chapters = [];

    /// <summary>Chapters in which the objects that are being added do not exist.</summary>
    private int[] m_OtherChapters = [];

    /// <summary>Adds objects that exist only in these chapters, numbered across all venues.</summary>
    public void InChapters(int[] chapters, Action furnish)
    {
        (var before, m_Chapters) = (m_Chapters, chapters);
        furnish();
        m_Chapters = before;
    }

    /// <summary>Adds objects that exist in all chapters except these.</summary>
    public void ExceptInChapters(int[] chapters, Action furnish)
    {
        (var before, m_OtherChapters) = (m_OtherChapters, chapters);
        furnish();
        m_OtherChapters = before;
    }

    /// <summary>Changes the position of a place in some of the venue's chapters.</summary>
    public static void Move(SceneObject place, params ReadOnlySpan<(int Chapter, Vector2 At)> positions) =>
        place.AddComponent<ChapterPositioner>().m_ChapterPositions =
        [
            .. positions.ToArray().Select(position => new ChapterPositioner.ChapterPosition
            {
                chapterIds = [position.Chapter], localPosition = At(position.At),
            }),
        ];

    /// <summary>Hides the object in all other chapters.</summary>
    private protected void ShowInChapters(SceneObject thing)
    {
        if (m_Chapters.Length > 0)
            thing.AddComponent<VenueChapterActivatorComponentView>().m_Component.activeInChapters = m_Chapters;
        if (m_OtherChapters.Length > 0)
            thing.AddComponent<VenueChapterDeactivatorComponentView>().m_Component.inactiveInChapters = m_OtherChapters;
    }
}
