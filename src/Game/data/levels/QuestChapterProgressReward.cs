namespace Marrowick.Game;

/// <summary>Earned when the quests of a chapter have come as far as this.</summary>
public sealed class QuestChapterProgressReward(int rewardId, int chapterCompletionPercent, ChapterPath chapter)
{
    public static readonly Func<DictParser, QuestChapterProgressReward> Parse = parser => new(
        parser.GetInt("rewardId"), parser.GetInt("chapterCompletionPercent"), ChapterPath.Parse(parser));

    public readonly int rewardId = rewardId;

    /// <summary>From 0 to 1.</summary>
    public readonly float requiredChapterCompletionPercent = chapterCompletionPercent / 100f;
    public readonly ChapterPath chapter = chapter;
}
