/*
 * Moves the player's quests through their stages in the turn's QuestRecord. Offer opens quests
 * whose conditions hold, Start begins them, and Count and ReadStandings feed SetProgress, which
 * makes a started quest ready once its target is reached. Finish moves the id from Open to
 * Completed, grants the rewards and calls Offer again, because one completed quest can make others
 * due. Changes that the game must learn of collect in News.
 */
namespace Marrowick.Server;

/// <summary>The player's quests and their progress.</summary>
internal static class Quests
{
    private const int MillisecondsPerMinute = 60_000;

    public static bool IsComplete(Turn turn, int id) => turn.State<QuestRecord>().Completed.Contains(id);

    /// <summary>Adds quests that are due, and updates the others.</summary>
    public static void Offer(Turn turn)
    {
        var (record, table) = (turn.State<QuestRecord>(), turn.Rules.Get<QuestTable>());
        foreach (var quest in table.Quests.Where(quest => !record.Open.ContainsKey(quest.Id) && IsDue(turn, quest)))
        {
            record.Open.Add(quest.Id, new QuestRecord.Quest
            {
                Stage = quest.Server.BeginsStarted ? QuestRecord.Stage.Started : QuestRecord.Stage.NotStarted,
            });
        }
        QuestChains.Join(turn);
        EventQuests.Join(turn);
        // Comes last, so that a quest just added as started gets its current count in this turn.
        ReadStandings(turn);
    }

    public static void ReadStandings(Turn turn)
    {
        var table = turn.Rules.Get<QuestTable>();
        // SetProgress changes entries but adds or removes none, so Open may be enumerated here. A
        // quest that is ready is not read again and stays ready even if its standing drops.
        foreach (var (id, open) in turn.State<QuestRecord>().Open)
        {
            if (open.Stage == QuestRecord.Stage.Started && table.Find(id) is { } quest
                && QuestGoals.ReadStanding(turn, quest) is { } count)
                SetProgress(turn, quest, count);
        }
    }

    /// <summary>First started quest of this type.</summary>
    public static QuestTable.Quest? FindStarted(Turn turn, string type) => turn.State<QuestRecord>().Open
        .Where(static open => open.Value.Stage == QuestRecord.Stage.Started)
        .Select(open => turn.Rules.Get<QuestTable>().Find(open.Key))
        .FirstOrDefault(quest => quest?.Type == type);

    /// <summary>Counts an action for all started quests, and for the next one of a chain even before it starts.</summary>
    /// <param name="count">Returns the progress for each quest.</param>
    public static void Count(Turn turn, Func<QuestTable.Quest, int> count)
    {
        var table = turn.Rules.Get<QuestTable>();
        foreach (var (id, open) in turn.State<QuestRecord>().Open)
        {
            // What is counted before the start is stored while the stage stays NotStarted. The sum
            // is a long because two ints could overflow.
            if (table.Find(id) is { } quest
                && (open.Stage == QuestRecord.Stage.Started
                    || open.Stage == QuestRecord.Stage.NotStarted && quest.LimitedTimeId > 0 && IsNext(turn, quest))
                && count(quest) is > 0 and var more)
                SetProgress(turn, quest, (int)Math.Min((long)open.Progress + more, int.MaxValue));
        }
    }

    /// <summary>Completes the quest regardless of its target.</summary>
    public static void Fulfil(Turn turn, QuestTable.Quest quest) => SetProgress(turn, quest, QuestGoals.CountAll(quest));

    public static void Start(Turn turn, QuestTable.Quest quest)
    {
        var record = turn.State<QuestRecord>();
        var open = record.Open[quest.Id];
        // Progress from before the start can already fill the target: with 5 of 5 the quest is
        // ready at once, with 4 of 5 it starts.
        open.Stage = open.Progress == QuestGoals.CountAll(quest)
            ? QuestRecord.Stage.ReadyToFinish
            : QuestRecord.Stage.Started;
        record.News.Add(quest.Id);
        // TryAdd lets the first started quest fix the end of its chain; later ones do not extend
        // it. Without the cast, the product would overflow an int from 35,792 minutes on.
        if (turn.Rules.Get<QuestTable>().FindChain(quest) is { TimeLimitInMinutes: > 0 } chain)
            record.ChainEnds.TryAdd(chain.Id, turn.Now + (long)chain.TimeLimitInMinutes * MillisecondsPerMinute);
        ReadStandings(turn);
    }

    /// <summary>Gives the quest's reward and due rewards of its chapter.</summary>
    /// <returns>Ids of the rewards.</returns>
    public static int[] Finish(Turn turn, QuestTable.Quest quest)
    {
        var record = turn.State<QuestRecord>();
        // Completed has to be filled before Offer runs, which checks prerequisites against it. The
        // stage is not checked here, so callers decide when a quest may finish.
        record.Open.Remove(quest.Id);
        record.Completed.Add(quest.Id);
        var map = turn.Rules.Get<MapTable>();
        if (map.Find(quest.Server.Clears) is { } fog)
            Places.Own(turn, fog, fog.Items[^1].Id, shows: true);
        int[] rewards = [.. quest.RewardId > 0 ? [quest.RewardId] : Array.Empty<int>(), .. QuestChapters.Reach(turn, quest)];
        turn.Grant(rewards.Select(Rewards.ById));
        Offer(turn);
        return rewards;
    }

    /// <summary>Returns whether all earlier quests of the chain are complete.</summary>
    public static bool IsNext(Turn turn, QuestTable.Quest quest)
    {
        // In a chain of 7, 8 and 9, quest 9 needs 7 and 8, and quest 7 needs nothing. Without a
        // chain the answer is true.
        var before = turn.Rules.Get<QuestTable>().FindChain(quest)?.QuestChainIds.TakeWhile(id => id != quest.Id) ?? [];
        return before.All(id => IsComplete(turn, id));
    }

    private static bool IsDue(Turn turn, QuestTable.Quest quest) =>
        !IsComplete(turn, quest.Id)
        && quest.Prerequisites.All(id => IsComplete(turn, id))
        && (quest.PrerequisiteLevelId is not { } level || turn.State<LevelState>().IsPassed(level))
        && (quest.LimitedTimeId == 0 || QuestChains.AreOn(turn))
        && (quest.EventTemplateId == 0 || Events.FindOn(turn, quest.EventTemplateId) is not null);

    private static void SetProgress(Turn turn, QuestTable.Quest quest, int progress)
    {
        var (record, all) = (turn.State<QuestRecord>(), QuestGoals.CountAll(quest));
        var open = record.Open[quest.Id];
        // Start tests for equality with the target, so progress must not exceed it.
        progress = Math.Clamp(progress, 0, all);
        // A full count goes on even when unchanged, so that the stage is still set.
        if (progress == open.Progress && progress < all)
            return;
        open.Progress = progress;
        // Only the number is kept; Start sets the stage and reports the quest.
        if (open.Stage == QuestRecord.Stage.NotStarted)
            return;
        if (progress == all)
            open.Stage = QuestRecord.Stage.ReadyToFinish;
        record.News.Add(quest.Id);
    }
}
