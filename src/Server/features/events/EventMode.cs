using Marrowick.Protocol;

namespace Marrowick.Server;

/// <summary>For the levels of an event.</summary>
internal sealed class EventMode(Turn turn, EventRun run, LevelPath level) : LevelMode(turn, level)
{
    public override EnergyKind Energy => run.Row.HasOwnEnergy ? EnergyKind.Event : EnergyKind.Standard;

    public override LevelStanding Standing => run.Find(Level) is { } entry
        ? new LevelStanding(entry.Stars, entry.Attempts, entry.BaseScore, entry.Score)
        : LevelStanding.None;

    public override void CheckStart()
    {
        if (!run.IsOn)
            throw new RefusedException($"event {run.Run.Id} does not run");
        if (!run.IsOpen || !run.IsLevelOpen(Level))
            throw new RefusedException($"level {Level} is locked");
    }

    public override void CountAttempt() => run.Join().Open(Level).Attempts++;

    public override LevelResult Rate(LevelResult result)
    {
        var deeds = result.Deeds;
        return result with
        {
            ProjectPoints = Turn.Rules.Get<PointTable>().Constants.Rates.Count(
                result.Coins, result.Hearts, deeds.Delighted, deeds.QuickServices, deeds.Chains, deeds.ColorMatches,
                deeds.BriskoModes, collected: 0),
        };
    }

    /// <summary>Points are paid at once; what the goals pay waits to be collected.</summary>
    public override IEnumerable<ItemQuantity> Keep(LevelResult result, WinCondition[] newGoals)
    {
        var entry = run.Join().Open(Level);
        entry.Stars = [.. entry.Stars.Concat(newGoals.Select(goal => goal.Star)).Order()];
        entry.BaseScore = Math.Max(entry.BaseScore, result.ProjectPoints);
        entry.Score = Math.Max(entry.Score, result.ProjectPoints);
        return [new ItemQuantity("currency", run.Row.CurrencyId, result.ProjectPoints)];
    }

    public override EndAnswer Complete(EndAnswer answer) => answer with { EventId = run.Run.Id };
}
