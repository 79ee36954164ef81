using static Marrowick.Entities.Bench.FrameScript;

namespace Marrowick.Entities.Bench;

/// <summary>Entities of the script as plain arrays, indexed by slot and entity.</summary>
internal sealed class PlainStore
{
    public PlainStore()
    {
        for (int entity = 0; entity < EntityCount; entity++)
            for (int k = 0; k < ValuesPerEntity; k++) Values[ValueSlot(entity, k)][entity] = FirstValue(entity, k);
        Array.Fill(SystemOfSlot, -1);
        for (int system = 0; system < SystemCount; system++) SystemOfSlot[SystemSlots[system]] = system;
    }

    public int[][] Values { get; } = [.. Enumerable.Range(0, Flag(0)).Select(_ => new int[EntityCount])];

    public bool[][] Flags { get; } = [.. Enumerable.Range(0, FlagCount).Select(_ => new bool[EntityCount])];

    /// <summary>Index of the system that listens to each slot, or -1.</summary>
    public int[] SystemOfSlot { get; } = new int[SlotCount];
}
