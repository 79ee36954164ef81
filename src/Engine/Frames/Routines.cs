namespace Marrowick.Engine;

/// <summary>All running coroutines, in order of their start.</summary>
internal sealed class Routines(Clock clock)
{
    private readonly List<Routine> m_Routines = [];

    public void Start(Routine routine)
    {
        if (!routine.Owner.SceneObject.IsActiveInTree)
        {
            Log.Error($"{routine.Owner} cannot start a routine: its object is not active.");
            routine.Stop();
            return;
        }
        // Added first, because its first part may deactivate its object and so stop it.
        m_Routines.Add(routine);
        routine.Advance(clock);
    }

    public void StopAllOf(Component owner)
    {
        for (var i = 0; i < m_Routines.Count; i++)
        {
            if (ReferenceEquals(m_Routines[i].Owner, owner))
                m_Routines[i].Stop();
        }
    }

    /// <summary>Stops the routines of all objects that are no longer active.</summary>
    public void StopInactive()
    {
        for (var i = 0; i < m_Routines.Count; i++)
        {
            if (!m_Routines[i].Owner.SceneObject.IsActiveInTree)
                m_Routines[i].Stop();
        }
    }

    /// <param name="atFrameEnd">True for routines that wait for the end of the frame, false for all others.</param>
    public void Resume(bool atFrameEnd)
    {
        // Routines that are started meanwhile have already run in this frame.
        var count = m_Routines.Count;
        for (var i = 0; i < count; i++)
            m_Routines[i].Resume(clock, atFrameEnd);
        m_Routines.RemoveAll(static r => r.IsDone);
    }
}
