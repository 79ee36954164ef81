/*
 * Pairs a chapter's path with its completed and total quest counts, either parsed or built
 * directly, where all arguments are optional.
 */
namespace Marrowick.Game;

/// <summary>Number of completed quests in a chapter.</summary>
public sealed class ChapterQuestProgress(
    ChapterPath chapter = default, int completedQuestsInChapter = 0, int totalQuestsInChapter = 0)
{
    /// <summary>
    /// Missing counts become 0, so a total of 0 can occur; check before dividing.
    /// </summary>
    public static readonly Func<DictParser, ChapterQuestProgress> Parse = parser => new(
        parser.GetParsedObject("chapter", ChapterPath.Parse),
        parser.GetOptInt("completedQuestsInChapter", 0),
        parser.GetOptInt("totalQuestsInChapter", 0));

    public readonly ChapterPath chapter = chapter;
    public readonly int completedQuestsInChapter = completedQuestsInChapter;
    public readonly int totalQuestsInChapter = totalQuestsInChapter;
}
