/*
 * Answers the game's calls about the VIP levels: the event's dates, the player's session, and the
 * rewards for won levels. VipLevels finds the saved state, and these methods turn it into answers
 * with the rules from VipTable and LevelTable. Won, Claimed, Current and Previous all use the
 * zero-based position of a level in VipTable.VipLevels, so reordering that table would shift a
 * player's progress.
 */
namespace Marrowick.Server;

internal static class VipCalls
{
    /// <summary>Returns the current run, or the next one.</summary>
    [Call("game/vip/event")]
    public static EventAnswer ShowEvent(Turn turn)
    {
        // Without the first level of the range passed, the player gets no event, not even the next
        // one.
        if (!turn.State<LevelState>().IsPassed(turn.Rules.Get<VipTable>().VipRange.First))
            return new EventAnswer(null);
        var run = Calendar.FindRun(RunKind.VipEvent, turn.Now) ?? Calendar.NextRun(RunKind.VipEvent, turn.Now);
        // Venue and chapter are those of the first VIP level, while the range tells which story
        // levels belong to the event.
        var (range, (venue, chapter, _)) = (turn.Rules.Get<VipTable>().VipRange, FirstLevel(turn));
        return new EventAnswer(new Event(run.Id, venue, chapter, run.Start, run.End, range.First, range.Last));
    }

    [Call("game/vip")]
    public static SessionAnswer Show(Turn turn, SessionRequest request)
    {
        // New tutorials are sent even when there is no session.
        if (VipLevels.Find(turn) is not { } state)
            return new SessionAnswer(null, Tutorials.ListNew(turn));
        // The game has shown the last result, so both positions become equal and there is no more
        // change to show.
        if (request.Clean)
            state.Previous = state.Current;
        return new SessionAnswer(Describe(turn, state), Tutorials.ListNew(turn));
    }

    /// <summary>Pays each level once, even if the player has lost since.</summary>
    [Call("game/vip/claim")]
    public static ClaimAnswer Claim(Turn turn, ClaimRequest request)
    {
        var state = VipLevels.Find(turn);
        // Without a state the comparison gives null, which is not true either, so that case is
        // refused as well.
        if (state?.Won.Contains(request.LevelIndex) != true)
            throw new RefusedException($"VIP level {request.LevelIndex} is not won");
        // A repeated claim is no error: it skips the payment and returns what this turn has
        // granted.
        if (!state.Claimed.Contains(request.LevelIndex))
        {
            state.Claimed.Add(request.LevelIndex);
            turn.Grant(VipLevels.RewardOf(turn, request.LevelIndex));
        }
        return new ClaimAnswer(turn.Granted);
    }

    /// <summary>Restarts at the first level of the current run.</summary>
    [Call("cheats/vip/levels/reset")]
    public static SessionAnswer Reset(Turn turn)
    {
        // Won and Claimed are emptied together, so that levels won again can be paid again.
        // Without a state, nothing is reset.
        if (VipLevels.Find(turn) is { } state)
            (state.Current, state.Previous, state.Won, state.Claimed) = (0, 0, [], []);
        // Clean is false, so this call only reads the state that was just reset.
        return Show(turn, new SessionRequest(Clean: false));
    }

    /// <summary>
    /// Needs at least one VIP level in the table. Its venue and chapter are sent for the whole
    /// session.
    /// </summary>
    private static LevelPath FirstLevel(Turn turn) => turn.Rules.Get<VipTable>().VipLevels[0].Server.Level;

    private static Session Describe(Turn turn, VipState state)
    {
        var (run, (venue, chapter, _)) = (state.Run, FirstLevel(turn));
        // The sign of the id tells the game whether an event is on: run 7 is sent as 7 during one,
        // and as -7 otherwise.
        return new Session(
            run.Kind == RunKind.VipEvent ? run.Id : -run.Id,
            venue,
            chapter,
            run.Start,
            run.End,
            [.. turn.Rules.Get<VipTable>().VipLevels.Select((pillar, i) => Describe(turn, state, pillar.Server.Level, i))],
            state.Current,
            state.Previous);
    }

    /// <summary>
    /// Combines the level's rules with the player's progress. The index must be the level's
    /// position in VipLevels, as it also selects the reward and the goals.
    /// </summary>
    private static Level Describe(Turn turn, VipState state, LevelPath path, int index)
    {
        // Each VIP level must also exist in LevelTable, or the session cannot be described.
        var rules = turn.Rules.Get<LevelTable>().FindLevel(path)!;
        return new Level(
            path,
            Rewards.Describe(turn, VipLevels.RewardOf(turn, index).RefId),
            VipLevels.GoalsOf(turn, index),
            rules.EndConditionType,
            rules.EndConditionTarget,
            state.Won.Contains(index),
            state.Claimed.Contains(index));
    }

    /// <param name="Clean">Whether the game has already shown the result of the last shift.</param>
    internal sealed record SessionRequest(bool Clean);

    /// <summary>
    /// LevelIndex counts from 0; Claim refuses an index that is not among the won levels.
    /// </summary>
    internal sealed record ClaimRequest(int LevelIndex);

    internal sealed record ClaimAnswer(ItemQuantity[] Rewards);

    internal sealed record EventAnswer(Event? VipEvent);

    /// <summary>Times are Unix milliseconds.</summary>
    internal sealed record Event(
        int Id, int VenueId, int ChapterId, long StartDate, long EndDate, LevelPath MinVenueChapterLevel,
        LevelPath MaxVenueChapterLevel);

    /// <param name="TutorialsAdded">Required by the game, even if empty.</param>
    internal sealed record SessionAnswer(Session? Session, TutorialAnswer[] TutorialsAdded);

    /// <param name="EventId">Negative outside of an event.</param>
    internal sealed record Session(
        int EventId, int VenueId, int ChapterId, long StartDate, long EndDate, Level[] Levels, int CurrentLevel,
        int PreviousLevel);

    internal sealed record Level(
        LevelPath Id, RewardAnswer? FirstCompletionReward, WinCondition[] WinConditions, string EndCondition,
        int EndConditionTarget, bool IsWon, bool IsRewardClaimed);
}
