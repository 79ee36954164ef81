/*
 * Takes one tenth of each frame's changes, so that ten systems share the work without overlap.
 * Writer 3 applies writes 120 to 159 and toggles flags 12 to 15.
 */
using static Marrowick.Entities.Bench.FrameScript;

namespace Marrowick.Entities.Bench;

/// <summary>Applies its part of the script's changes.</summary>
public sealed class WriterSystem(EntityFrame frame, FrameScript script, BenchEntity[] entities, int number)
    : IExecuteSystem
{
    /// <summary>
    /// Must divide both WriteCount and FlagCount evenly, or the integer divisions below would leave
    /// out the last changes.
    /// </summary>
    public const int Count = 10;

    /// <summary>
    /// One instance serves all entities, since the component has no data.
    /// </summary>
    private static readonly FlagComponent s_Flag = new();

    public void Execute()
    {
        const int writeCount = WriteCount / Count;
        foreach (var write in script.Writes(frame.Current).Slice(number * writeCount, writeCount))
            entities[write.Entity].ReplaceComponent(write.Slot, new ValueComponent { value = write.Value });

        const int toggleCount = FlagCount / Count;
        var toggles = script.Toggles(frame.Current);
        for (int j = number * toggleCount; j < (number + 1) * toggleCount; j++)
        {
            var entity = entities[toggles[j]];
            if (entity.HasComponent(Flag(j))) entity.RemoveComponent(Flag(j));
            else entity.AddComponent(Flag(j), s_Flag);
        }
    }
}
