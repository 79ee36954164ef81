/*
 * Each call asks through ContestQuestion which contest belongs to the run id in EventId. Without
 * one, the answer is empty rather than refused. Leaderboards ranks the scores and Streaks counts
 * consecutive runs.
 */
namespace Marrowick.Server;

/// <summary>Leaderboards of events that have levels.</summary>
internal static class BoardCalls
{
    /// <summary>
    /// The level's text must equal a key of Contest.Pars, as scores are filtered by it.
    /// </summary>
    [Call("game/event/leaderboard")]
    public static BoardAnswer Show(Turn turn, BoardRequest request) =>
        new(ContestQuestion.Ask(turn, request.EventId) is { } contest
            ? Leaderboards.Read(turn, contest, request.Level?.ToString())
            : []);

    /// <summary>The player's rank in each level, 0 without a score.</summary>
    [Call("game/event/leaderboard/rank")]
    public static RanksAnswer ShowRanks(Turn turn, RunRequest request) =>
        new(ContestQuestion.Ask(turn, request.EventId) is { } contest
            ? [.. contest.Pars.Keys.Select(name => new LevelRank(
                LevelPath.Parse(name), Leaderboards.FindRank(turn, contest, name)))]
            : []);

    [Call("game/event/leaderboard/streak")]
    public static StreakAnswer ShowStreak(Turn turn, RunRequest request) =>
        ContestQuestion.Ask(turn, request.EventId) is { } contest
            ? new StreakAnswer(DescribeSteps(turn, contest), Streaks.Count(turn, contest.Run))
            : new StreakAnswer([], 0);

    /// <summary>
    /// Steps count from 1, so the first bonus belongs to a streak of one run. All share the same
    /// minimum, the lowest par: pars of 300 and 500 give 300.
    /// </summary>
    public static StreakStep[] DescribeSteps(Turn turn, Contest contest) =>
    [
        .. turn.Rules.Get<BoardTable>().Boards.StreakBonuses.Select(
            (bonus, i) => new StreakStep(i + 1, i + 1, contest.LeastScore, bonus)),
    ];

    internal sealed record RunRequest(int EventId);

    /// <param name="Level">Null for the total of all levels.</param>
    internal sealed record BoardRequest(int EventId, LevelPath? Level = null);

    /// <summary>
    /// Holds the first 50 ranks, plus the player's own row if it is further down.
    /// </summary>
    internal sealed record BoardAnswer(BoardRow[] Leaderboard);

    internal sealed record RanksAnswer(LevelRank[] Ranks);

    /// <summary>
    /// Level is parsed from a key of Contest.Pars, so those keys must be valid level paths.
    /// </summary>
    internal sealed record LevelRank(LevelPath Level, int Rank);

    internal sealed record StreakAnswer(StreakStep[] Streaks, int CurrentStreak);

    /// <param name="Length">Number of consecutive runs.</param>
    internal sealed record StreakStep(int Id, int Length, int MinimumProjectPoints, double PercentBonus);
}
