using System.Collections.Concurrent;
using Microsoft.AspNetCore.Connections;

namespace Marrowick.Server;

/// <summary>
/// Limits the number of open connections, since the system allows a process only so many files. Beyond the limit, the
/// connection that has been silent for the longest is closed, so nobody can lock out others by holding them all.
/// </summary>
internal sealed class ConnectionLimit(int most)
{
    private readonly ConcurrentDictionary<string, Entry> m_Open = [];
    private long m_LastEvent;

    public ConnectionDelegate Admit(ConnectionDelegate serve) => async connection =>
    {
        m_Open[connection.ConnectionId] = new Entry(connection, Interlocked.Increment(ref m_LastEvent));
        // Several connections that open at once may find the same silent one.
        while (m_Open.Count > most && m_Open.Values.MinBy(entry => entry.LastHeard) is { } silent)
        {
            if (m_Open.TryRemove(silent.Connection.ConnectionId, out _))
                silent.Connection.Abort();
        }
        try
        {
            await serve(connection);
        }
        finally
        {
            m_Open.TryRemove(connection.ConnectionId, out _);
        }
    };

    /// <summary>Call it for each request.</summary>
    public void Hear(string connectionId)
    {
        if (m_Open.TryGetValue(connectionId, out var entry))
            entry.LastHeard = Interlocked.Increment(ref m_LastEvent);
    }

    private sealed class Entry(ConnectionContext connection, long openedAt)
    {
        public ConnectionContext Connection => connection;

        /// <summary>Number of the event, not a time.</summary>
        public long LastHeard { get; set; } = openedAt;
    }
}
