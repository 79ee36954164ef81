namespace Marrowick.Server;

/// <summary>What the player does, for quests that count it.</summary>
internal static class QuestDeeds
{
    /// <summary>Won or lost.</summary>
    [Listener]
    public static void Count(Turn turn, LevelFinished shift) =>
        Quests.Count(turn, quest => QuestGoals.CountIn(turn, shift, quest));

    [Listener]
    public static void Count(Turn turn, ItemReceived received)
    {
        if (received.Item.Type == "currency")
            Quests.Count(turn, quest => quest.Type == QuestGoals.EarnCurrency && quest.Vars.X == received.Item.RefId
                ? received.Item.Quantity
                : 0);
    }

    [Listener]
    public static void Count(Turn turn, CollectionRolled rolled) => Quests.Count(
        turn,
        quest => quest.Type == QuestGoals.RollCollection && (quest.Vars.X == 0 || quest.Vars.X == rolled.CollectionId)
            ? 1
            : 0);

    /// <summary>Whatever the call was, it may have brought some quest further.</summary>
    [AddsTo(AnswerPart.Every)]
    public static object? DescribeNews(Turn turn)
    {
        Quests.ReadStandings(turn);
        var record = turn.State<QuestRecord>();
        var news = record.News.Where(record.Open.ContainsKey).ToArray();
        return news.Length == 0
            ? null
            : new { QuestProgressUpdates = news.Select(id => QuestAnswer.Read(turn, id)) };
    }
}
