namespace Marrowick.Server;

/// <summary>
/// The date, in Unix milliseconds. Should somebody turn it back while the server runs, time passes as before.
/// </summary>
internal sealed class ServerClock(TimeProvider time)
{
    private readonly long m_Start = time.GetTimestamp();
    private readonly long m_StartDate = time.GetUtcNow().ToUnixTimeMilliseconds();

    public long Now => Math.Max(
        time.GetUtcNow().ToUnixTimeMilliseconds(),
        m_StartDate + (long)time.GetElapsedTime(m_Start).TotalMilliseconds);
}
