namespace Marrowick.Entities.Tests;

/// <summary>Collects things whose A was added or replaced, and records each batch.</summary>
public class RecordingSystem(World world) : ReactiveSystem<Thing>(world)
{
    /// <summary>Filter for collected things.</summary>
    public Func<Thing, bool> Accept { get; init; } = _ => true;

    /// <summary>Called for each thing of a batch.</summary>
    public Action<Thing> Work { get; init; } = _ => { };

    /// <summary>Creation indexes of each batch.</summary>
    public List<int[]> Batches { get; } = [];

    protected override Collector<Thing>? GetTrigger(Context<Thing> context) =>
        new(context, Matcher<Thing>.AllOf(World.A).Added());

    protected override bool Filter(Thing entity) => Accept(entity);

    protected override void Execute(List<Thing> entities)
    {
        Batches.Add([.. entities.Select(thing => thing.CreationIndex)]);
        entities.ForEach(Work);
    }
}
