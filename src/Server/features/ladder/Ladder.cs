namespace Marrowick.Server;

/// <summary>Unlocks features and gives rewards for progress in the story.</summary>
internal static class Ladder
{
    /// <summary>Repeated at each login, for steps that were added to the game since.</summary>
    [Listener]
    public static void Climb(Turn turn, PlayerLoggedIn login) => Climb(turn);

    [Listener]
    public static void Climb(Turn turn, LevelFinished finished) => Climb(turn);

    public static void Climb(Turn turn)
    {
        var state = turn.State<LadderState>();
        var reached = FindReached(turn);
        foreach (var step in turn.Rules.Get<LadderTable>().Ladder.Where(step => step.IsDue(reached)))
        {
            turn.Grant(step.Unlocks.Select(id => new ItemQuantity("featureUnlock", id, 1)));
            var due = step.RewardIds.Except(state.RewardsGiven).ToArray();
            state.RewardsGiven.AddRange(due);
            turn.Grant(due.Select(Rewards.ById));
        }
    }

    /// <summary>Returns whether the player has reached the level. It need not exist yet.</summary>
    public static bool HasOpened(Turn turn, LevelPath level) =>
        (level with { LevelId = level.LevelId - 1 }).CompareTo(FindReached(turn)) <= 0;

    /// <summary>Returns whether the player has passed the level. It need not exist yet.</summary>
    public static bool HasPassed(Turn turn, LevelPath level) => level.CompareTo(FindReached(turn)) <= 0;

    /// <summary>Furthest story level that the player has passed.</summary>
    private static LevelPath? FindReached(Turn turn)
    {
        var levels = turn.Rules.Get<LevelTable>().LevelsInOrder;
        return turn.State<LevelState>().Progress
            .Where(progress => progress.Stars.Length > 0
                && LevelTable.IsOfStory(progress.Level) && Array.BinarySearch(levels, progress.Level) >= 0)
            .Select(static progress => progress.Level)
            .Append(turn.State<LadderState>().PreparedUpTo)
            .Max();
    }
}
