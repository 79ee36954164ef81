namespace Marrowick.Game;

/// <summary>Reward for completing a percentage of a chapter's quests.</summary>
public sealed class QuestChapterProgressReward(int rewardId, int chapterCompletionPercent, ChapterPath chapter)
{
    public static readonly Func<DictParser, QuestChapterProgressReward> Parse = parser => new(
        parser.GetInt("rewardId"), parser.GetInt("chapterCompletionPercent"), ChapterPath.Parse(parser));

    public readonly int rewardId = rewardId;

    /// <summary>0 to 1.</summary>
    public readonly float requiredChapterCompletionPercent = chapterCompletionPercent / 100f;
    public readonly ChapterPath chapter = chapter;
}
