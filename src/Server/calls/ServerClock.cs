namespace Marrowick.Server;

/// <summary>
/// Date in Unix milliseconds that never goes back. Within a run it follows the steady timer, or the clock of the machine
/// when that is further. Between two runs it goes on as the machine's clock does, even while that is behind.
/// </summary>
internal sealed class ServerClock
{
    /// <summary>
    /// Longest time between two runs, in milliseconds, that counts while the machine's clock is behind: a correction of
    /// that clock looks like time that has passed.
    /// </summary>
    private const long LongestPause = 24 * 60 * 60 * 1000;

    private readonly TimeProvider m_Time;
    private long m_Timestamp;
    private long m_Latest;
    private long m_Offset;

    public ServerClock(TimeProvider time, ClockState saved)
    {
        m_Time = time;
        m_Timestamp = time.GetTimestamp();
        var machine = ReadMachine();
        m_Latest = machine >= saved.Latest
            ? machine
            : Math.Clamp(machine + saved.Offset, saved.Latest, saved.Latest + LongestPause);
    }

    /// <summary>For one thread at a time.</summary>
    public long Now
    {
        get
        {
            var timestamp = m_Time.GetTimestamp();
            var machine = ReadMachine();
            var passed = (long)m_Time.GetElapsedTime(m_Timestamp, timestamp).TotalMilliseconds;
            (m_Timestamp, m_Latest) = (timestamp, Math.Max(m_Latest + passed, machine));
            m_Offset = m_Latest - machine;
            return m_Latest;
        }
    }

    /// <summary>For the next run of the server.</summary>
    public void Save(ClockState state) => (state.Latest, state.Offset) = (m_Latest, m_Offset);

    private long ReadMachine() => m_Time.GetUtcNow().ToUnixTimeMilliseconds();
}
