/*
 * Feeds news from other features into the quests. Each listener passes Quests.Count a function
 * that gives the amount to add for a quest, with 0 for quests that the news does not concern.
 * Shifts are left to QuestGoals.CountIn, while the other news is matched here by type and id.
 * DescribeNews then reports the changed quests.
 */
namespace Marrowick.Server;

/// <summary>Counts the player's actions for quests.</summary>
internal static class QuestDeeds
{
    /// <summary>Counts won and lost shifts.</summary>
    [Listener]
    public static void Count(Turn turn, LevelFinished shift) =>
        Quests.Count(turn, quest => QuestGoals.CountIn(turn, shift, quest));

    [Listener]
    public static void Count(Turn turn, ItemReceived received)
    {
        // Other items are passed over here; the amount added is the quantity received, not the
        // number of receipts.
        if (received.Item.Type == "currency")
            Quests.Count(turn, quest => quest.Type == QuestGoals.EarnCurrency && quest.Vars.X == received.Item.RefId
                ? received.Item.Quantity
                : 0);
    }

    /// <summary>
    /// X is the worst rank that counts: with X = 3, ranks 1 to 3 add 1 each, while 0 and 4 add
    /// nothing.
    /// </summary>
    [Listener]
    public static void Count(Turn turn, EventPlaceWon won) => Quests.Count(
        turn,
        quest => quest.Type == QuestGoals.WinPlace && quest.Vars.Y is var id && (id == 0 || id == won.TemplateId)
            && won.Rank >= 1 && won.Rank <= quest.Vars.X
            ? 1
            : 0);

    [Listener]
    public static void Count(Turn turn, CollectionRolled rolled) => Quests.Count(
        turn,
        quest => quest.Type == QuestGoals.RollCollection && (quest.Vars.X == 0 || quest.Vars.X == rolled.CollectionId)
            ? 1
            : 0);

    [Listener]
    public static void Count(Turn turn, VaultFilled filled) =>
        Quests.Count(turn, quest => quest.Type == QuestGoals.FillVault && (quest.Vars.X == 0 || quest.Vars.X == filled.VaultId)
            ? filled.Pearls
            : 0);

    /// <summary>Adds changed quests to any answer, since every call can advance them.</summary>
    [AddsTo(AnswerPart.Every)]
    public static object? DescribeNews(Turn turn)
    {
        // Types whose progress is read from the player's state have no listener here, so this runs
        // before News is read.
        Quests.ReadStandings(turn);
        var record = turn.State<QuestRecord>();
        // Quests that are no longer open are dropped, since Read would describe them as complete.
        var news = record.News.Where(record.Open.ContainsKey).ToArray();
        return news.Length == 0
            ? null
            : new { QuestProgressUpdates = news.Select(id => QuestAnswer.Read(turn, id)) };
    }
}
