/*
 * Applies each change to the store and calls the listening system's work at once, with no list of
 * changes in between. A slot written twice for the same entity in one frame is therefore counted
 * twice, each time with the value of that moment.
 */
using static Marrowick.Entities.Bench.FrameScript;

namespace Marrowick.Entities.Bench;

/// <summary>Lower limit: an array for each slot, with the system's work done at each write.</summary>
public sealed class PlainFrame : IFrameRunner
{
    private readonly FrameScript m_Script;
    private readonly PlainStore m_Store = new();

    public PlainFrame(FrameScript script) => m_Script = script;

    public uint[] Sums { get; } = new uint[SystemCount];

    public void Run(int frame)
    {
        foreach (var write in m_Script.Writes(frame))
        {
            m_Store.Values[write.Slot][write.Entity] = write.Value;
            int system = m_Store.SystemOfSlot[write.Slot];
            if (system >= 0 && (write.Value & 7) != 0) Work(system, write.Value);
        }

        // Toggles come after all writes, so a flag that is switched on adds the value its entity
        // has at the end of the frame.
        var toggles = m_Script.Toggles(frame);
        for (int j = 0; j < toggles.Length; j++)
        {
            int entity = toggles[j];
            if (m_Store.Flags[j][entity] ^= true)
                Work(m_Store.SystemOfSlot[Flag(j)], m_Store.Values[Common(0)][entity]);
        }
    }

    /// <summary>
    /// Script values have 24 bits, so 31 times a value plus the system's number still fits an int.
    /// </summary>
    private void Work(int system, int value) => Sums[system] += (uint)(value * 31 + system);
}
