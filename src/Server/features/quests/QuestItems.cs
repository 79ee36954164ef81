namespace Marrowick.Server;

/// <summary>
/// Items that guests of an episode leave for a quest. They only count for the quest, and are not kept.
/// </summary>
internal static class QuestItems
{
    private const string Type = "questItem";

    /// <summary>Number of parties for each item.</summary>
    private const int PartiesPerItem = 3;

    /// <summary>Adds items to the parties while a matching quest is started.</summary>
    public static Party[] HandOut(Turn turn, LevelPath level, Party[] parties)
    {
        if (!Episodes.IsEpisodeLevel(turn, level) || Quests.FindStarted(turn, QuestGoals.GatherItems) is not { } quest)
            return parties;
        var item = new ItemQuantity(Type, quest.Vars.Y, 1);
        return [.. parties.Select((party, i) => (i + 1) % PartiesPerItem == 0 ? party with { Loot = [.. party.Loot, item] } : party)];
    }

    [Grants(Type)]
    public static IEnumerable<ItemQuantity>? Take(Turn turn, ItemQuantity item)
    {
        Quests.Count(
            turn, quest => quest.Type == QuestGoals.GatherItems && quest.Vars.Y == item.RefId ? item.Quantity : 0);
        return null;
    }
}
