namespace Marrowick.Server;

/// <summary>
/// Monotonic clock in Unix milliseconds. While the server runs it follows a steady timer, or the system clock when that
/// is ahead. Between two runs it advances with the system clock, even if that is behind.
/// </summary>
internal sealed class ServerClock
{
    /// <summary>
    /// Maximum time between two runs, in milliseconds, that counts while the system clock is behind: a correction of
    /// that clock would look like elapsed time.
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

    /// <summary>Not thread-safe.</summary>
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

    /// <summary>Stores the clock for the server's next run.</summary>
    public void Save(ClockState state) => (state.Latest, state.Offset) = (m_Latest, m_Offset);

    private long ReadMachine() => m_Time.GetUtcNow().ToUnixTimeMilliseconds();
}
