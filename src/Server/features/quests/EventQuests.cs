namespace Marrowick.Server;

/// <summary>Quests that belong to an event. They begin anew in each of its runs.</summary>
internal static class EventQuests
{
    /// <summary>Registers the player, so that the quests are removed at the end of the run.</summary>
    public static void Join(Turn turn)
    {
        var record = turn.State<QuestRecord>();
        var running = turn.Rules.Get<QuestTable>().Quests
            .Where(quest => quest.EventTemplateId != 0 && record.Open.ContainsKey(quest.Id))
            .Select(quest => quest.EventTemplateId)
            .Distinct();
        foreach (var id in running)
        {
            if (Events.FindOn(turn, id) is { } run)
                Runs.Join(turn, run.Run);
        }
    }

    /// <summary>Sends rewards that the player has not collected by letter.</summary>
    [Settles(RunKind.MapEvent)]
    [Settles(RunKind.VenueEvent)]
    [Settles(RunKind.FirstCookingStage)]
    [Settles(RunKind.SecondCookingStage)]
    public static void End(Turn turn, Run run)
    {
        var record = turn.State<QuestRecord>();
        var events = turn.Rules.Get<EventTable>().EventTemplates.Where(row => row.Terms.Kinds.Contains(run.Kind));
        var ended = turn.Rules.Get<QuestTable>().Quests.Where(quest => events.Any(row => row.Id == quest.EventTemplateId));
        var left = new List<ItemQuantity>();
        foreach (var quest in ended)
        {
            if (record.Open.Remove(quest.Id, out var open) && open.Stage == QuestRecord.Stage.ReadyToFinish && quest.RewardId > 0)
                left.AddRange(Rewards.Open(turn, Rewards.ById(quest.RewardId)));
            record.Completed.Remove(quest.Id);
        }
        if (left.Count > 0)
            Inbox.SendLeftBehind(turn, events.First().LocIdTitle, left);
    }
}
