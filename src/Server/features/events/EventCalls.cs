/*
 * Answers the game's requests about events: lists them with the player's progress, suggests a
 * level, and pays goals and prizes. Calls that name a run go through Find, which refuses unknown
 * ids; EventRun then decides what is due and marks it as paid. A prize passes through three steps:
 * Claim marks the record as collected, the next Show reports that, and from then on Claim refuses
 * the run.
 */
namespace Marrowick.Server;

internal static class EventCalls
{
    [Call("game/event")]
    public static ListAnswer Show(Turn turn)
    {
        // The array is filled completely before the loop changes any record, so the new marks
        // cannot affect this answer.
        EventAnswer[] events = [.. Events.FindAll(turn).Select(run => Describe(turn, run))];
        // This answer reports the collected prizes a last time.
        foreach (var record in turn.State<EventState>().Runs)
            record.IsReported = record.IsCollected;
        return new ListAnswer(events);
    }

    /// <summary>
    /// Returns the first level that is open and not yet passed; otherwise the first with an open goal, even if it opens
    /// later; otherwise the one in which the player has the worst rank.
    /// </summary>
    [Call("game/event/level/suggested")]
    public static SuggestionAnswer Suggest(Turn turn, RunRequest request)
    {
        var run = Find(turn, request.EventId);
        // These levels are reached but may still have a waiting time, hence the extra check in the
        // first search. If level 1 is passed with one of three goals and level 2 is still waiting,
        // the first search finds nothing and the second returns level 1. If no level is reached,
        // MaxBy yields null.
        var open = run.Levels.Where(run.IsLevelReached).ToArray();
        return new SuggestionAnswer(
            Array.Find(open, level => run.IsLevelOpen(level) && !run.IsPassed(level))
            ?? Array.Find(open, level => (run.Find(level)?.Stars.Length ?? 0) < run.GoalsOf(level).Length)
            ?? open.MaxBy(level => Leaderboards.FindRank(turn, run.Contest, $"{level}")));
    }

    /// <summary>Pays completed goals. Repeated calls return nothing.</summary>
    [Call("game/event/level/claim")]
    public static ClaimAnswer ClaimLevel(Turn turn, LevelRequest request)
    {
        var run = Find(turn, request.EventId);
        if (!run.IsPassed(request.LevelId))
            throw new RefusedException($"level {request.LevelId} has nothing to collect");
        turn.Grant(run.TakeRewards(request.LevelId));
        return new ClaimAnswer(turn.Granted);
    }

    /// <summary>Pays for the rank, and all uncollected goals. Only after the end, and once.</summary>
    [Call("game/event/claim")]
    public static ClaimAnswer Claim(Turn turn, RunRequest request)
    {
        var run = Find(turn, request.EventId);
        if (turn.Now < run.Run.End)
            throw new RefusedException($"event {request.EventId} is not over");
        // A collected prize passes this check until Show has reported it. Claiming again in that
        // time does not pay the rank twice, only goals that are still unpaid.
        if (!run.HasScore || run.Record is { IsReported: true })
            throw new RefusedException($"nothing was won in event {request.EventId}");
        turn.Grant(run.TakePrizes());
        return new ClaimAnswer(turn.Granted);
    }

    private static EventRun Find(Turn turn, int runId) =>
        Events.Find(turn, runId) ?? throw new RefusedException($"there is no event {runId}");

    private static EventAnswer Describe(Turn turn, EventRun run)
    {
        var terms = run.Row.Terms;
        var first = Calendar.RunAround(terms.Kinds[0], run.Run.Start);
        return new EventAnswer(
            run.Run.Id,
            run.Row.Id,
            run.Run.Start,
            run.Run.End,
            terms.Chapter?.VenueId,
            terms.Chapter?.ChapterId,
            terms.Units,
            terms.UnlockLevel,
            terms.Kinds.Length > 1 ? run.StageOrder : null,
            terms.Kinds.Length > 1 ? first.Id : null,
            run.Record?.IsCollected == true,
            Array.ConvertAll(run.Levels, level => Describe(turn, run, level)),
            Prizes.Describe(turn, run.Contest),
            Streaks.Count(turn, run.Run))
        {
            // Read also renews the day's plays, so building this answer can change saved state.
            Plays = terms.PlaysPerDay > 0 ? EventPlays.Read(turn, terms) : null,
        };
    }

    private static EventAnswer.Level Describe(Turn turn, EventRun run, LevelPath level)
    {
        // Without an entry, or with scores still at −1, the game gets 0. Both arrays built from
        // the goals keep their order, so equal positions belong to the same goal.
        var (entry, goals) = (run.Find(level), run.GoalsOf(level));
        return new EventAnswer.Level(
            level,
            Math.Max(entry?.BaseScore ?? 0, 0),
            Math.Max(entry?.Score ?? 0, 0),
            entry?.Stars ?? [],
            Array.ConvertAll(goals, goal => Rewards.Describe(turn, goal.RewardId)),
            Array.ConvertAll(goals, goal => entry?.Claimed.Contains(goal.Star) == true),
            entry?.OpensAt is > 0 and var time ? time : null);
    }

    /// <param name="EventId">Id of the run.</param>
    internal sealed record RunRequest(int EventId);

    internal sealed record LevelRequest(int EventId, LevelPath LevelId);

    internal sealed record ListAnswer(EventAnswer[] Events);

    internal sealed record SuggestionAnswer(LevelPath? Level);

    internal sealed record ClaimAnswer(ItemQuantity[] Rewards);
}
