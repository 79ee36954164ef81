namespace Marrowick.Server;

/// <summary>
/// Milestones of a venue event: levels that open when the levels before them are won. If the event makes players wait, they
/// can pay to open one immediately.
/// </summary>
internal static class Milestones
{
    /// <summary>Free once the waiting time is over.</summary>
    [Call("game/venue/milestonelevel/unlock")]
    public static UnlockAnswer Unlock(Turn turn, UnlockRequest request)
    {
        var level = request.GlobalLevelId;
        if (Events.Find(turn, request.EventId) is not { IsOn: true, IsOpen: true } run
            || UnitsOf(run).All(unit => unit.MilestoneLevel != level)
            || run.Find(level) is not { OpensAt: > 0 } entry)
            throw new RefusedException($"level {level} is no milestone that waits for its time");
        var costs = entry.OpensAt > turn.Now
            ? turn.Rules.Get<CostTable>().Find(turn.Rules.Get<Table>().Constants.VveMilestoneUnlockCostId)
            : [];
        turn.Pay(costs);
        entry.OpensAt = Math.Min(entry.OpensAt, turn.Now);
        return new UnlockAnswer(costs, level, entry.OpensAt);
    }

    /// <summary>Starts the waiting time when the last level before a milestone is won.</summary>
    public static void Prepare(Turn turn, EventRun run, LevelPath won)
    {
        foreach (var unit in UnitsOf(run).Where(unit => unit.FillerLevels.Contains(won) && unit.FillerLevels.All(run.IsPassed)))
        {
            var milestone = run.Join().Open(unit.MilestoneLevel);
            if (milestone.OpensAt == 0)
                milestone.OpensAt = turn.Now + run.Row.Terms.SecondsToMilestone * 1000L;
        }
    }

    private static EventTable.Unit[] UnitsOf(EventRun run) => run.Row.Terms.Units ?? [];

    /// <param name="EventId">Id of the run.</param>
    internal sealed record UnlockRequest(int EventId, LevelPath GlobalLevelId);

    /// <param name="UnlockTimestamp">Unix milliseconds.</param>
    internal sealed record UnlockAnswer(ItemQuantity[] Costs, LevelPath GlobalLevelId, long UnlockTimestamp);

    internal sealed record Table(Numbers Constants);

    internal sealed record Numbers(int VveMilestoneUnlockCostId);
}
