/*
 * Runs the movers from a copy of the list, so one added during a run first advances in the next.
 */
namespace Marrowick.Engine;

/// <summary>Enabled movers, in the order in which they were enabled.</summary>
internal sealed class Movers
{
    private readonly List<IMover> m_Movers = [];
    private readonly List<IMover> m_Snapshot = [];

    public void Add(IMover mover) => m_Movers.Add(mover);

    public void Remove(IMover mover) => m_Movers.Remove(mover);

    public void Run()
    {
        m_Snapshot.Clear();
        m_Snapshot.AddRange(m_Movers);
        foreach (var mover in m_Snapshot)
        {
            // The copy can still hold a mover that an earlier one has just switched off.
            if (mover.IsOn)
                Guard.Run(mover, static m => m.Advance());
        }
    }
}
