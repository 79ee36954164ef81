namespace Marrowick.Server;

/// <summary>Seasonal chains of quests, active in the last weeks of each season. Places built for them stay.</summary>
internal static class QuestChains
{
    [AddsTo(AnswerPart.Overrides)]
    public static object Describe(Turn turn)
    {
        var run = Calendar.RunAround(RunKind.QuestChain, turn.Now);
        return new
        {
            QuestLimitedTimeConfigs = turn.Rules.Get<QuestTable>().QuestLimitedTimeConfigs
                .Select(chain => chain with { StartDate = run.Start, EndDate = run.End }),
        };
    }

    public static bool AreOn(Turn turn) => Calendar.FindRun(RunKind.QuestChain, turn.Now) is not null;

    /// <summary>Registers the player, so that the quests are removed at the end.</summary>
    public static void Join(Turn turn)
    {
        var record = turn.State<QuestRecord>();
        if (Calendar.FindRun(RunKind.QuestChain, turn.Now) is { } run
            && Quests(turn).Any(id => record.Open.ContainsKey(id) || record.Completed.Contains(id)))
            Runs.Join(turn, run);
    }

    /// <summary>Resets all chains, so that they can be repeated.</summary>
    [Settles(RunKind.QuestChain)]
    public static void End(Turn turn, Run run)
    {
        var record = turn.State<QuestRecord>();
        foreach (var id in Quests(turn))
        {
            record.Open.Remove(id);
            record.Completed.Remove(id);
        }
        record.ChainEnds.Clear();
    }

    private static IEnumerable<int> Quests(Turn turn) =>
        turn.Rules.Get<QuestTable>().QuestLimitedTimeConfigs.SelectMany(chain => chain.QuestChainIds);
}
