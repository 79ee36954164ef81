/*
 * Splits a frame into two passes over plain arrays. The first applies the writes and toggles to
 * the store and notes each affected entity in the list of the system for that slot. The second
 * lets each system work through its list and empty it. Values are read only in the second pass, so
 * an entity written several times counts once, with its last value.
 */
using static Marrowick.Entities.Bench.FrameScript;

namespace Marrowick.Entities.Bench;

/// <summary>
/// Uses arrays, and a list of changed entities for each system, processed in the order of the systems.
/// </summary>
public sealed class ListedFrame : IFrameRunner
{
    private readonly FrameScript m_Script;
    private readonly PlainStore m_Store = new();
    private readonly int[][] m_Changed = [.. Enumerable.Range(0, SystemCount).Select(_ => new int[EntityCount])];
    private readonly int[] m_ChangedCounts = new int[SystemCount];
    /// <summary>
    /// Turn in which each system last listed each entity. This finds duplicates without clearing
    /// the array after each frame.
    /// </summary>
    private readonly int[][] m_ChangedIn = [.. Enumerable.Range(0, SystemCount).Select(_ => new int[EntityCount])];
    private int m_Turn;

    public ListedFrame(FrameScript script) => m_Script = script;

    public uint[] Sums { get; } = new uint[SystemCount];

    public void Run(int frame)
    {
        // Must rise before the first note: the stamps start at 0, so turn 0 would make every
        // entity look already listed.
        m_Turn++;
        foreach (var write in m_Script.Writes(frame))
        {
            m_Store.Values[write.Slot][write.Entity] = write.Value;
            int system = m_Store.SystemOfSlot[write.Slot];
            // Many slots have no listener: 45, the second slot of kind 0, gives -1 and is only
            // stored.
            if (system >= 0) Note(system, write.Entity);
        }

        var toggles = m_Script.Toggles(frame);
        for (int j = 0; j < toggles.Length; j++)
            if (m_Store.Flags[j][toggles[j]] ^= true) Note(m_Store.SystemOfSlot[Flag(j)], toggles[j]);

        for (int system = 0; system < SystemCount; system++) Work(system);
    }

    private void Note(int system, int entity)
    {
        ref int changedIn = ref m_ChangedIn[system][entity];
        if (changedIn == m_Turn) return;
        changedIn = m_Turn;
        // The list cannot overflow, because the stamp admits each entity once per turn and there
        // is room for all of them.
        m_Changed[system][m_ChangedCounts[system]++] = entity;
    }

    private void Work(int system)
    {
        int slot = SystemSlots[system];
        bool isFlag = IsFlag(slot);
        // A flag has no value of its own, so its system adds the entity's value in the first
        // common slot.
        int[] values = m_Store.Values[isFlag ? Common(0) : slot];
        foreach (int entity in m_Changed[system].AsSpan(0, m_ChangedCounts[system]))
        {
            int value = values[entity];
            // Value systems skip multiples of 8: in system 2, a value of 16 adds nothing and 17
            // adds 17 * 31 + 2 = 529.
            if (isFlag ? m_Store.Flags[slot - Flag(0)][entity] : (value & 7) != 0)
                Sums[system] += (uint)(value * 31 + system);
        }

        // Without the reset, the next frame would process the old entries again and run past the
        // end of the list.
        m_ChangedCounts[system] = 0;
    }
}
