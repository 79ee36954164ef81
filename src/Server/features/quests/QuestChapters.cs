namespace Marrowick.Server;

/// <summary>Progress in a chapter of the story. Only quests with a reward count.</summary>
internal static class QuestChapters
{
    /// <summary>Chapter of the first unfinished quest; after the story, the last one.</summary>
    public static QuestTable.Chapter FindPresent(Turn turn)
    {
        var table = turn.Rules.Get<QuestTable>();
        var next = table.Story.FirstOrDefault(quest => !Quests.IsComplete(turn, quest.Id)) ?? table.Story.Last();
        return table.ChapterOf(next);
    }

    public static (int Done, int All) Count(Turn turn, QuestTable.Chapter chapter)
    {
        var quests = turn.Rules.Get<QuestTable>().Story
            .Where(quest => quest.RewardId > 0)
            .Where(quest => (quest.VenueId, quest.ChapterId) == (chapter.VenueId, chapter.ChapterId))
            .ToArray();
        return (quests.Count(quest => Quests.IsComplete(turn, quest.Id)), quests.Length);
    }

    /// <returns>Ids of the rewards that are due now. Each is given once.</returns>
    public static int[] Reach(Turn turn, QuestTable.Quest quest)
    {
        if (!quest.Server.IsOfStory)
            return [];
        var chapter = turn.Rules.Get<QuestTable>().ChapterOf(quest);
        var (done, all) = Count(turn, chapter);
        var given = turn.State<QuestRecord>().ChapterRewards;
        var due = chapter.QuestChapterRewards
            .Where(reward => done * 100 >= all * reward.ChapterCompletionPercent && !given.Contains(NameOf(reward)))
            .ToArray();
        given.AddRange(due.Select(NameOf));
        return Array.ConvertAll(due, reward => reward.RewardId);
    }

    private static string NameOf(QuestTable.ChapterReward reward) =>
        $"{reward.VenueId}-{reward.ChapterId}:{reward.RewardId}";
}
