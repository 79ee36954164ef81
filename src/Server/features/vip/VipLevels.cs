namespace Marrowick.Server;

/// <summary>
/// Mabel's table: five levels to win in a row; a loss leads back to the first. It runs from Thursday to Sunday. For
/// players with all stars of the story it is always available, and restarts each week.
/// </summary>
internal static class VipLevels
{
    private const int Unlock = 21;

    /// <summary>Run that counts for the player now. It may have just ended.</summary>
    public static Run? FindRun(Turn turn)
    {
        if (!Inventory.HasUnlocked(turn, Unlock))
            return null;
        return HasAllStars(turn)
            ? Calendar.RunAround(RunKind.WeeklyOffers, turn.Now)
            : Calendar.FindRun(RunKind.VipEvent, turn.Now) ?? Calendar.FindRun(RunKind.VipEvent, turn.Now - Calendar.Grace);
    }

    /// <summary>Null when there is no run.</summary>
    public static VipState? Find(Turn turn)
    {
        if (FindRun(turn) is not { } run)
            return null;
        var state = turn.State<VipState>();
        if (state.Run != run)
        {
            SendRest(turn, state.Run);
            state.Run = run;
            Runs.Join(turn, run);
        }
        return state;
    }

    /// <summary>Sends uncollected rewards by letter, once <see cref="FindRun"/> no longer returns the run.</summary>
    [Settles(RunKind.VipEvent, Delay = Calendar.Grace)]
    [Settles(RunKind.WeeklyOffers)]
    public static void SendRest(Turn turn, Run run)
    {
        var state = turn.State<VipState>();
        if (state.Run != run)
            return;
        var left = state.Won.Except(state.Claimed).Select(index => RewardOf(turn, index));
        Inbox.SendLeftBehind(turn, "vip:title", left.SelectMany(reward => Rewards.Open(turn, reward)));
        (state.Run, state.Current, state.Previous, state.Won, state.Claimed) = (default, 0, 0, [], []);
    }

    [Listener]
    public static void Answer(Turn turn, ModeQuestion question)
    {
        if (question.EventId == 0 && turn.Rules.Get<VipTable>().IndexOf(question.Level) is >= 0 and var index)
            question.Mode = new VipMode(turn, question.Level, index);
    }

    /// <summary>Returns whether a shift in this level has just completed the row.</summary>
    public static bool IsLastWin(Turn turn, LevelPath level) =>
        turn.State<VipState>() is var state && state.Run != default && state.LastCompleted == state.Run
        && turn.Rules.Get<VipTable>() is var table && table.IndexOf(level) == table.VipLevels.Length - 1;

    /// <summary>Targets rise with each level.</summary>
    public static WinCondition[] GoalsOf(Turn turn, int index)
    {
        var pillar = turn.Rules.Get<VipTable>().VipLevels[index];
        var goals = turn.Rules.Get<LevelTable>().FindLevel(pillar.Server.Level)?.WinConditions ?? [];
        return Array.ConvertAll(goals, goal => goal with { Target = goal.Target * pillar.LevelModifier / 100 });
    }

    public static ItemQuantity RewardOf(Turn turn, int index) => Rewards.ById(GoalsOf(turn, index)[0].RewardId);

    private static bool HasAllStars(Turn turn)
    {
        var (levels, state) = (turn.Rules.Get<LevelTable>(), turn.State<LevelState>());
        return levels.LevelsInOrder.All(
            level => state.Find(level)?.Stars.Length == levels.FindLevel(level)!.WinConditions.Length);
    }
}
