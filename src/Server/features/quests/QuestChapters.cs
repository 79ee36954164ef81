namespace Marrowick.Server;

/// <summary>How far the player is with a chapter of the story. Only quests that pay count.</summary>
internal static class QuestChapters
{
    /// <summary>That of the first quest that is still to do; at the end the last one.</summary>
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

    /// <returns>The ids of the rewards that are due now. They are given once.</returns>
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
