namespace Marrowick.Engine;

/// <summary>All routines under way, in order of their start.</summary>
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
        // Known before its first stretch, which may end the activity of its object.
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

    /// <summary>Ends the routines of all objects that are not active any more.</summary>
    public void StopInactive()
    {
        for (var i = 0; i < m_Routines.Count; i++)
        {
            if (!m_Routines[i].Owner.SceneObject.IsActiveInTree)
                m_Routines[i].Stop();
        }
    }

    /// <param name="atFrameEnd">Only those that wait for the end of the frame, or only the others.</param>
    public void Resume(bool atFrameEnd)
    {
        // Those that begin meanwhile have had their stretch of this frame.
        var count = m_Routines.Count;
        for (var i = 0; i < count; i++)
            m_Routines[i].Resume(clock, atFrameEnd);
        m_Routines.RemoveAll(static r => r.IsDone);
    }
}
