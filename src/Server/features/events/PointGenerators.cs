/*
 * Lets map buildings produce event points by the minute after the player has paid to start them.
 * No timer drives this: Update works out the balance from the time since the last update, so
 * Activate, Collect and End run it before they change a generator. They share one GeneratorState
 * entry for each map group. Collect grants whole points while the event runs; End sends the rest
 * by letter and removes the entry.
 */
namespace Marrowick.Server;

/// <summary>
/// Buildings that produce points for an event, for a limited time and a price. These points do not count for
/// leaderboards.
/// </summary>
internal static class PointGenerators
{
    private const int MillisecondsPerMinute = 60_000;

    /// <summary>Changes nothing while the event is not running.</summary>
    [Call("game/player/map/generator/activate")]
    public static GeneratorChange Activate(Turn turn, MapCalls.ItemRequest request)
    {
        var (group, rules) = Find(turn, request);
        // Must come before the times are overwritten. With an old end of 10:00 and a restart at
        // 12:00, it credits production up to 10:00 and moves UpdatedAt to 12:00; otherwise the two
        // idle hours would count as soon as End changes.
        var generator = Update(turn, group, rules);
        // A repeated request while the generator still works returns before Pay, so it costs
        // nothing.
        if (FindRun(turn, rules) is not { } run || generator.End > turn.Now)
            return Answer(generator, []);
        turn.Pay(rules.ActivationCost);
        (generator.Start, generator.End) =
            (turn.Now, turn.Now + rules.ActivationDurationInMinutes * MillisecondsPerMinute);
        Runs.Join(turn, run);
        return Answer(generator, rules.ActivationCost);
    }

    /// <summary>Collects whole points; the fraction stays.</summary>
    [Call("game/player/map/generator/collect")]
    public static GeneratorChange Collect(Turn turn, MapCalls.ItemRequest request)
    {
        var (group, rules) = Find(turn, request);
        var generator = Update(turn, group, rules);
        if (FindRun(turn, rules) is not null)
            turn.Grant(Take(turn, generator, rules));
        return Answer(generator, []) with { Rewards = turn.Granted };
    }

    /// <summary>Sends uncollected points by letter.</summary>
    [Settles(RunKind.MapEvent)]
    public static void End(Turn turn, Run run)
    {
        foreach (var group in turn.Rules.Get<MapTable>().MapItemGroups)
        {
            // Checked before Update, which would add an entry for a place that has none. The loop
            // runs over the table's groups, so entries can be removed from Places inside it.
            if (FindRules(group) is not { } rules || !turn.State<GeneratorState>().Places.ContainsKey(group.Id))
                continue;
            // Counts production only up to the end of the run, even if the generator had time
            // left.
            var generator = Update(turn, group, rules, run.End);
            Inbox.SendLeftBehind(turn, RowOf(turn, rules).LocIdTitle, Take(turn, generator, rules));
            turn.State<GeneratorState>().Places.Remove(group.Id);
        }
    }

    /// <summary>Null for places without a generator, or one that was never started.</summary>
    public static GeneratorAnswer? Describe(Turn turn, MapTable.Group group) =>
        turn.State<GeneratorState>().Places.GetValueOrDefault(group.Id) is { } generator ? Describe(generator) : null;

    /// <summary>
    /// Gives the balance as of UpdatedAt; production since then is not included unless Update ran
    /// first.
    /// </summary>
    private static GeneratorAnswer Describe(GeneratorState.Generator generator) =>
        new(generator.Start, generator.End, generator.UpdatedAt, generator.Balance);

    private static GeneratorChange Answer(GeneratorState.Generator generator, ItemQuantity[] costs) =>
        new(Describe(generator), costs, []);

    /// <summary>
    /// Refuses an unknown group or look, a look without a generator, and one that the player does
    /// not own.
    /// </summary>
    private static (MapTable.Group Group, MapTable.Generator Rules) Find(Turn turn, MapCalls.ItemRequest request)
    {
        var group = turn.Rules.Get<MapTable>().Find(request.MapGroupId);
        return group?.Find(request.MapItemId)?.EventPointGenerator is { } rules
            && Places.Owns(turn, group, request.MapItemId)
            ? (group, rules)
            : throw new RefusedException($"look {request.MapItemId} makes no points");
    }

    /// <summary>Returns the place's generator of event points, or null. A place has at most one.</summary>
    private static MapTable.Generator? FindRules(MapTable.Group group) =>
        Array.Find(group.Items, item => item.EventPointGenerator is not null)?.EventPointGenerator;

    private static Run? FindRun(Turn turn, MapTable.Generator rules) => RowOf(turn, rules).Terms.Kinds
        .Select(kind => Calendar.FindRun(kind, turn.Now))
        .FirstOrDefault(run => run is not null);

    private static EventTable.Row RowOf(Turn turn, MapTable.Generator rules) =>
        turn.Rules.Get<EventTable>().EventTemplates.First(row => row.Id == rules.EventTemplateId);

    /// <summary>Adds the points produced since the last update.</summary>
    private static GeneratorState.Generator Update(
        Turn turn, MapTable.Group group, MapTable.Generator rules, long? until = null)
    {
        var places = turn.State<GeneratorState>().Places;
        if (!places.TryGetValue(group.Id, out var generator))
            places.Add(group.Id, generator = new GeneratorState.Generator { UpdatedAt = turn.Now });
        var now = until ?? turn.Now;
        // Only time before End counts. The cast keeps fractions: 90,000 ms are 1.5 minutes, which
        // at 2 points per minute give 3 points. A new entry has End 0, so the difference is
        // negative and becomes 0.
        var passed = Math.Max(Math.Min(now, generator.End) - generator.UpdatedAt, 0) / (double)MillisecondsPerMinute;
        // Time spent at the cap is lost, because UpdatedAt moves on regardless.
        generator.Balance = Math.Min(generator.Balance + passed * rules.RegenerationPerMinute, rules.RegenerationCap);
        generator.UpdatedAt = now;
        return generator;
    }

    private static ItemQuantity[] Take(Turn turn, GeneratorState.Generator generator, MapTable.Generator rules)
    {
        // The cast cuts off the fraction: a balance of 7.8 pays 7 and leaves 0.8 for the next
        // time.
        var points = (int)generator.Balance;
        generator.Balance -= points;
        return points == 0 ? [] : [new ItemQuantity("currency", RowOf(turn, rules).CurrencyId, points)];
    }

    internal sealed record GeneratorChange(
        GeneratorAnswer GeneratorUpdate, ItemQuantity[] Costs, ItemQuantity[] Rewards);
}
