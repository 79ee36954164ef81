namespace Marrowick.Server;

/// <summary>
/// The date, in Unix milliseconds. Should somebody turn it back while the server runs, time passes as before.
/// </summary>
internal sealed class ServerClock(TimeProvider time)
{
    private readonly long m_Start = time.GetTimestamp();
    private long m_StartDate = time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>For one thread at a time.</summary>
    public long Now
    {
        get
        {
            var passed = (long)time.GetElapsedTime(m_Start).TotalMilliseconds;
            m_StartDate = Math.Max(m_StartDate, time.GetUtcNow().ToUnixTimeMilliseconds() - passed);
            return m_StartDate + passed;
        }
    }
}
