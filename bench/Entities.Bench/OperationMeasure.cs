/*
 * Times the steps of an entity's life one after another, each over all entities before the next
 * step begins, and repeats that for many rounds. The steps share the entity and component arrays,
 * and each relies on the state that the earlier ones left, so their order matters. The last step
 * destroys the entities, and the next round creates them again.
 */
using System.Diagnostics;

namespace Marrowick.Entities.Bench;

/// <summary>
/// Measures single operations in nanoseconds: the median of many rounds over 1,000 entities of a context with 330
/// slots. One group watches the two components that are added and removed, with a collector on it.
/// </summary>
internal static class OperationMeasure
{
    private const int EntityCount = 1000;
    private const int Rounds = 400;
    /// <summary>
    /// Needs both indices: an entity with only 3 does not match, adding 200 completes the match,
    /// and removing 200 ends it.
    /// </summary>
    private static readonly Matcher<BenchEntity> s_Matcher = Matcher<BenchEntity>.AllOf(3, 200);

    public static IEnumerable<(string Name, double Nanoseconds)> Take()
    {
        var context = new BenchContext();
        var collector = new Collector<BenchEntity>(context, s_Matcher.Added());
        var entities = new BenchEntity[EntityCount];
        var components = Array.ConvertAll(entities, _ => new ValueComponent());
        BenchEntity[] members = [];
        (string Name, Action<int> Do)[] steps =
        [
            ("create", i => entities[i] = context.CreateEntity()),
            ("add, enters no group", i => entities[i].AddComponent(3, components[i])),
            ("add, enters a group", i => entities[i].AddComponent(200, components[i])),
            ("replace", i => entities[i].ReplaceComponent(200, components[i])),
            ("get", i => components[i].value += ((ValueComponent)entities[i].GetComponent(200)).value),
            ("look up a group's members", _ => members = context.GetGroup(s_Matcher).GetEntities()),
            ("remove, leaves a group", i => entities[i].RemoveComponent(200)),
            ("destroy", i => entities[i].Destroy()),
        ];

        double[][] times = Array.ConvertAll(steps, _ => new double[Rounds]);
        for (int round = 0; round < Rounds; round++)
        {
            for (int step = 0; step < steps.Length; step++)
            {
                var action = steps[step].Do;
                long start = Stopwatch.GetTimestamp();
                for (int i = 0; i < EntityCount; i++) action(i);
                times[step][round] = Stopwatch.GetElapsedTime(start).TotalNanoseconds / EntityCount;
            }

            // Stands outside the timed span, so that emptying the collector counts for no step.
            collector.Clear();
        }

        // With 400 rounds this takes index 200 of the sorted times, the upper of the two middle
        // values.
        return steps.Zip(times, (step, rounds) => (step.Name, rounds.Order().ElementAt(Rounds / 2)));
    }
}
