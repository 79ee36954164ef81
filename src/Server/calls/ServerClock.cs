namespace Marrowick.Server;

/// <summary>
/// The date, in Unix milliseconds. It never goes back and never stands still, whatever happens to the clock of the
/// machine: not while the server runs, and not between two runs. It is ahead of a machine that was set back, until that
/// has caught up.
/// </summary>
internal sealed class ServerClock
{
    /// <summary>In milliseconds: so far behind, the machine's clock is still right.</summary>
    private const long Tolerance = 60_000;

    private readonly TimeProvider m_Time;
    private long m_Timestamp;
    private long m_Latest;
    private long m_Offset;

    public ServerClock(TimeProvider time, ClockState saved)
    {
        m_Time = time;
        m_Timestamp = time.GetTimestamp();
        (m_Latest, m_Offset) = (saved.Latest, saved.Offset);
    }

    /// <summary>For one thread at a time.</summary>
    public long Now
    {
        get
        {
            var timestamp = m_Time.GetTimestamp();
            var atLeast = m_Latest + (long)m_Time.GetElapsedTime(m_Timestamp, timestamp).TotalMilliseconds;
            var machine = m_Time.GetUtcNow().ToUnixTimeMilliseconds();
            if (machine >= atLeast - Tolerance)
                m_Offset = 0;
            m_Offset = Math.Max(m_Offset, atLeast - machine);
            (m_Timestamp, m_Latest) = (timestamp, machine + m_Offset);
            return m_Latest;
        }
    }

    /// <summary>For the next run of the server.</summary>
    public void Save(ClockState state) => (state.Latest, state.Offset) = (m_Latest, m_Offset);
}
