/*
 * Sets up a context with 60 groups, 600 entities, ten writer systems and 120 summing systems, then
 * executes them once per frame. Run first stores the frame number in Current, because the writers
 * read it to find their part of the script. The summing systems react to the changed components
 * and add to Sums, the array they all share. The sums carry on from frame to frame and are not
 * reset.
 */
using static Marrowick.Entities.Bench.FrameScript;

namespace Marrowick.Entities.Bench;

/// <summary>Runs the frame as the game does: with entities, groups, and systems in a feature.</summary>
public sealed class EntityFrame : IFrameRunner
{
    private readonly Feature m_Systems = new();

    public EntityFrame(FrameScript script)
    {
        var context = new BenchContext();
        // The returned groups are not needed here. Asking for them before the entities exist makes
        // their upkeep part of each component change.
        foreach (var matcher in Matchers()) context.GetGroup(matcher);
        BenchEntity[] entities = [.. Enumerable.Range(0, EntityCount).Select(number => MakeEntity(context, number))];
        // The writers are added ahead of the summing systems, which react to the writers' changes.
        for (int writer = 0; writer < WriterSystem.Count; writer++)
            m_Systems.Add(new WriterSystem(this, script, entities, writer));
        for (int system = 0; system < SystemCount; system++)
        {
            // Each number yields a separate closed type, and with it separate static fields for
            // the slot. The constructor arguments are passed by position and must match those of
            // SumSystem.
            var type = typeof(SumSystem<>).MakeGenericType(TypeNumber.For(system));
            m_Systems.Add((ISystem)Activator.CreateInstance(type, context, Sums)!);
        }
    }

    public uint[] Sums { get; } = new uint[SystemCount];

    /// <summary>Index of the current frame in the script.</summary>
    public int Current { get; private set; }

    public void Run(int frame)
    {
        Current = frame;
        m_Systems.Execute();
        m_Systems.Cleanup();
    }

    private static BenchEntity MakeEntity(BenchContext context, int number)
    {
        var entity = context.CreateEntity();
        // Entities start with their twelve values and without flags, so the first toggle of a flag
        // adds it.
        for (int k = 0; k < ValuesPerEntity; k++)
            entity.AddComponent(ValueSlot(number, k), new ValueComponent { value = FirstValue(number, k) });
        return entity;
    }

    private static IEnumerable<Matcher<BenchEntity>> Matchers()
    {
        // Six kinds of matchers for each of ten families. An entity belongs to family number % 10
        // and kind number % 60, so the first matcher finds 60 entities, the fourth 40 and the
        // fifth 10. The others also depend on flags, so toggling moves entities in and out of
        // their groups.
        var families = Enumerable.Range(0, 10).ToArray();
        return
        [
            .. families.Select(f => Matcher<BenchEntity>.AllOf(Family(f, 0), Family(f, 1))),
            .. families.Select(f => Matcher<BenchEntity>.AllOf(Family(f, 1), Flag(f))),
            .. families.Select(f => Matcher<BenchEntity>.AllOf(Common(0), Family(f, 2)).NoneOf(Flag(10 + f))),
            .. families.Select(f => Matcher<BenchEntity>.AnyOf(
                Kind(f, 0), Kind(f + 10, 0), Kind(f + 20, 0), Kind(f + 30, 0))),
            .. families.Select(f => Matcher<BenchEntity>.AllOf(Kind(f, 1))),
            .. families.Select(f => Matcher<BenchEntity>.AllOf(Common(2))
                .AnyOf(Family(f, 3), Family((f + 1) % 10, 3)).NoneOf(Flag(30 + f))),
        ];
    }
}
